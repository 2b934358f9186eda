using System.Collections;
using Proj_rivo.Guide;
using Proj_rivo.Shop;

namespace Proj_rivo.Home;

/// <summary>The tab bar of the home menu. Creates a page when its tab is first chosen, and only hides it afterwards.</summary>
public sealed class MenuTabUI : BaseUI
{
    const float switchDelay = 0.5f;
    const int LastLessonLevel = 21;

    Proj_peloStartUI? startPage;
    ShopUI? shopPage;
    StorePurchaseUI? storePage;
    UpgradeUI? upgradePage;
    MainTabItemUI? toolsPage;
    LocalDataManager localData = null!;
    /// <summary>False for a moment after a new page has been created. Some pages can't be opened during this time.</summary>
    bool canSwitch = true;
    Tab shop, skin, main, hero, other;
    SceneObject imgHeroLock = null!;

    /// <summary>The unselected and the selected version of a tab. Only the unselected one reacts to clicks.</summary>
    readonly record struct Tab(SceneObject UnSelected, SceneObject Selected)
    {
        public void SetSelectedLook(bool isChosen)
        {
            UnSelected.SetActive(!isChosen);
            Selected.SetActive(isChosen);
        }
    }

    public MenuTabUI() => UINode = EUINode.UIPopup;

    protected override void InitializeComponent()
    {
        shop = Find("Shop");
        skin = Find("Skin");
        main = Find("Main");
        hero = Find("Hero");
        other = Find("Other");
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
        GameModule.ADHelper.EndLevelPlayTime();
        shop.UnSelected.SetClick(SelectShopTab);
        skin.UnSelected.SetClick(() => TrySelectTab(skin, ref shopPage));
        main.UnSelected.SetClick(SelectMainTab);
        hero.UnSelected.SetClick(SelectHeroTab);
        other.UnSelected.SetClick(() => TrySelectTab(other, ref toolsPage, onlyIfCanSwitch: true));
        DeselectTabsAndHidePages();
        if (UpgradeControl.I.isShowUpgradeAfterFail) SelectHeroTab();
        else
        {
            SelectMainTab();
            CheckShowUpgradeGuideUI();
        }
    }

    void DeselectTabsAndHidePages()
    {
        foreach (var tab in (ReadOnlySpan<Tab>)[shop, skin, main, hero, other]) tab.SetSelectedLook(false);
        foreach (var page in Pages) page.SetVisible(false);
    }

    IEnumerable<BaseUI> Pages => new BaseUI?[] { startPage, shopPage, storePage, upgradePage, toolsPage }.OfType<BaseUI>();

    /// <summary>
    /// Selects a tab and shows its page, which is created if necessary. Returns false if the tab is already selected or can't be selected at the moment.
    /// </summary>
    bool TrySelectTab<T>(Tab tab, ref T? page, bool onlyIfCanSwitch = false) where T : BaseUI, new()
    {
        if (tab.Selected.IsOwnActive) return false;
        GameModule.PlaySound(AudioDefine.button01);
        if (onlyIfCanSwitch && !canSwitch) return false;
        DeselectTabsAndHidePages();
        tab.SetSelectedLook(true);
        // Create the page again if it has closed itself since the last visit.
        if (page is { m_isDispose: false } && GameModule.UI.GetUI<T>() == page) page.SetVisible(true);
        else
        {
            page = GameModule.UI.Show<T>();
            canSwitch = false;
            Scheduler.RunAfter(switchDelay, () =>
            {
                canSwitch = true;
                // Return to the home page if the new page couldn't be opened.
                if (GameModule.UI.GetUI<T>() == null && tab.Selected.IsOwnActive) SelectMainTab();
            }, gameObject);
        }
        return true;
    }

    void SelectShopTab()
    {
        var wasThere = storePage != null;
        if (TrySelectTab(shop, ref storePage) && wasThere) GameModule.UI.Refresh<StorePurchaseUI>();
    }

    void SelectMainTab()
    {
        if (main.Selected.IsOwnActive) return;
        if (UpgradeControl.I.isInGuide)
        {
            GameModule.UI.Close<GuideMaskUI>();
            UpgradeControl.I.isInGuide = false;
        }
        TrySelectTab(main, ref startPage);
    }

    void SelectHeroTab()
    {
        if (!TrySelectTab(hero, ref upgradePage, onlyIfCanSwitch: true) || !UpgradeControl.I.isShowUpgradeAfterFail) return;
        TransitionAnima.I.Show();
        UpgradeControl.I.isShowUpgradeAfterFail = false;
    }

    public void OpenShopUICoinPage()
    {
        if (!IsReady || !canSwitch) return;
        SelectShopTab();
        storePage?.ShowCoinPack();
    }

    /// <summary>Returns to the home page. Pages with a back button call it.</summary>
    public void ReturnToMain() => SelectMainTab();

    public RectTransform? GetMainBtnRect() => main.UnSelected?.RectTransform;

    [KnownOutside] public void CloseLockHeroUI() => imgHeroLock.SetActive(!localData.UnlockHeroUI);

    /// <summary>Starts the lesson that points at the upgrades, if the player can afford the first upgrade.</summary>
    public void CheckShowUpgradeGuideUI()
    {
        UpgradeControl.I.isInGuide = false;
        if (IsUpgradeLessonDue) StartWindowRoutine(ShowUpgradeLessonWhenAlone());
    }

    bool IsUpgradeLessonDue => LevelControl.I.CurLevel <= LastLessonLevel && localData.level_normal == 1
        && SoldierClass.General.FindUpgrade(1) is { } first && localData.goldNum >= (int)first.price;

    /// <summary>
    /// Shows the upgrade lesson once no other window is open. The lesson leaves only one button active. Another window could cover that button, and the lesson
    /// would cover the window's.
    /// </summary>
    IEnumerator ShowUpgradeLessonWhenAlone()
    {
        while (true)
        {
            while (startPage is not { IsReady: true, IsVisible: true } || !IsAlone) yield return null;
            // If the player has started the next level instead, the lesson follows after that level.
            if (!IsUpgradeLessonDue || LevelControl.I.PlaySate != Constant.PlayStateEnum.StartUI) yield break;
            UpgradeControl.I.isInGuide = true;
            yield return GameModule.UI.Show<GuideMaskUI>(hero.UnSelected.RectTransform!).AwaitIEnumerator();
            if (IsAlone) yield break;
            // Another window was opened while the lesson was loading. Close the lesson and wait again.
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

    /// <summary>Closes the tab bar and its pages.</summary>
    public void DoClose()
    {
        ClosePages();
        CloseSelf();
    }

    void ClosePages()
    {
        // Close the upgrade lesson too. It points at a button of this window, and would otherwise cover the whole battle.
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
