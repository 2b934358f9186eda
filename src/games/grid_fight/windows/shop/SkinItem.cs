using CommonGameModule;
using ItemModule;

namespace Proj_serka.Shop;

/// <summary>A skin: to buy, to choose, or chosen.</summary>
public sealed class SkinItem : BaseItem
{
    static readonly string GoldMessage = GameStatisticsExpansion.MessageKey(StatisticsEvent.GoldNumber);

    SkinConfig row = new();

    bool CanPay => ItemControl.I.CheckItemCount(ItemConst.ItemId_Gold, row.skinUnlockParam);

    protected override void Awake()
    {
        Get<Button>("btnLock").AddClick(Buy);
        Get("imgUseFlag").SetClick(Choose);
        MsgDispatcher.AddEventListener(GoldMessage, ShowPrice);
    }

    public void SetData(SkinConfig row)
    {
        this.row = row;
        Refresh();
    }

    void ShowPrice(object?[]? args = null)
    {
        Get<Button>("btnLock").IsInteractable = CanPay;
        Get<Label>("unlockCost").Text = row.skinUnlockParam.ToString();
    }

    public override void Refresh()
    {
        ShowPrice();
        Get<Image>("imgSkinIcon").SetSprite(row.icon, UIAtlas.SkinUI);
        var isUnlocked = SkinControl.I.GetAreUnlocked(row.skinID);
        Get("btnLock").SetActive(!isUnlocked);
        Get("imgUseFlag").SetActive(isUnlocked);
        var isChosen = SkinControl.I.choosedSkinList.Contains(row.skinID);
        Get("imgAreUnlocked").SetActive(!isChosen);
        Get("imgUsing").SetActive(isChosen);
    }

    void Buy()
    {
        if (!CanPay) return;
        ItemControl.I.UseItem(ItemConst.ItemId_Gold, row.skinUnlockParam);
        ItemControl.I.AddItem(row.itemID, row.skinID);
        Choose();
    }

    void Choose()
    {
        ItemControl.I.UseItem(row.itemID, row.skinID);
        Fight.FightManager.SaveAll();
    }

    public override void Dispose()
    {
        MsgDispatcher.RemoveEventListener(GoldMessage, ShowPrice);
        base.Dispose();
    }
}
