using ItemModule;

namespace Tests.Games.Shared;

/// <summary>A game as the item module sees it, with a calendar of its own where a test needs one.</summary>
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
