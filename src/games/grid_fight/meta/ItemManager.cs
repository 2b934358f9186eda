using ItemModule;

namespace Proj_serka;

/// <summary>Loads and saves the data of the item module, and creates the items of this game.</summary>
[ModelRegister(nameof(Proj_serka), Record = typeof(ItemManagerData))]
public sealed class ItemManager : DataManagerBase, IItemManager
{
    /// <summary>False, because nothing reads the time of the last save, and the day only matters for products that have been bought.</summary>
    protected override bool SavesStampsAlone => false;

    public override void OnInit() => UpdateDataCallBack(ReadLocalData());
    public override void UpdateDataCallBack(string json) => GlobalItemManager.Instance.Init(json, this);
    public override void OnSave() => SaveLocalData(GlobalItemManager.Instance.OnSave());
    public override void OnRelease() => GlobalItemManager.Instance.OnRelease();

    public ItemBase? GetItem(int itemId) => new FactoryBase(itemId).Produce();
    public ItemUserData? GetItemUserData(int itemId) => GlobalItemManager.Instance.ItemUserDatas?.GetValueOrDefault(itemId);

    public void Update() { }
    public ItemBase? GetItem(GameItemConfig? row) => row == null ? null : GetItem(row.id);

    public void AddRewards(List<RewardData> rewards)
    {
        foreach (var reward in rewards) CLog.Log($"获得了道具: {reward.itemId} - {reward.itemCount}");
    }

    public void MultiAddReward(ReceiveRewardData data, Action? done) { }

    public void ExpendReward(List<RewardData> costs)
    {
        foreach (var cost in costs) CLog.Log($"消耗了道具: {cost.itemId} - {cost.itemCount}");
    }

    public DateTime GetNowDateTime() => Clock.Now;
}
