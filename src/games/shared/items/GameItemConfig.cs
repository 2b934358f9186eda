namespace ItemModule;

/// <summary>
/// Table row of an item that a player can own. The item module only reads the ID, both types and <see cref="item_game"/>; the other fields are for the games.
/// </summary>
public class GameItemConfig : BaseConfig
{
    public int id;
    public int type1, type2;
    public string icon = "";
    public int quality;
    public Lang name = new(), detail = new();
    /// <summary>Label of the game to which the item belongs. Sent with every analytics event about the item.</summary>
    public string item_game = "";
    public int paramInt;
    public string paramString = "";
    public int activeParam;
    public string useParam1 = "", useParam2 = "", useParam3 = "", useFeatureParam = "";
    public int effectHours;

    public override object UniqueID => id;
}
