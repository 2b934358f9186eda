namespace ItemModule;

/// <summary>What a game may do for the item module.</summary>
[KnownOutside]
public interface IItemManager
{
    /// <summary>Every frame.</summary>
    void Update() { }
    /// <summary>A game's own class for items that do more than be counted.</summary>
    ItemBase? GetItem(GameItemConfig? row) => row == null ? null : new(row.id);
    /// <summary>Shows rewards that are already counted.</summary>
    void AddRewards(List<RewardData> rewards) { }
    /// <summary>Offers the multiplied part of a reward; the game calls back when the player has earned it.</summary>
    void MultiAddReward(ReceiveRewardData data, Action? done) { }
    /// <summary>Shows costs that are already taken.</summary>
    void ExpendReward(List<RewardData> costs) { }
    DateTime GetNowDateTime() => Clock.Now;
}
