namespace Proj_rivo;

/// <summary>The template of something in the battle. All of them are loaded before the home page shows.</summary>
public class EntityModelConfig : BaseConfig
{
    public int id;
    public string AssetName = "";
    /// <summary>The template's folder, see <see cref="Constant.PathEnum"/>.</summary>
    public int PathEnum;
    [Names<Template>] string? Template => Constant.Path.GetPath(AssetName, (Constant.PathEnum)PathEnum);

    public override object UniqueID => id;
}
