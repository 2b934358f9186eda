namespace Proj_rivo;

/// <summary>The price of a product in one shop. Nothing in this game reads the table: prices are in <see cref="GameProductConfig"/>.</summary>
public sealed class ProductChannelConfig : BaseConfig
{
    public int id;
    public int channelId, productId;
    public Lang price = new();

    public override object UniqueID => id;
}
