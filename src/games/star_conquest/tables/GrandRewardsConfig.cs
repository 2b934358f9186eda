namespace Proj_rivo;

/// <summary>A reward box of the grand activity.</summary>
public sealed class GrandRewardsConfig : BaseConfig
{
    public int id;
    public string boxName = "", unclaimedIcon = "", claimedIcon = "";
    public int grandLevel;
    public string itemConfig = "";

    public override object UniqueID => id;
}
