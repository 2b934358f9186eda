namespace Proj_rivo;

/// <summary>An offer that appears after a victory, for some hours.</summary>
public sealed class LimitedProductConfig : BaseConfig
{
    public int id;
    [Names<GameProductConfig>] public int productId;
    public bool isActive;
    /// <summary>Duration of the offer in hours.</summary>
    public int limitedTime;
    public int levelId;

    public override object UniqueID => id;
}
