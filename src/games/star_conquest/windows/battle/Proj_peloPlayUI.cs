using Proj_rivo.Home;
using Proj_rivo.Shop;

namespace Proj_rivo.Battle;

/// <summary>The battle's HUD: level number, each camp's share of the troops, labels of the towers, and the heroes that the player can place.</summary>
public sealed class Proj_peloPlayUI : BaseUI
{
    const string AnimStart = "GamePlayUI_Start", AnimEnd = "GamePlayUI_End";
    const int progressCount = 9, HeroCount = 5, FirstBossLevel = 11;
    /// <summary>Fraction of its distance that a share bar still has to move after one second. Smaller values make the bars faster.</summary>
    const float ShareLag = 0.002f;

    readonly List<Slider> progressSliders = [];
    readonly List<Image> progressImages = [];
    readonly float[] shares = new float[progressCount];
    readonly List<SceneObject> starCanvasObjects = [];
    readonly List<StarCanvasEntity> starCanvasEntities = [];
    readonly Dictionary<int, HeroDragbleItem> heroItems = [];
    int selectedHeroId, frameHandle;
    (Vector3, float) seenFrom;

    SceneObject TopRoot = null!, StarInfoRoot = null!, StarCanvas = null!, go_normal = null!, imgHeroTipsBg = null!, objBottom = null!,
        scvHerosContent = null!, objDragPanel = null!, objGuide_playPreset = null!;
    Button btn_again = null!, PauseBtn = null!, btnNextStep = null!;
    Slider slider_boss = null!;
    ScrollView? heroScroll;

    public Proj_peloPlayUI() => OpenAnim = EUIAnim.FadeIn;

    public HeroDragbleItem? objdragItem { get; private set; }

    protected override void InitializeComponent()
    {
        (TopRoot, StarInfoRoot, StarCanvas, go_normal) = (Get("TopRoot"), Get("StarInfoRoot"), Get("StarCanvas"), Get("go_normal"));
        (imgHeroTipsBg, objBottom, scvHerosContent) = (Get("imgHeroTipsBg"), Get("objBottom"), Get("scvHerosContent"));
        (objDragPanel, objGuide_playPreset) = (Get("objDragPanel"), Get("objGuide_playPreset"));
        (btn_again, PauseBtn, btnNextStep) = (Get<Button>("btn_again"), Get<Button>("PauseBtn"), Get<Button>("btnNextStep"));
        slider_boss = Get<Slider>("slider_boss");
    }

    protected override void Awake()
    {
        var save = GameModule.LocalData;
        Get("textNoMoreHero").SetActive(false);
        Get("imgMask").SetActive(GameControl.HasSceneSkinVeil(save.SceneSkinID));
        btnNextStep.Object.SetActive(!LevelControl.I.IsFirstHeroLevel);
        StarCanvas.SetActive(false);
        CollectCampShareSegments();
        MsgDispatcher.AddEventListener(Constant.Event.StarCampChange, OnStarCampChange);
        MsgDispatcher.AddEventListener(GlobalEventType.BossHealthChange, OnBossHealthChange);
        MsgDispatcher.AddEventListener(Constant.Event.PlayPreset, OnLessonHeroPlaced);
        BindButtons(showsTests: save.IsEditor && save.IsShowGoldfingerBtn);

        StarInfoRoot.SetActive(LoadPrefabControl.I.LvEditCfg.IsShowStarScore);
        TopRoot.SetActive(LoadPrefabControl.I.LvEditCfg.IsShowScoreSlider);
        gameObject.Get<Animator>()?.Play(AnimStart);
        Get<Image>("TipMeBg").Colour = GameModule.Config.GetCampColor(LevelControl.I.PlayerCampID);
        ShowLevelInfo();
        CreateHeroCards();
        frameHandle = UpdateManager.AddHandle(OnFrame);
    }

    /// <summary>
    /// Collects the segments of the share bar, topmost first: each one starts at the left end, so the shorter ones must cover the longer ones.
    /// </summary>
    void CollectCampShareSegments()
    {
        for (var i = progressCount - 1; i >= 0; i--)
        {
            var segment = GetComponen<Slider>($"Progress{i}", go_normal);
            progressSliders.Add(segment);
            progressImages.Add(segment.Object.GetInDescendants<Image>(inactiveToo: true)!);
        }
    }

