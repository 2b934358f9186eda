namespace GameFramework;

/// <summary>An effect that is stretched between two points in the world. Its template must be 256 units long and start at its origin.</summary>
public sealed class LineEffect(EffectData config, Vector3 pos, Vector3 rot, Vector3 start, Vector3 end, SceneObject parent, bool allowsSorting)
    : BaseEffect(config, pos, rot, parent, allowsSorting)
{
    const float TemplateLength = 256;

    public override void Play()
    {
        base.Play();
        if (instance is not { IsAlive: true }) return;
        var module = GameFrameEntry.GetModule<EffectModule>();
        var length = Vector2.Distance(module.WorldToRectLocalPoint(start), module.WorldToRectLocalPoint(end));
        instance.Up = end - start;
        instance.LocalScale = instance.LocalScale with { Y = length / TemplateLength };
        instance.Position = start;
    }
}
