namespace Proj_serka;

/// <summary>Price of the n-th fighter of a type. All types of fighters share this price list.</summary>
public class CharacterPurchaseConfig : BaseConfig
{
    /// <summary>Number of the purchase. The rows are numbered from 1, without gaps.</summary>
    public int id;
    public long cost;

    public override object UniqueID => id;
}

/// <summary>Row of the variant table for A/B tests, which can replace the price list.</summary>
public class CharacterPurchaseBConfig : CharacterPurchaseConfig;
