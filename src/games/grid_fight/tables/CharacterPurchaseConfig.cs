namespace Proj_serka;

/// <summary>The price of the n-th fighter of a kind; all kinds share the list.</summary>
public class CharacterPurchaseConfig : BaseConfig
{
    /// <summary>From 1, without gaps.</summary>
    public int id;
    public long cost;

    public override object UniqueID => id;
}

/// <summary>The variant of the table.</summary>
public class CharacterPurchaseBConfig : CharacterPurchaseConfig;
