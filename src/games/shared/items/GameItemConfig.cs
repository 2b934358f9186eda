namespace ItemModule;

/// <summary>Whatever a player can own. The module reads the id, the two types and <see cref="item_game"/>; the rest is for the games.</summary>
public class GameItemConfig : BaseConfig
{
    public int id;
    public int type1, type2;
    public string icon = "";
    public int quality;
    public Lang name = new(), detail = new();
    /// <summary>Tells the analytics whose item it is.</summary>
    public string item_game = "";
    public int paramInt;
    public string paramString = "";
    public int activeParam;
    public string useParam1 = "", useParam2 = "", useParam3 = "", useFeatureParam = "";
    public int effectHours;

    public override object UniqueID => id;
}
