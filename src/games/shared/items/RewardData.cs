namespace ItemModule;

/// <summary>An item with its count, given or paid.</summary>
public class RewardData
{
    public int itemId;
    public long itemCount;
    public int rewardOrder;

    public RewardData() { }
    public RewardData(int itemId, long itemCount, int rewardOrder = 0) => (this.itemId, this.itemCount, this.rewardOrder) = (itemId, itemCount, rewardOrder);
}

/// <summary>For the games.</summary>
[KnownOutside("For games that give rewards in steps.")]
public enum RewardState { Lock, Show, WaitGet, Get }

/// <summary>How the multiplied part of a reward is earned.</summary>
public enum receiveMode { Normal, Video, Item }

/// <summary>A reward, and how many times it is given to whoever earns that.</summary>
[KnownOutside("For games with a shop.")]
public class ReceiveRewardData
{
    public List<RewardData> singleRewards = [];
    public int multi = 1;
    public receiveMode receiveMode;
    /// <summary>What the multiplied part costs.</summary>
    public List<RewardData> cost = [];
}

/// <summary>An entry of a pool with its weight.</summary>
public class RewardRangeData : RandomObject
{
    [KnownOutside] public GameRewardConfig RewardConfig { get; }

    public RewardRangeData(GameRewardConfig row) => (RewardConfig, Weight) = (row, row.weight);
}

/// <summary>For the games.</summary>
[KnownOutside("For games whose items do something when they are given.")]
public struct ItemLogicParams
{
    public int postaction;
}
