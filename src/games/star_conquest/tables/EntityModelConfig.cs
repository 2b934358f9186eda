namespace Proj_rivo;

/// <summary>The template of an object in the battle. All of them are loaded before the home page opens.</summary>
public class EntityModelConfig : BaseConfig
{
    public int id;
    public string AssetName = "";
    /// <summary>The template's folder. See <see cref="Constant.PathEnum"/>.</summary>
    public int PathEnum;
    [Names<Template>] string? Template => Constant.Path.GetPath(AssetName, (Constant.PathEnum)PathEnum);

    public override object UniqueID => id;
}
