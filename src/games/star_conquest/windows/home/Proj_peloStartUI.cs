/*
 * Runs the home page in two stages, because the page can be pressed before it has faded in. Awake
 * sets up what must be right from the first frame, and OpenLater then adds the listeners and click
 * actions. After that, VisibleImp repeats the offer report, the prompts and the limited offer's
 * refresh whenever the page is shown again. The flag isOpened separates the two stages. Starting a
 * level or leaving one goes through LevelControl's play state.
 */
using Proj_rivo.Shop;

namespace Proj_rivo.Home;

/// <summary>The home page, from which the player starts the next level.</summary>
public sealed class Proj_peloStartUI : BaseUI
{
    const string NoAds = "Proj_rivo.ads", OtherGame = "Proj_serka";
    const float HintTime = 3;

    readonly LocalDataManager localData = GameModule.LocalData;
    bool isOpened, isStartPressed;
    Button StartBtn = null!, btn_ads = null!, SetBtn = null!, SetLevelBtn = null!, btn_limitedBag = null!,
        btnNewStartParty = null!, btnStageSelect = null!, btnMoreGames = null!;
    InputField LevelInputField = null!;
    Label txt_level = null!, txt_party = null!;
    Label? textLimitedTime;
    SceneObject Logo = null!, go_shopTip = null!, objLock = null!, lockHint = null!, bossSign = null!;

    public Proj_peloStartUI() => OpenAnim = EUIAnim.FadeIn;

    protected override void InitializeComponent()
    {
        StartBtn = Get<Button>(nameof(StartBtn));
        btn_ads = Get<Button>(nameof(btn_ads));
        SetBtn = Get<Button>(nameof(SetBtn));
        SetLevelBtn = Get<Button>(nameof(SetLevelBtn));
        btn_limitedBag = Get<Button>(nameof(btn_limitedBag));
        btnNewStartParty = Get<Button>(nameof(btnNewStartParty));
        btnStageSelect = Get<Button>(nameof(btnStageSelect));
        btnMoreGames = Get<Button>(nameof(btnMoreGames));
        LevelInputField = Get<InputField>(nameof(LevelInputField));
        txt_level = Get<Label>(nameof(txt_level));
        txt_party = Get<Label>(nameof(txt_party));
        textLimitedTime = Get<Label>(nameof(textLimitedTime));
        Logo = Get(nameof(Logo));
        go_shopTip = Get(nameof(go_shopTip));
        objLock = Get(nameof(objLock));
        lockHint = Get(nameof(lockHint));
        bossSign = Get(nameof(bossSign));
    }

    protected override void Awake()
    {
        // The handler ignores its arguments, so null serves for the first call. Later calls come
        // from the CommodityChange event.
        RefreshRemoveAdsButton(null);
        SetLevelBtn.Object.Parent!.SetActive(localData.IsEditor);
        btnMoreGames.Object.SetActive(AppInfoManager.Instance!.GetOnlineConfigParams("moregames_show") == "1");
        btnMoreGames.AddClick(static () =>
        {
            GameModule.PlaySound(AudioDefine.popup);
            AdsManager.Instance!.ShowIconAds();
        });
        // Show the button even if the template hides it.
        btnStageSelect.Object.SetActive(true);
        // Remember a press while the page is still fading in. OpenLater then starts the level.
        StartBtn.Clicked += () => isStartPressed = true;
        RefreshShopTip(null);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        ItemBagControl.I.startUI = this;
        Listen(GlobalEventType.ShowShopTip, RefreshShopTip);
        Listen(GlobalEventType.PurchaseLimitedSuccess, OnLimitedOfferBought);
        Listen(GlobalEventType.CommodityChange, RefreshRemoveAdsButton);
        BindButtons();
        ReportOffersAndShowPrompts();
        // Set this before the visibility check. If the page is hidden now, VisibleImp then knows
        // that it has to refresh the offer when the player comes back.
        isOpened = true;
        // The player may have chosen another tab while this page was fading in.
        if (!IsVisible) return;
        // A remembered press goes straight to the level. It skips RefreshLimitedBagInfo, which
        // could open the offer's window over it.
        if (isStartPressed) StartLevel();
        else RefreshLimitedBagInfo();
    }

    void BindButtons()
    {
        StartBtn.AddClick(StartLevel);
        SetBtn.AddClick(static () => OpenWindow<Proj_peloStartSetupUI>());
        btn_limitedBag.AddClick(static () => OpenWindow<LimitedItemBagUI>());
        btn_ads.AddClick(static () =>
        {
            GameModule.PlaySound(AudioDefine.popup);
            IapManager.Instance?.IapImp?.RequestBuyProduct(NoAds);
        });
        btnStageSelect.AddClick(static () =>
        {
            GameModule.PlaySound(AudioDefine.button01);
            GameDefine.ShowUI<SelectStageUI>(true);
        });
        btnNewStartParty.AddClick(StartOtherGameIfUnlocked);
        SetLevelBtn.AddClick(SetLevelFromInputField);
    }

