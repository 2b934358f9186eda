namespace GameFramework;

/// <summary>An effect that is shown in the UI, not in the world.</summary>
public sealed class UIEffect(EffectData config, Vector3 pos, Vector3 rot, SceneObject parent, bool allowsSorting)
    : BaseEffect(config, pos, rot, parent, allowsSorting);
