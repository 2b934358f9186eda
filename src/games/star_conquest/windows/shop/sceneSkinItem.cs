/*
 * Shows one island skin as a shop card and lets the player buy it for gold or put it to use.
 * SetData binds the card to a skin and has to run before anything else reads Row or Record, which
 * look up the table and the save by the stored ID. Refresh derives the pictures and buttons from
 * ownership. Buying and choosing both end in ApplySkin, which switches the island and saves.
 */
using Proj_rivo.Player;

namespace Proj_rivo.Shop;

/// <summary>An island skin in the shop.</summary>
public sealed class sceneSkinItem : SkinCard
{
    const int ForGold = 1, ByActivity = 2;

    LocalDataManager localData = null!;
    int sceneSkinId;
    Button btn_grandUnlock = null!;

    SkinSceneConfig Row => GameModule.Config.dicSkinScene[sceneSkinId];
    SceneMapData Record => localData.dic_sceneMapSkinData[sceneSkinId];
    /// <summary>
    /// Unlock type 0 needs no purchase, so such a skin is owned even if its record isn't unlocked.
    /// </summary>
    bool IsOwned => Row.unlockType == 0 || Record.isUnlock;
    int ItemId => ItemHelper.GetItemIdBySceneId(sceneSkinId);

    protected override void InitializeComponent()
    {
        base.InitializeComponent();
        btn_grandUnlock = Get<Button>(nameof(btn_grandUnlock));
    }

    protected override void Awake()
    {
        btn_choose.AddClick(OnChooseClick);
        btn_goldUnlock.AddClick(BuyForGold);
    }

    public void SetData(int sceneSkinId, LocalDataManager localData)
    {
        (this.sceneSkinId, this.localData) = (sceneSkinId, localData);
        img_poster.SetSprite(Row.icon, Row.atlasName);
        img_lockedPoster.SetSprite(Row.icon, Row.atlasName);
        txt_name.Text = Row.name.Value;
        imgTag.SetActive(Row.unlockType == ByActivity);
        Refresh();
        imgRedDot.Object.SetActive(Record.isNew);
    }

    /// <summary>
    /// An owned skin shows neither unlock button. Otherwise exactly one appears: the gold button
    /// for type 1, and btn_grandUnlock for the other types.
    /// </summary>
    public override void Refresh()
    {
        img_poster.Object.SetActive(IsOwned);
        img_lockedPoster.Object.SetActive(!IsOwned);
        btn_goldUnlock.Object.SetActive(!IsOwned && Row.unlockType == ForGold);
        btn_grandUnlock.Object.SetActive(!IsOwned && Row.unlockType != ForGold);
        btn_adUnlock.Object.SetActive(false);
        txt_gold.ShowPriceAndAffordability(Row.skinPrice);
    }

    /// <summary>Shows whether this island skin is in use.</summary>
    public void setSelectedStatus(bool selected) => img_using.Object.SetActive(selected);

    void BuyForGold()
    {
        GameModule.PlaySound(AudioDefine.button01);
        // A pack from the store may have unlocked the skin since the last refresh.
        if (IsOwned)
        {
            Refresh();
            return;
        }
        var price = Row.skinPrice;
        if (!PlayerControl.I.TryPayForPurchase(price, gameObject)) return;
        GameModule.PlaySound(AudioDefine.unlockSkin);
        // Unlock before Refresh and ApplySkin: Refresh reads the flag, and the save at the end of
        // ApplySkin stores it.
        Record.isUnlock = true;
        GameModule.ADHelper.ReportToolGet(ItemId, Skin, 1, 1, Constant.Global.CoinCost);
        GameModule.ADHelper.ReportToolCost(ItemHelper.CoinItemId, 1, price, localData.goldNum);
        Refresh();
        ApplySkin();
    }

    void OnChooseClick()
    {
        if (sceneSkinId == localData.SceneSkinID || !IsOwned) return;
        GameModule.PlaySound(AudioDefine.button01);
        ApplySkin();
    }

    /// <summary>
    /// Doesn't touch the mark of the skin in use, which setSelectedStatus controls. OnSave comes
    /// last, so that it covers the choice, the cleared isNew flag and, after a purchase, the
    /// unlocking.
    /// </summary>
    void ApplySkin()
    {
        localData.SceneSkinID = sceneSkinId;
        GameControl.I.ChangeSceneStyle(sceneSkinId);
        Record.isNew = false;
        imgRedDot.Object.SetActive(false);
        GameModule.ADHelper.ReportToolUse(ItemId, Skin);
        localData.OnSave();
    }
}
