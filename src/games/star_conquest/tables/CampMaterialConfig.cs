namespace Proj_rivo;

/// <summary>Materials that are loaded before the home page shows: one name, or one for each number after it.</summary>
public sealed class CampMaterialConfig : BaseConfig
{
    public string AssetName = "";
    public int[]? AssetNameExp;
    /// <summary>One of the two folders of materials in <see cref="Constant.PathEnum"/>.</summary>
    public int PathEnum;

    public override object UniqueID => AssetName;
}