    static void StartLevel()
    {
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Enter, false);
        GameModule.PlaySound(AudioDefine.popup);
    }

    static void OpenWindow<T>() where T : BaseUI, new()
    {
        GameModule.PlaySound(AudioDefine.popup);
        GameModule.UI.Show<T>();
    }

    protected override void VisibleImp(bool visible)
    {
        base.VisibleImp(visible);
        if (!visible) return;
        SetLevelDisplay();
        RefreshOtherGameButton();
        GameControl.I.MoveCamera(0);
        // On the first showing, OpenLater makes the two calls below itself. Without this check,
        // the offers would be reported twice.
        if (!isOpened) return;
        ReportOffersAndShowPrompts();
        RefreshLimitedBagInfo();
    }

    void ReportOffersAndShowPrompts()
    {
        ReportPayShow();
        GameFrameEntry.EnterHomeUI();
    }

    public override void Refresh()
    {
        if (IsVisible) RefreshLimitedBagInfo();
    }

    /// <summary>
    /// Writes the current level to the input field and the label. Level 7 gives the translated
    /// prefix followed by 7, while level 0 leaves the label empty and shows the logo.
    /// </summary>
    public void SetLevelDisplay()
    {
        var level = LevelControl.I.CurLevel;
        LevelInputField.Text = level.ToString();
        txt_level.Text = level == 0 ? "" : GetLevelName(level);
        // New players see the game's logo instead of a level number.
        Logo.SetActive(level == 0);
        bossSign.SetActive(GameModule.Config.IsBossLevel(level));
    }

    static string GetLevelName(int level) => GameModule.Lang.Get("startUI/level") + level;

    // The other game, which opens at a certain level

    bool IsOtherGameOpen => localData.LevelID >= LevelControl.I.SerkaOpenLevel;

    void RefreshOtherGameButton()
    {
        objLock.SetActive(!IsOtherGameOpen);
        // The search has to include inactive objects, because the line above hides objLock once
        // the other game is open.
        objLock.GetInDescendants<Label>(inactiveToo: true)!.Text = GetLevelName(LevelControl.I.SerkaOpenLevel);
        txt_party.Object.SetActive(IsOtherGameOpen);
    }

    void ShowLockHint()
    {
        // The wording depends on whether the button for more games is switched on. The text is set
        // while the hint may still be hidden, hence the search among inactive objects.
        lockHint.GetInDescendants<Label>(inactiveToo: true)!.Text =
            string.Format(GameModule.Lang.Get(btnMoreGames.Object.IsOwnActive ? "Home.OtherGameInMenu" : "Home.OtherGameLater"), LevelControl.I.SerkaOpenLevel);
        lockHint.SetActive(true);
        // Cancel the timer of an earlier press before starting a new one. With presses at 0 and 2
        // seconds, the hint disappears at 5 seconds; the old timer would hide it at 3.
        Scheduler.CancelAllOf(lockHint);
        Scheduler.RunAfter(HintTime, () => lockHint.SetActive(false), lockHint);
    }

    void StartOtherGameIfUnlocked()
    {
        GameModule.PlaySound(AudioDefine.button01);
        if (!IsOtherGameOpen)
        {
            ShowLockHint();
            return;
        }
        GameModule.UI.Close<MenuTabUI>();
        // Pass no menu scene, so that the way back from the other game leads to the first screen.
        GameFrameEntry.StartGame(OtherGame, "");
    }

    // Purchases

    void RefreshRemoveAdsButton(object?[]? args) => btn_ads.Object.SetActive(!AdsManager.Instance!.IsOpenRemoveAds_Override());
    void RefreshShopTip(object?[]? args) => go_shopTip.SetActive(localData.showShopEnter == 1);
    void OnLimitedOfferBought(object?[]? args) => CloseLimitedBag();

    /// <summary>
    /// Collects the products on offer and reports them in one call. With a limited offer and an
    /// active remove-ads button, the list has two entries; with neither, nothing is sent. The
    /// button must already have been refreshed, as its active state decides whether NoAds is
    /// included.
    /// </summary>
    void ReportPayShow()
    {
        var products = new List<string>();
        if (ItemBagControl.I.IsLimitedBagExited() && ItemBagControl.OfferedProduct is { } limited) products.Add(limited.price);
        if (btn_ads.Object.IsOwnActive) products.Add(NoAds);
        if (products.Count > 0) IapManager.Instance?.IapImp?.ReportPayShow([.. products]);
    }

    /// <summary>
    /// Brings the offer's button in line with ItemBagControl. Without a limited offer it hides the
    /// button and stops, so neither the window nor the remaining time is touched.
    /// </summary>
    public void RefreshLimitedBagInfo()
    {
        if (!ItemBagControl.I.IsLimitedBagExited())
        {
            CloseLimitedBag();
            return;
        }
        btn_limitedBag.Object.SetActive(true);
        // The limited offer opens by itself only once, and not during the upgrade lesson.
        if (!ItemBagControl.I.hasShowLimitedUI && !UpgradeControl.I.isInGuide) GameModule.UI.Show<LimitedItemBagUI>();
        RefreshLimitTime("");
    }

    /// <summary>Shows the remaining time of the limited offer. <paramref name="text"/> has no effect.</summary>
    public void RefreshLimitTime(string text)
    {
        // The label may only be written while both it and the page are alive, so a call after
        // disposal has no effect.
        if (!m_isDispose && textLimitedTime is { IsAlive: true }) textLimitedTime.Text = ItemBagControl.I.GetLimitedLeftTime();
    }

    public void CloseLimitedBag() => btn_limitedBag.Object.SetActive(false);

    // For developers

    void SetLevelFromInputField()
    {
        // Input that isn't a whole number, or is too large for an int, leaves the level as it is.
        if (!int.TryParse(LevelInputField.Text, out var level)) return;
        // Negative input counts as level 0: -5 becomes 0, and SetLevelDisplay then writes that 0
        // back to the field.
        LevelControl.I.CurLevel = Math.Max(0, level);
        SetLevelDisplay();
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Exit, false);
    }

    public override void Dispose()
    {
        // Undo the assignment made in OpenLater, so that ItemBagControl doesn't hold on to a
        // disposed page.
        ItemBagControl.I.startUI = null;
        base.Dispose();
    }
}
