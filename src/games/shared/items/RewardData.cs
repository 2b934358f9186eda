namespace ItemModule;

/// <summary>An item and its count, as a reward or as a price.</summary>
public class RewardData
{
    public int itemId;
    public long itemCount;
    public int rewardOrder;

    public RewardData() { }
    public RewardData(int itemId, long itemCount, int rewardOrder = 0) => (this.itemId, this.itemCount, this.rewardOrder) = (itemId, itemCount, rewardOrder);
}

/// <summary>Progress of a reward: locked, visible, ready to be collected, or collected.</summary>
[KnownOutside("For games that give rewards in steps.")]
public enum RewardState { Lock, Show, WaitGet, Get }

/// <summary>What the player must do to have a reward multiplied: nothing, watch a video, or pay with items.</summary>
public enum receiveMode { Normal, Video, Item }

/// <summary>A reward that can be multiplied. The player receives it once, and the multiplied part after he has earned it.</summary>
[KnownOutside("For games with a shop.")]
public class ReceiveRewardData
{
    public List<RewardData> singleRewards = [];
    public int multi = 1;
    public receiveMode receiveMode;
    /// <summary>Items that the player pays for the multiplied part of the reward.</summary>
    public List<RewardData> cost = [];
}

/// <summary>An entry of a reward pool, with its weight for a random selection.</summary>
public class RewardRangeData : RandomObject
{
    [KnownOutside] public GameRewardConfig RewardConfig { get; }

    public RewardRangeData(GameRewardConfig row) => (RewardConfig, Weight) = (row, row.weight);
}

/// <summary>Additional data for items that do something when they are given to the player.</summary>
[KnownOutside("For games whose items do something when they are given.")]
public struct ItemLogicParams
{
    public int postaction;
}
