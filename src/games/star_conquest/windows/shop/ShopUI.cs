using System.Collections;
using Proj_rivo.Home;
using Proj_rivo.Player;

namespace Proj_rivo.Shop;

/// <summary>Sells skins for soldiers and islands. The scene behind the window shows the soldiers, with the chosen class in front.</summary>
public sealed class ShopUI : BaseUI
{
    const int VideoGold = 50, FirstAttackLevel = 9;
    const string Entry = "rivo_effect_ShopUI_01", Exit = "rivo_effect_ShopUI_02";

    readonly Dictionary<int, SceneObject> contentByType = [];
    readonly Dictionary<int, Toggle> togglesByType = [];
    readonly List<SkinItem> skinItems = [];
    readonly Dictionary<int, sceneSkinItem> sceneSkinItems = [];
    LocalDataManager localData = null!;
    Animator? shopAnimation;
    Button btn_back = null!;
    UIVideoBtn btn_addGold = null!;
    Toggle tog_tool = null!, tog_MapSkin = null!;
    Image effectRoot = null!;

    public ShopUI() => OpenAnim = EUIAnim.Customize;

    protected override void InitializeComponent()
    {
        btn_back = Get<Button>(nameof(btn_back));
        btn_addGold = Get<UIVideoBtn>(nameof(btn_addGold));
        tog_tool = Get<Toggle>(nameof(tog_tool));
        tog_MapSkin = Get<Toggle>(nameof(tog_MapSkin));
        effectRoot = Get<Image>(nameof(effectRoot));
        foreach (var soldierClass in SoldierClass.All)
        {
            contentByType[soldierClass.Id] = Get("Content_" + soldierClass.Name);
            togglesByType[soldierClass.Id] = Get<Toggle>("tog_" + soldierClass.Name);
        }
    }

    /// <summary>Selects the soldier class that the page shows, now or when it opens next.</summary>
    public static void SelectClass(int unit)
    {
        GameControl.I.curShopSkinType = unit;
        MsgDispatcher.SendMessage(GlobalEventType.RotateSoldier, unit);
    }

    protected override void Awake()
    {
        localData = GameModule.LocalData;
        // Show the soldier class of a new skin that the home page has announced, also after a restart of the program.
        if (localData.showShopEnter == 1 && localData.dic_playerskin.Values.FirstOrDefault(static skin => skin.isNew) is { } gift)
            SelectClass(gift.skinType);
        // Before the player has met other towers, a skin of another class would change nothing that he sees.
        else if (!GameControl.I.HasShopClass && LevelControl.I.CurLevel < FirstAttackLevel) SelectClass(SoldierClass.General.Id);
        btn_addGold.RemoveVideoBtnListeners();
        foreach (var content in contentByType.Values) content.Parent!.Parent!.SetActive(false);
        togglesByType[GameControl.I.curShopSkinType].IsOn = true;
        Get("toolGroup").SetActive(false);
        StartWindowRoutine(CreateAllSkinItems());
        shopAnimation = btn_back.Object.Parent!.Get<Animator>();
        shopAnimation?.Play(Entry);
        localData.showShopEnter = 0;
        MsgDispatcher.SendMessage(GlobalEventType.ShowShopTip);
    }

