namespace Proj_rivo;

/// <summary>A camp.</summary>
public sealed class CampConfig : BaseConfig
{
    public int id;
    public int[] modelArray = [];
    public string spawnSpeed = "", color = "", material = "";

    public override object UniqueID => id;
}
