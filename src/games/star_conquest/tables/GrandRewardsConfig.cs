namespace Proj_rivo;

/// <summary>Table row of a box in the reward box activity, which isn't running.</summary>
public sealed class GrandRewardsConfig : BaseConfig
{
    public int id;
    public string boxName = "", unclaimedIcon = "", claimedIcon = "";
    public int grandLevel;
    public string itemConfig = "";

    public override object UniqueID => id;
}
