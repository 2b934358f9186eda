namespace Proj_rivo;

/// <summary>An offer that a victory brings for some hours.</summary>
public sealed class LimitedProductConfig : BaseConfig
{
    public int id;
    [Names<GameProductConfig>] public int productId;
    public bool isActive;
    /// <summary>Hours, below 596.</summary>
    public int limitedTime;
    public int levelId;

    public override object UniqueID => id;
}
