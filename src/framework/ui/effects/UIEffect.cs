namespace GameFramework;

/// <summary>An effect among the windows.</summary>
public sealed class UIEffect(EffectData config, Vector3 pos, Vector3 rot, SceneObject parent, bool allowsSorting)
    : BaseEffect(config, pos, rot, parent, allowsSorting);
