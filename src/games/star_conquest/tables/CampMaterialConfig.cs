namespace Proj_rivo;

/// <summary>
/// Materials that are loaded before the home page opens: "Name", or "Name_1", "Name_2" and so on for the numbers in <see cref="AssetNameExp"/>.
/// </summary>
public sealed class CampMaterialConfig : BaseConfig
{
    public string AssetName = "";
    public int[]? AssetNameExp;
    /// <summary>One of the two folders of materials in <see cref="Constant.PathEnum"/>.</summary>
    public int PathEnum;

    public override object UniqueID => AssetName;
}
