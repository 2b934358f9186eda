namespace Proj_rivo.Player;

/// <summary>The saved state of a soldier skin.</summary>
public sealed class PlayerSkinData
{
    public int skinId;
    /// <summary>The soldier class: 1 general, 2 defense, 3 attack.</summary>
    public int skinType;
    public bool isUnlock;
    public int sortNo, special;
    /// <summary>Whether the skin is unlocked, but hasn't been seen in the shop yet.</summary>
    public bool isNew;
}
