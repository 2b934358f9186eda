namespace ItemModule;

/// <summary>Functions that a game can provide for the item module.</summary>
public interface IItemManager
{
    /// <summary>Called in every frame.</summary>
    void Update() { }
    /// <summary>Returns an item. A game can return its own subclass for items that do more than change a count.</summary>
    [KnownOutside] ItemBase? GetItem(GameItemConfig? row) => row == null ? null : new(row.id);
    /// <summary>Shows rewards that were already added to the player's items.</summary>
    void AddRewards(List<RewardData> rewards) { }
    /// <summary>
    /// Offers to multiply a reward that the player has already received once. The game calls `done` when he has earned the rest, which is then added.
    /// </summary>
    [KnownOutside] void MultiAddReward(ReceiveRewardData data, Action? done) { }
    /// <summary>Shows costs that were already removed from the player's items.</summary>
    [KnownOutside] void ExpendReward(List<RewardData> costs) { }
    DateTime GetNowDateTime() => Clock.Now;
}
