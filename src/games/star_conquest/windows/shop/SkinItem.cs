/*
 * Shows one soldier skin and lets the player buy it for gold or wear it. InitData ties the card to
 * the player's record of the skin, and Refresh derives the card's state from that record and from
 * the skin ID stored for the soldier class. Choosing and unlocking both send ChooseSkin with the
 * record. ShopUI handles that message: it stores the skin as the one in use, refreshes the cards
 * and saves, so this class does neither the storing nor the saving.
 */
using Proj_rivo.Player;
using static Proj_rivo.Constant;

namespace Proj_rivo.Shop;

/// <summary>A soldier skin in the shop.</summary>
public sealed class SkinItem : SkinCard
{
    PlayerSkinData playerSkinData = null!;
    LocalDataManager localData = null!;
    SkinConfig skinConfig = null!;
    /// <summary>
    /// State as of the last Refresh. OnChooseClick relies on it, so Refresh must follow each change
    /// to the record or to the skin in use.
    /// </summary>
    SkinItemState curItemState;
    SoldierClass soldierClass = SoldierClass.General;
    int skinId, price;

    protected override void Awake()
    {
        btn_choose.AddClick(OnChooseClick);
        btn_goldUnlock.AddClick(BuyForGold);
        // Skins only cost gold so far: Refresh always hides the video button.
        btn_adUnlock.RemoveVideoBtnListeners();
        btn_adUnlock.AddVideoPlayCallBack(watched =>
        {
            if (watched) UnlockAndWearSkin(Global.WatchAD);
        });
    }

    public void InitData(int skinClass, PlayerSkinData record, LocalDataManager localData)
    {
        (playerSkinData, this.localData, skinId) = (record, localData, record.skinId);
        soldierClass = SoldierClass.Find(skinClass) ?? SoldierClass.General;
        // The skin must have a row in dicSkin, or this throws. A missing item row only leaves the
        // name empty.
        skinConfig = GameModule.Config.dicSkin[skinId];
        price = skinConfig.price;
        img_poster.SetSprite(skinConfig.iconName, PlayerControl.SkinAtlas, autoSetSize: true);
        img_lockedPoster.SetSprite(skinConfig.iconName, PlayerControl.SkinAtlas, autoSetSize: true);
        txt_name.Text = GameModule.Config.dicGameItem.GetValueOrDefault(ItemId)?.name.Value ?? "";
        imgTag.SetActive(record.special == 1);
        Refresh();
        // Refresh doesn't touch the red dot: it is set here and goes out when the player chooses
        // the skin.
        imgRedDot.Object.SetActive(record.isNew);
    }

    int ItemId => ItemHelper.GetItemIdBySoldiderId(skinId);

    public override void Refresh()
    {
        // The lock is checked first, so a locked skin counts as BuyForUse whatever skin ID is
        // stored for the class.
        curItemState = !playerSkinData.isUnlock ? SkinItemState.BuyForUse
            : localData.GetNumber(soldierClass.Skin) == skinId ? SkinItemState.IsUsed : SkinItemState.Normal;
        img_poster.Object.SetActive(playerSkinData.isUnlock);
        img_using.Object.SetActive(curItemState == SkinItemState.IsUsed);
        btn_goldUnlock.Object.SetActive(!playerSkinData.isUnlock);
        btn_adUnlock.Object.SetActive(false);
        txt_gold.ShowPriceAndAffordability(price);
    }

    void OnChooseClick()
    {
        // Only an unlocked skin that isn't in use reacts. Locked skins are bought with the gold
        // button instead.
        if (curItemState != SkinItemState.Normal) return;
        GameModule.PlaySound(AudioDefine.popup);
        if (playerSkinData.isNew)
        {
            // Cleared before the message is sent, so that the save in ShopUI's handler includes
            // it.
            playerSkinData.isNew = false;
            imgRedDot.Object.SetActive(false);
        }
        MsgDispatcher.SendMessage(GlobalEventType.ChooseSkin, playerSkinData);
        GameModule.ADHelper.ReportToolUse(ItemId, Skin);
    }

    void BuyForGold()
    {
        // A pack from the store may have unlocked the skin since the last refresh.
        if (playerSkinData.isUnlock)
        {
            Refresh();
            return;
        }
        // If the payment fails, nothing is unlocked or reported.
        if (!PlayerControl.I.TryPayForPurchase(price, gameObject)) return;
        UnlockAndWearSkin(Global.CoinCost);
        GameModule.ADHelper.ReportToolCost(ItemHelper.CoinItemId, 1, price, localData.goldNum);
    }

    void UnlockAndWearSkin(string economy)
    {
        GameModule.PlaySound(AudioDefine.unlockSkin);
        // Must come before the message, because the handler refreshes the cards and saves.
        // Otherwise this card would still look locked, and the unlocking would be missing from
        // that save.
        playerSkinData.isUnlock = true;
        MsgDispatcher.SendMessage(GlobalEventType.ChooseSkin, playerSkinData);
        PlayerControl.I.PlayNewSkinEffect(soldierClass.Id);
        GameModule.ADHelper.ReportToolGet(ItemId, Skin, 1, 1, economy);
    }
}
