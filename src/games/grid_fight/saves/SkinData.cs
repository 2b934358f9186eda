namespace Proj_serka;

/// <summary>Saved as it stands.</summary>
public class SkinData
{
    /// <summary>One of each kind.</summary>
    public List<int> choosedSkinList = [];
    public List<int> areUnlockedSkin = [];
}