    void BindButtons(bool showsTests)
    {
        btn_again.AddClick(OnRestartClicked);
        PauseBtn.AddClick(OnPause);
        btnNextStep.AddClick(OnNextStepClicked);
        var (win, lose) = (Get<Button>("GoldfingerBtn"), Get<Button>("btn_fastDefeat"));
        win.AddClick(static () => LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Victory, false));
        lose.AddClick(static () => LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Defeat, false));
        win.Object.SetActive(showsTests);
        lose.Object.SetActive(showsTests);
    }

    void ShowLevelInfo()
    {
        var level = LevelControl.I.CurLevel;
        Get<Label>("LevelText").Text = level > 0 ? GameModule.Lang.Get("startUI/level") + level : "";
        var isBoss = LevelControl.I.IsBossLv;
        go_normal.SetActive(!isBoss);
        slider_boss.Object.SetActive(isBoss);
        Get("BossHint").SetActive(level == FirstBossLevel);
    }

    public override void Refresh()
    {
        RefreshHerosItem();
        foreach (var star in LevelControl.I.Stars)
            if (star is Tower tower) tower.SetTowerCanvas(GetOrCreateUnusedLabel());
        ShowCampShares(atOnce: true);
        if (!LevelControl.I.IsBossLv || LevelControl.I.curBoss is not { } boss) return;
        slider_boss.Maximum = boss.ScoreMaxNum;
        slider_boss.Value = boss.ScoreMaxNum;
    }

    // Labels of the towers, which are reused from level to level

    StarCanvasEntity GetOrCreateUnusedLabel()
    {
        var label = starCanvasEntities.Find(static label => !label.IsActive);
        if (label == null) starCanvasEntities.Add(label = new());
        label.Init(GetStarCanvasObj());
        return label;
    }

    public SceneObject GetStarCanvasObj()
    {
        var free = starCanvasObjects.FindLast(static label => !label.IsOwnActive);
        if (free == null) starCanvasObjects.Add(free = StarCanvas.Clone(StarInfoRoot, active: false));
        free.SetActive(true);
        return free;
    }

    // Shares of the camps

    void OnStarCampChange(object?[]? args) => ShowCampShares(atOnce: false);

    void ShowCampShares(bool atOnce)
    {
        if (gameObject is not { IsActive: true }) return;
        var sum = 0f;
        for (var i = 0; i < progressCount; i++)
        {
            var camp = LevelControl.I.GetStarCampInfoByIndex(i);
            progressSliders[i].Object.SetActive(camp != null);
            if (camp == null) continue;
            sum += camp.SumScore;
            progressImages[i].Colour = camp.CampColor;
            shares[i] = LevelControl.I.ScoreSumNum > 0 ? sum / LevelControl.I.ScoreSumNum : 0;
            if (atOnce) progressSliders[i].Value = shares[i];
        }
    }

    void OnFrame()
    {
        AnimateCampShares();
        // The tower labels only have to move if the camera has moved.
        if (GameControl.I.GameCamera is not { } camera || (camera.Object.Position, camera.Size) is var view && view == seenFrom) return;
        seenFrom = view;
        foreach (var label in starCanvasEntities) label.UpdatePosition();
    }

    void AnimateCampShares()
    {
        var left = MathF.Pow(ShareLag, Clock.Delta);
        for (var i = 0; i < progressCount; i++)
        {
            var (slider, share) = (progressSliders[i], shares[i]);
            if (slider.Value != share) slider.Value = MathF.Abs(slider.Value - share) < 0.002f ? share : float.Lerp(share, slider.Value, left);
        }
    }

    void OnBossHealthChange(object?[]? args)
    {
        if (!args.TryRead(out int health)) return;
        slider_boss.Value = health;
        // Hide the hint as soon as the boss's health changes: the player is already doing what it says.
        Get("BossHint").SetActive(false);
    }

    // Buttons

    /// <summary>Whether the battle has been won or lost. The result window opens a moment later.</summary>
    static bool IsDecided => LevelControl.I.PlaySate is Constant.PlayStateEnum.Victory or Constant.PlayStateEnum.Defeat;

    /// <summary>Moves the level number and the buttons out of the screen, to make room for the gold display.</summary>
    public void HideTopBar() => gameObject?.Get<Animator>()?.Play(AnimEnd);

    void OnRestartClicked()
    {
        if (IsDecided) return;
        GameModule.PlaySound(AudioDefine.popup);
        GameModule.LocalData.DefeatState = 1;
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Again, false);
    }

    void OnPause()
    {
        if (IsDecided) return;
        GameModule.PlaySound(AudioDefine.popup);
        GameModule.UI.Show<Proj_peloPauseUI>();
    }

    void OnNextStepClicked()
    {
        objGuide_playPreset.SetActive(false);
        GameModule.PlaySound(AudioDefine.button01);
        LevelControl.I.need_heroSetting = false;
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.BeforePlay, false);
        objBottom.SetActive(false);
        imgHeroTipsBg.SetActive(false);
        ShowPauseAndRestartButtons(LevelControl.I.PlaySate != Constant.PlayStateEnum.PreRunning);
        HeroControl.I.CloseHeroSetting();
        if (LevelControl.I.IsFirstHeroLevel) btnNextStep.Object.SetActive(false);
    }

    void ShowPauseAndRestartButtons(bool show)
    {
        btn_again.Object.SetActive(show);
        PauseBtn.Object.SetActive(show);
    }

    // Heroes that the player places before the battle

    void CreateHeroCards()
    {
        heroScroll = scvHerosContent.Parent?.Parent?.Get<ScrollView>();
        SetPreRunning();
        HeroControl.I.playUI = this;
        var pattern = Get<IUIoutlet>("HeroDragbleItem");
        for (var hero = 1; hero <= HeroCount; hero++)
        {
            if (GameModule.LocalData.dic_heroData.GetValueOrDefault(hero) is not { isUnlock: true }) continue;
            var card = heroItems[hero] = new();
            card.Instantiate(pattern, scvHerosContent);
            card.SetHero(hero, listensPress: true);
        }
        objdragItem = new();
        objdragItem.Instantiate(pattern, objDragPanel);
        objdragItem.gameObject.SetActive(false);
    }

    public void SetPreRunning()
    {
        if (btn_again is not { IsAlive: true }) return;
        var isPlacing = LevelControl.I.PlaySate == Constant.PlayStateEnum.PreRunning;
        objBottom.SetActive(isPlacing);
        imgHeroTipsBg.SetActive(isPlacing);
        ShowPauseAndRestartButtons(!isPlacing);
    }

    void OnLessonHeroPlaced(object?[]? args)
    {
        if (!LevelControl.I.IsFirstHeroLevel) return;
        btnNextStep.Object.SetActive(true);
        objGuide_playPreset.SetActive(true);
    }

    public void SelectedHeroItem(int hero) => selectedHeroId = hero;
    public void UnSelectedHeroId() => selectedHeroId = 0;

    public void RefreshHerosItem()
    {
        foreach (var card in heroItems.Values) card.OpenItem();
        foreach (var hero in HeroControl.I.GetExitedHerosId() ?? [])
            if (heroItems.TryGetValue(hero, out var card)) card.CloseItem();
    }

    /// <summary>Starts to drag the card of `hero`. 0 stands for the card that was pressed last.</summary>
    public void DragHeroItem(int hero)
    {
        GameModule.PlaySound(AudioDefine.button01);
        if (hero == 0) hero = selectedHeroId;
        if (HeroControl.I.slideDirection != 1 || objdragItem == null) return;
        if (!heroItems.TryGetValue(hero, out var card) || !card.CanClickItem) return;
        card.BeginDragHeroItem();
        objdragItem.SetHero(hero, listensPress: false);
        objdragItem.gameObject.SetActive(true);
        objdragItem.SetPosition(Input.PointerPosition.X, Input.PointerPosition.Y);
        HeroControl.I.curDragHeroId = hero;
        if (heroScroll != null) heroScroll.IsHorizontal = false;
    }

    public void CancelDragHeroItem()
    {
        GameModule.PlaySound(AudioDefine.button01);
        objdragItem?.gameObject.SetActive(false);
        if (heroScroll != null) heroScroll.IsHorizontal = true;
        selectedHeroId = 0;
    }

    public void RestoreDragHeroItem(int hero) => heroItems.GetValueOrDefault(hero)?.CancelDragHeroItem();

    // Closing

    protected override void CloseBefore() => GameModule.UI.Close<SkillUI>();

    public override void Dispose()
    {
        MsgDispatcher.RemoveEventListener(Constant.Event.StarCampChange, OnStarCampChange);
        MsgDispatcher.RemoveEventListener(GlobalEventType.BossHealthChange, OnBossHealthChange);
        MsgDispatcher.RemoveEventListener(Constant.Event.PlayPreset, OnLessonHeroPlaced);
        UpdateManager.RemoveHandleById(frameHandle);
        foreach (var label in starCanvasEntities) label.Clear();
        if (HeroControl.I.playUI == this) HeroControl.I.playUI = null;
        base.Dispose();
    }
}
