using Proj_rivo.Player;

namespace Proj_rivo.Shop;

/// <summary>An island skin in the shop.</summary>
public sealed class sceneSkinItem : BaseItem
{
    const int Skin = 3, ForGold = 1, ByActivity = 2;

    LocalDataManager localData = null!;
    int sceneSkinId;
    Button btn_choose = null!, btn_goldUnlock = null!, btn_grandUnlock = null!;
    UIVideoBtn btn_adUnlock = null!;
    /// <summary>A locked island shows itself behind its price.</summary>
    Image img_poster = null!, img_lockedPoster = null!, img_using = null!, imgRedDot = null!;
    Label txt_gold = null!, txt_name = null!;
    SceneObject imgTag = null!;

    SkinSceneConfig Row => GameModule.Config.dicSkinScene[sceneSkinId];
    SceneMapData Record => localData.dic_sceneMapSkinData[sceneSkinId];
    bool IsOwned => Row.unlockType == 0 || Record.isUnlock;
    int ItemId => ItemHelper.GetItemIdBySceneId(sceneSkinId);

    protected override void InitializeComponent()
    {
        btn_choose = Get<Button>(nameof(btn_choose));
        btn_goldUnlock = Get<Button>(nameof(btn_goldUnlock));
        btn_grandUnlock = Get<Button>(nameof(btn_grandUnlock));
        btn_adUnlock = Get<UIVideoBtn>(nameof(btn_adUnlock));
        img_poster = Get<Image>(nameof(img_poster));
        img_lockedPoster = Get<Image>(nameof(img_lockedPoster));
        img_using = Get<Image>(nameof(img_using));
        imgRedDot = Get<Image>(nameof(imgRedDot));
        txt_gold = Get<Label>(nameof(txt_gold));
        txt_name = Get<Label>(nameof(txt_name));
        imgTag = Get(nameof(imgTag));
    }

    protected override void Awake()
    {
        btn_choose.AddClick(Choose);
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

    public override void Refresh()
    {
        img_poster.Object.SetActive(IsOwned);
        img_lockedPoster.Object.SetActive(!IsOwned);
        btn_goldUnlock.Object.SetActive(!IsOwned && Row.unlockType == ForGold);
        btn_grandUnlock.Object.SetActive(!IsOwned && Row.unlockType != ForGold);
        btn_adUnlock.Object.SetActive(false);
        txt_gold.ShowPrice(Row.skinPrice);
    }

    /// <summary>The battles take place on it.</summary>
    public void setSelectedStatus(bool selected) => img_using.Object.SetActive(selected);

    void BuyForGold()
    {
        Play(AudioDefine.button01);
        var price = Row.skinPrice;
        if (!PlayerControl.I.ChangeToolCount(ToolType.Gold, -price)) return;
        Play(AudioDefine.unlockSkin);
        EffectControl.I.SpendMoney(gameObject);
        Record.isUnlock = true;
        GameModule.ADHelper.ReportToolGet(ItemId, Skin, 1, 1, Constant.Global.CoinCost);
        GameModule.ADHelper.ReportToolCost(ItemHelper.CoinItemId, 1, price, localData.goldNum);
        Refresh();
        Use();
    }

    void Choose()
    {
        if (sceneSkinId == localData.SceneSkinID || !IsOwned) return;
        Play(AudioDefine.button01);
        Use();
    }

    void Use()
    {
        localData.SceneSkinID = sceneSkinId;
        GameControl.I.ChangeSceneStyle(sceneSkinId);
        Record.isNew = false;
        imgRedDot.Object.SetActive(false);
        GameModule.ADHelper.ReportToolUse(ItemId, Skin);
        localData.OnSave();
    }

    static void Play(int sound) => GameModule.Audio.PlayerVoice(AudioCompositeType.Parallel, sound);
}
