namespace ItemModule;

/// <summary>What a pool of rewards may give.</summary>
public class GameRewardConfig : BaseConfig
{
    public int rewardItemId, rewardId, itemId, itemCountMin, itemCountMax, weight, rewardOrder;

    public override object UniqueID => rewardItemId;
}
