using ItemModule;

namespace Tests.Games.Shared;

/// <summary>A game for tests of the item module. It records the rewards and costs that it should show, and can have its own date.</summary>
sealed class ItemHost : IItemManager
{
    public readonly List<string> Shown = [];
    public Action? Earned;
    public DateTime? Now;

    public void AddRewards(List<RewardData> rewards) => Shown.Add("got " + Text(rewards));
    public void ExpendReward(List<RewardData> costs) => Shown.Add("paid " + Text(costs));
    public void MultiAddReward(ReceiveRewardData data, Action? done) => Earned = done;
    public DateTime GetNowDateTime() => Now ?? Clock.Now;
    static string Text(List<RewardData> rewards) => string.Join(' ', rewards.Select(static r => $"{r.itemId}x{r.itemCount}"));
}
