namespace Proj_rivo;

/// <summary>A page of the home menu.</summary>
public sealed class MenuTabConfig : BaseConfig
{
    public int id;
    public bool isActive;
    public string icon = "";
    public Lang title = new();
    public string uiName = "";

    public override object UniqueID => id;
}
