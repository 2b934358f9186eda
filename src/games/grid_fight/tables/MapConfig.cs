namespace Proj_serka;

/// <summary>Table row of a map, the scenery for several levels in a row.</summary>
public class MapConfig : BaseConfig
{
    /// <summary>Number of the map. The rows are numbered from 1, without gaps.</summary>
    public int id;
    [Names<Template>("Prefabs/")] public string model = "";
    /// <summary>Names of sprites in the atlas "ItemIcon": `img` for the window that presents the map, `icon` for the play screen.</summary>
    [Names<Sprite>("ItemIcon/")] public string img = "", icon = "";

    public override object UniqueID => id;
}
