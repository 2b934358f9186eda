namespace Proj_serka;

/// <summary>The player's saved skins. The names and order of the fields are part of the file format.</summary>
public class SkinData
{
    /// <summary>IDs of the selected skins, one of each type.</summary>
    public List<int> choosedSkinList = [];
    /// <summary>IDs of the unlocked skins.</summary>
    public List<int> areUnlockedSkin = [];
}
