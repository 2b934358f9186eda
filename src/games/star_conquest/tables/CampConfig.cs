namespace Proj_rivo;

/// <summary>The models and colours of a camp. Nothing in this game reads them.</summary>
public sealed class CampConfig : BaseConfig
{
    public int id;
    public int[] modelArray = [];
    public string spawnSpeed = "", color = "", material = "";

    public override object UniqueID => id;
}
