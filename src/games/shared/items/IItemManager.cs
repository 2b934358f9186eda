namespace ItemModule;

/// <summary>What a game does for the item module.</summary>
public interface IItemManager
{
    /// <summary>Every frame.</summary>
    void Update();
    ItemBase? GetItem(GameItemConfig? row);
    /// <summary>Shows rewards that are already counted.</summary>
    void AddRewards(List<RewardData> rewards);
    /// <summary>Offers the multiplied part of a reward; the game calls back when the player has earned it.</summary>
    void MultiAddReward(ReceiveRewardData data, Action? done);
    /// <summary>Shows costs that are already taken.</summary>
    void ExpendReward(List<RewardData> costs);
    DateTime GetNowDateTime();
}