    /// <summary>Creates one item per frame, so that the window opens without delay. The visible page is filled first.</summary>
    IEnumerator CreateAllSkinItems()
    {
        PlayerControl.I.InitFirstAdsItem(0);
        foreach (var skin in localData.dic_playerskin.Values.OrderBy(static skin => skin.skinType != GameControl.I.curShopSkinType))
        {
            if (!contentByType.TryGetValue(skin.skinType, out var content)) continue;
            var item = new SkinItem();
            item.Instantiate(Get("SkinItem"), content);
            item.InitData(skin.skinType, skin, localData);
            skinItems.Add(item);
            yield return Wait.EndOfFrame();
        }
        foreach (var id in GameModule.Config.dicSkinScene.Keys)
        {
            var item = new sceneSkinItem();
            item.Instantiate(Get("sceneSkinItem"), Get("Content_scene"));
            item.SetData(id, localData);
            sceneSkinItems[id] = item;
            yield return Wait.EndOfFrame();
        }
        SelectedSceneSkin(localData.SceneSkinID);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        GameModule.Effect.Show(Constant.EffectID.ShopUIBtnEffect, btn_addGold.Object);
        Listen(GlobalEventType.ChooseSkin, OnChooseSkin);
        Listen(GlobalEventType.ChooseSoldier, OnSoldierTurnedToFront);
        Listen(GlobalEventType.ToolChange, OnGoldChanged);
        btn_addGold.AddVideoPlayCallBack(OnVideoPlayed);
        btn_back.AddClick(() =>
        {
            GameControl.I.MoveCamera(0);
            GameModule.PlaySound(AudioDefine.popup);
            if (shopAnimation != null) shopAnimation.Play(Exit);
            else SetShopUIFalse();
        });
        foreach (var (unit, toggle) in togglesByType)
            toggle.AddChange((on, _) =>
            {
                if (!on) return;
                GameModule.PlaySound(AudioDefine.popup);
                SelectClass(unit);
            });
        foreach (var page in (ReadOnlySpan<Toggle>)[tog_tool, tog_MapSkin])
            page.AddChange(static (on, _) =>
            {
                if (on) GameModule.PlaySound(AudioDefine.popup);
            });
    }

    protected override void VisibleImp(bool visible)
    {
        base.VisibleImp(visible);
        PlayerControl.I.isShopUIOn = visible;
        if (!visible) return;
        GameControl.I.MoveCamera(1);
        // A pack from the store may have unlocked skins since the page was last shown.
        RefreshSkinStatus();
    }

    /// <summary>Returns to the home page. Called at the end of the closing animation.</summary>
    public void SetShopUIFalse()
    {
        // The player may have chosen another tab during the closing animation.
        if (IsVisible) ShowHomePage();
        CloseSelf();

        static void ShowHomePage()
        {
            if (GameModule.UI.GetUI<MenuTabUI>() is { } tabs) tabs.ReturnToMain();
            else GameModule.UI.GetUI<Proj_peloStartUI>()?.SetVisible(true);
        }
    }

    // Skins in use

    void OnChooseSkin(object?[]? args)
    {
        if (!args.TryRead(out PlayerSkinData? skin) || SoldierClass.Find(skin.skinType) is not { } soldierClass) return;
        localData.GetNumber(soldierClass.Skin) = skin.skinId;
        PlayerControl.I.InitFirstAdsItem(skin.skinType);
        foreach (var item in skinItems) item.Refresh();
        PlayerControl.I.ChangeSkinUse(skin.skinType, skin.skinId);
        localData.OnSave();
    }

    /// <summary>Selects the soldier class that the player has turned to the front.</summary>
    void OnSoldierTurnedToFront(object?[]? args)
    {
        if (!args.TryRead(out int unit) || !togglesByType.TryGetValue(unit, out var toggle)) return;
        toggle.IsOn = true;
        GameControl.I.curShopSkinType = unit;
    }

    public void SelectedSceneSkin(int sceneSkin)
    {
        foreach (var (id, item) in sceneSkinItems) item.setSelectedStatus(id == sceneSkin);
    }

    /// <summary>Refreshes the items when the gold changes, because prices that the player can't pay are red.</summary>
    void OnGoldChanged(object?[]? args)
    {
        if (args.TryReadIfPresent(out ToolType tool) && tool == ToolType.Gold) RefreshSkinStatus();
    }

    public void RefreshSkinStatus()
    {
        foreach (var item in skinItems) item.Refresh();
        foreach (var item in sceneSkinItems.Values) item.Refresh();
    }

    void OnVideoPlayed(bool watched)
    {
        if (!watched) return;
        GameModule.PlaySound(AudioDefine.goldFly);
        // The coins of the previous video may still be in the air, because the game was paused during this one.
        EffectControl.I.FinishFlight();
        localData.OwedGold += VideoGold;
        localData.OnSave();
        EffectControl.I.FlyMoney(VideoGold, effectRoot.Object, btn_addGold.Object.Position, addGold: true, () =>
        {
            GameModule.ADHelper.ReportToolGet(ItemHelper.CoinItemId, 1, VideoGold, localData.goldNum, Constant.Global.WatchAD);
            localData.OnSave();
        });
    }
}
