namespace GameFramework;

/// <summary>An effect that flies to a point in the world, with its top pointing forwards, and ends there.</summary>
public sealed class FlyEffect(EffectData config, Vector3 pos, Vector3 rot, Vector3 target, float time, SceneObject parent, bool allowsSorting)
    : BaseEffect(config, pos, rot, parent, allowsSorting)
{
    public override void Play()
    {
        if (!TryActivate()) return;
        instance!.Up = target - instance.Position;
        instance.TweenPosition(target, time).SetEase(Ease.SineIn).AddCompletionCallback(End);
    }
}
