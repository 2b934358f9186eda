namespace ItemModule;

/// <summary>Table row of an item in a pool of rewards.</summary>
public class GameRewardConfig : BaseConfig
{
    public int rewardItemId, rewardId, itemId, itemCountMin, itemCountMax, weight, rewardOrder;

    public override object UniqueID => rewardItemId;
}
