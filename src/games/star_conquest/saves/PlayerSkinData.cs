namespace Proj_rivo.Player;

/// <summary>A soldier skin as the save file holds it.</summary>
public sealed class PlayerSkinData
{
    public int skinId;
    /// <summary>1 general, 2 defense, 3 attack.</summary>
    public int skinType;
    public bool isUnlock;
    public int sortNo, special;
    /// <summary>Unlocked, but not looked at yet.</summary>
    public bool isNew;
}
