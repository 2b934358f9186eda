using ItemModule;

namespace Proj_serka;

/// <summary>Keeps the items' record for the item module, and makes this game's items.</summary>
[ModelRegister(nameof(Proj_serka))]
public sealed class ItemManager : DataManagerBase, IItemManager
{
    public override void OnInit() { }
    public override void OnSave() { }
    public override void OnRelease() { }

    public ItemBase? GetItem(int itemId) => null;
    public ItemUserData? GetItemUserData(int itemId) => null;

    public void Update() { }
    public ItemBase? GetItem(GameItemConfig? row) => null;
    public void AddRewards(List<RewardData> rewards) { }
    public void MultiAddReward(ReceiveRewardData data, Action? done) { }
    public void ExpendReward(List<RewardData> costs) { }
    public DateTime GetNowDateTime() => Clock.Now;
}
