namespace Proj_serka;

/// <summary>The scenery of a run of levels.</summary>
public class MapConfig : BaseConfig
{
    /// <summary>From 1, without gaps.</summary>
    public int id;
    [Names<Template>("Prefabs/")] public string model = "";
    /// <summary>Sprites of the atlas "ItemIcon": in the window of a new map, and on the play screen.</summary>
    [Names<Sprite>("ItemIcon/")] public string img = "", icon = "";

    public override object UniqueID => id;
}
