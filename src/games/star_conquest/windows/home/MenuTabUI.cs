using System.Collections;
using Proj_rivo.Guide;
using Proj_rivo.Shop;

namespace Proj_rivo.Home;

/// <summary>The tab bar of the home menu. Each page is made when its tab is first chosen, and only hidden afterwards.</summary>
public sealed class MenuTabUI : BaseUI
{
    const float switchDelay = 0.5f;
    const int LastLessonLevel = 21, FirstUpgrade = 101;

    Proj_peloStartUI? startPage;
    ShopUI? shopPage;
    StorePurchaseUI? storePage;
    UpgradeUI? upgradePage;
    MainTabItemUI? toolsPage;
    LocalDataManager localData = null!;
    /// <summary>Not while a new page is coming.</summary>
    bool canSwitch = true;
    Tab shop, skin, main, hero, other;
    SceneObject imgHeroLock = null!;

    /// <summary>The two looks of a tab; the first takes the presses.</summary>
    readonly record struct Tab(SceneObject UnSelected, SceneObject Selected)
    {
        public void Choose(bool isChosen)
        {
            UnSelected.SetActive(!isChosen);
            Selected.SetActive(isChosen);
        }
    }

    public MenuTabUI() => UINode = EUINode.UIPopup;

    protected override void InitializeComponent()
    {
        (shop, skin, main, hero, other) = (Find("Shop"), Find("Skin"), Find("Main"), Find("Hero"), Find("Other"));
        imgHeroLock = Get(nameof(imgHeroLock));

        Tab Find(string name) => new(Get($"obj{name}UnSelected"), Get($"obj{name}Selected"));
    }

    protected override void Awake()
    {
        localData = GameModule.LocalData;
        GameControl.I.ChangeSceneStyle(localData.SceneSkinID);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        GameModule.ADHelper.LeaveLevelMode();
        shop.UnSelected.SetClick(ChooseShop);
        skin.UnSelected.SetClick(() => Choose(skin, ref shopPage));
        main.UnSelected.SetClick(ChooseMain);
        hero.UnSelected.SetClick(ChooseHero);
        other.UnSelected.SetClick(() => Choose(other, ref toolsPage, waits: true));
        ResetTabs();
        if (UpgradeControl.I.isShowUpgradeAfterFail) ChooseHero();
        else
        {
            ChooseMain();
            CheckShowUpgradeGuideUI();
        }
    }

    void ResetTabs()
    {
        foreach (var tab in (ReadOnlySpan<Tab>)[shop, skin, main, hero, other]) tab.Choose(false);
        foreach (var page in Pages) page.SetVisible(false);
    }

    IEnumerable<BaseUI> Pages => new BaseUI?[] { startPage, shopPage, storePage, upgradePage, toolsPage }.OfType<BaseUI>();

    /// <summary>False when nothing has changed.</summary>
    bool Choose<T>(Tab tab, ref T? page, bool waits = false) where T : BaseUI, new()
    {
        if (tab.Selected.IsOwnActive) return false;
        GameModule.PlaySound(AudioDefine.button01);
        if (waits && !canSwitch) return false;
        ResetTabs();
        tab.Choose(true);
        // A page may have closed itself.
        if (page is { m_isDispose: false } && GameModule.UI.GetUI<T>() == page) page.SetVisible(true);
        else
        {
            page = GameModule.UI.Show<T>();
            canSwitch = false;
            TimeHelper.Delay(switchDelay, () =>
            {
                canSwitch = gameObject != null;
                // A page that can't be had leads back.
                if (canSwitch && GameModule.UI.GetUI<T>() == null && tab.Selected.IsOwnActive) ChooseMain();
            });
        }
        return true;
    }

    void ChooseShop()
    {
        var wasThere = storePage != null;
        if (Choose(shop, ref storePage) && wasThere) GameModule.UI.Refresh<StorePurchaseUI>();
    }

    void ChooseMain()
    {
        if (main.Selected.IsOwnActive) return;
        if (UpgradeControl.I.isInGuide)
        {
            GameModule.UI.Close<GuideMaskUI>();
            UpgradeControl.I.isInGuide = false;
        }
        Choose(main, ref startPage);
    }

    void ChooseHero()
    {
        if (!Choose(hero, ref upgradePage, waits: true) || !UpgradeControl.I.isShowUpgradeAfterFail) return;
        TransitionAnima.I.Show();
        UpgradeControl.I.isShowUpgradeAfterFail = false;
    }

    public void OpenShopUICoinPage()
    {
        if (!IsReady || !canSwitch) return;
        ChooseShop();
        storePage?.ShowCoinPack();
    }

    /// <summary>The way back from a page that has a button for it.</summary>
    public void ReturnToMain() => ChooseMain();

    public RectTransform? GetMainBtnRect() => main.UnSelected?.RectTransform;

    [KnownOutside] public void CloseLockHeroUI() => imgHeroLock.SetActive(!localData.UnlockHeroUI);

    /// <summary>Points at the upgrades as soon as the player can pay the first one.</summary>
    public void CheckShowUpgradeGuideUI()
    {
        UpgradeControl.I.isInGuide = false;
        if (IsUpgradeLessonDue) Routine.Start(ShowUpgradeLesson(), gameObject);
    }

    bool IsUpgradeLessonDue => LevelControl.I.CurLevel <= LastLessonLevel && localData.level_normal == 1
        && GameModule.Config.dicUpgrade.TryGetValue(FirstUpgrade, out var first) && localData.goldNum >= (int)first.price;

    /// <summary>Not beside another window: each would cover the only button of the other.</summary>
    IEnumerator ShowUpgradeLesson()
    {
        while (true)
        {
            while (startPage is not { IsReady: true, IsVisible: true } || !IsAlone) yield return null;
            // Whoever starts the next level first learns it after that.
            if (!IsUpgradeLessonDue || LevelControl.I.PlaySate != Constant.PlayStateEnum.StartUI) yield break;
            UpgradeControl.I.isInGuide = true;
            yield return GameModule.UI.Show<GuideMaskUI>(hero.UnSelected.RectTransform!).AwaitIEnumerator();
            if (IsAlone) yield break;
            // Something was opened while the lesson came.
            GameModule.UI.Close<GuideMaskUI>();
            UpgradeControl.I.isInGuide = false;
        }
    }

    bool IsAlone
    {
        get
        {
            foreach (var window in GameModule.UI.UIList.Values)
                if (window.IsVisible && window != this && window != startPage && window is not (TopInfoUI or GuideMaskUI)) return false;
            return true;
        }
    }

    /// <summary>Also closes the pages.</summary>
    public void DoClose()
    {
        ClosePages();
        CloseSelf();
    }

    void ClosePages()
    {
        // It points at a button that goes, and would cover the whole battle.
        GameModule.UI.Close<GuideMaskUI>();
        foreach (var page in Pages) page.CloseSelf();
        (startPage, shopPage, storePage, upgradePage, toolsPage) = (null, null, null, null, null);
    }

    public override void Dispose()
    {
        ClosePages();
        GameModule.UI.Close<SelectStageUI>();
        canSwitch = false;
        base.Dispose();
    }
}
