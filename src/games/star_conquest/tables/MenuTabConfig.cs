namespace Proj_rivo;

/// <summary>A page of the home menu. Nothing in this game reads the table: <see cref="Home.MenuTabUI"/> defines its pages itself.</summary>
public sealed class MenuTabConfig : BaseConfig
{
    public int id;
    public bool isActive;
    public string icon = "";
    public Lang title = new();
    public string uiName = "";

    public override object UniqueID => id;
}
