namespace Proj_rivo.Player;

/// <summary>The saved state of a soldier skin.</summary>
public sealed class PlayerSkinData
{
    public int skinId;
    /// <summary>1 general, 2 defense, 3 attack.</summary>
    public int skinType;
    public bool isUnlock;
    public int sortNo, special;
    /// <summary>Unlocked, but not yet seen in the shop.</summary>
    public bool isNew;
}
