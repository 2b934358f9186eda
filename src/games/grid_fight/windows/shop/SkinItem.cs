/*
 * Shows a skin's icon, price and state, and handles its purchase. SetData stores the row and
 * redraws the entry, and a change of gold redraws only the buy button. Buying pays, adds the skin
 * and then selects it, and selecting saves the game.
 */
using ItemModule;

namespace Proj_serka.Shop;

/// <summary>An entry of the skin window: a skin that the player can buy or select.</summary>
public sealed class SkinItem : BaseItem
{
    /// <summary>
    /// An empty row until SetData is called, so a gold event that comes earlier doesn't meet a
    /// null.
    /// </summary>
    SkinConfig row = new();

    bool CanPay => ItemControl.I.CheckItemCount(ItemConst.ItemId_Gold, row.skinUnlockParam);

    protected override void Awake()
    {
        Get<Button>("btnLock").AddClick(BuyAndSelectSkin);
        Get("imgUseFlag").SetClick(SelectSkin);
        Listen(GlobalEventType.GoldChanged, RefreshBuyButton);
    }

    public void SetData(SkinConfig row)
    {
        this.row = row;
        Refresh();
    }

    void RefreshBuyButton(object?[]? args = null)
    {
        Get<Button>("btnLock").IsInteractable = CanPay;
        Get<Label>("unlockCost").Text = row.skinUnlockParam.ToString();
    }

    public override void Refresh()
    {
        RefreshBuyButton();
        Get<Image>("imgSkinIcon").SetSprite(row.icon, UIAtlas.SkinUI);
        var isUnlocked = SkinControl.I.GetAreUnlocked(row.skinID);
        Get("btnLock").SetActive(!isUnlocked);
        Get("imgUseFlag").SetActive(isUnlocked);
        var isChosen = SkinControl.I.choosedSkinList.Contains(row.skinID);
        Get("imgAreUnlocked").SetActive(!isChosen);
        Get("imgUsing").SetActive(isChosen);
    }

    void BuyAndSelectSkin()
    {
        if (!CanPay) return;
        ItemControl.I.UseItem(ItemConst.ItemId_Gold, row.skinUnlockParam);
        // For skins the second argument is the skin's ID, where the gold calls pass an amount.
        ItemControl.I.AddItem(row.itemID, row.skinID);
        SelectSkin();
    }

    void SelectSkin()
    {
        ItemControl.I.UseItem(row.itemID, row.skinID);
        LevelManager.SaveAll();
    }
}
