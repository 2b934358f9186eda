using System.Collections;
using Proj_rivo.Guide;
using Proj_rivo.Home;
using Proj_rivo.Shop;

namespace Proj_rivo.Battle;

/// <summary>The battle's HUD: level number, each camp's share of the troops, labels of the towers, and the heroes that the player can place.</summary>
public sealed class Proj_peloPlayUI : BaseUI
{
    const string AnimStart = "GamePlayUI_Start", AnimEnd = "GamePlayUI_End";
    const string BossHint = "Battle.Boss", LinesHint = "Battle.LinesUsed", NeutralHint = "Battle.NeutralLeft";
    const int FirstBossLevel = 11;

    readonly List<SceneObject> starCanvasObjects = [];
    readonly List<StarCanvasEntity> starCanvasEntities = [];
    /// <summary>The position and size of the camera at the last update of the labels.</summary>
    (Vector3, float) labelsSeenFrom;
    /// <summary>Text key of the visible hint, or null.</summary>
    string? shownHint;
    /// <summary>Whether the player has left neutral towers alone for some time, although no enemy is left.</summary>
    bool forgetsNeutralTowers;

    CampBar campBar = null!;
    HeroPanel heroPanel = null!;
    SceneObject StarInfoRoot = null!, StarCanvas = null!, imgHeroTipsBg = null!, objBottom = null!, objGuide_playPreset = null!;
    Button btn_again = null!, PauseBtn = null!, btnNextStep = null!;
    Slider slider_boss = null!;

    public Proj_peloPlayUI() => OpenAnim = EUIAnim.FadeIn;

    protected override void InitializeComponent()
    {
        (StarInfoRoot, StarCanvas) = (Get("StarInfoRoot"), Get("StarCanvas"));
        (imgHeroTipsBg, objBottom, objGuide_playPreset) = (Get("imgHeroTipsBg"), Get("objBottom"), Get("objGuide_playPreset"));
        (btn_again, PauseBtn, btnNextStep) = (Get<Button>("btn_again"), Get<Button>("PauseBtn"), Get<Button>("btnNextStep"));
        slider_boss = Get<Slider>("slider_boss");
        campBar = new(Get("go_normal"));
    }

    protected override void Awake()
    {
        var save = GameModule.LocalData;
        Get("textNoMoreHero").SetActive(false);
        Get("imgMask").SetActive(GameControl.HasSceneSkinVeil(save.SceneSkinID));
        btnNextStep.Object.SetActive(!LevelControl.I.IsFirstHeroLevel);
        StarCanvas.SetActive(false);
        Listen(Constant.Event.StarCampChange, _ => campBar.ShowShares(atOnce: false));
        Listen(GlobalEventType.BossHealthChange, OnBossHealthChange);
        Listen(Constant.Event.PlayPreset, OnLessonHeroPlaced);
        BindButtons(showsTests: save.IsEditor && save.IsShowGoldfingerBtn);

        StarInfoRoot.SetActive(LoadPrefabControl.I.LvEditCfg.IsShowStarScore);
        Get("TopRoot").SetActive(LoadPrefabControl.I.LvEditCfg.IsShowScoreSlider);
        gameObject.Get<Animator>()?.Play(AnimStart);
        Get<Image>("TipMeBg").Colour = GameModule.Config.GetCampColor(LevelControl.I.PlayerCampID);
        ShowLevelInfo();
        heroPanel = new(Get<IUIoutlet>("HeroDragbleItem"), Get("scvHerosContent"), Get("objDragPanel"));
        SetPreRunning();
        HeroControl.I.playUI = this;
        gameObject.Add<LateUpdate>().Run = OnLateFrame;
        StartWindowRoutine(RemindOfNeutralTowers());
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
        Get("go_normal").SetActive(!isBoss);
        slider_boss.Object.SetActive(isBoss);
        ShowLevelHint();
    }

    public override void Refresh()
    {
        RefreshHerosItem();
        foreach (var star in LevelControl.I.Stars)
            if (star is Tower tower) tower.SetTowerCanvas(GetOrCreateUnusedLabel());
        // Do this when all towers have their labels, because a hidden label counts as unused.
        foreach (var star in LevelControl.I.Stars) (star as Tower)?.HideLabelIfHidden();
        campBar.ShowShares(atOnce: true);
        if (LevelControl.I.curBoss is not { } boss) return;
        slider_boss.Maximum = boss.ScoreMaxNum;
        slider_boss.Value = boss.ScoreMaxNum;
    }

    void OnLateFrame()
    {
        campBar.MoveSegments();
        MoveLabelsWithCamera();
    }

    void OnBossHealthChange(object?[]? args)
    {
        if (!args.TryRead(out int health)) return;
        slider_boss.Value = health;
        // The player is already doing what this hint says.
        if (shownHint == BossHint) HideHint();
    }

    /// <summary>
    /// Shows how to defeat the first boss, until the player has hit him, or that the player must capture the neutral towers, too. Otherwise hides the hint.
    /// </summary>
    void ShowLevelHint()
    {
        if (LevelControl.I is { CurLevel: FirstBossLevel, curBoss.IsMaxScore: true }) ShowHint(BossHint);
        else if (forgetsNeutralTowers) ShowHint(NeutralHint);
        else HideHint();
    }

    IEnumerator RemindOfNeutralTowers()
    {
        const int patience = 4;
        for (var seconds = 0; ;)
        {
            yield return Wait.Seconds(1);
            seconds = AreOnlyNeutralTowersLeft() ? seconds + 1 : 0;
            var forgets = seconds >= patience;
            if (forgets == forgetsNeutralTowers) continue;
            forgetsNeutralTowers = forgets;
            // The hint about lines calls ShowLevelHint when its time is over.
            if (shownHint != LinesHint) ShowLevelHint();
        }
    }

    /// <summary>Returns whether only neutral towers separate the player from victory, and he sends no soldiers to them.</summary>
    static bool AreOnlyNeutralTowersLeft() =>
        LevelControl.I is { PlaySate: Constant.PlayStateEnum.Running } level && GameModule.UI.GetUI<Proj_peloGuideUI>() is not { HasLesson: true }
        && !level.Stars.Exists(static star => star.IsComputers || !star.IsPlayers && WayLineControl.I.GetAllEndStarEntity(star).Count > 0)
        && !level.Soldiers.Any(static soldier => soldier is { IsActive: true, IsPlayers: false });

    /// <summary>Shows a hint for some seconds: all lines of the tower are in use.</summary>
    public void ShowLinesHint()
    {
        const float time = 3;
        ShowHint(LinesHint);
        Scheduler.RunAfter(time, ShowLevelHint, Get("Hint"));
    }

    void ShowHint(string key)
    {
        HideHint();
        shownHint = key;
        Get<Label>("Hint").Text = GameModule.Lang.Get(key);
        Get("Hint").SetActive(true);
    }

    void HideHint()
    {
        shownHint = null;
        Scheduler.CancelAllOf(Get("Hint"));
        Get("Hint").SetActive(false);
    }

    protected override void CloseBefore()
    {
        GameModule.UI.Close<SkillUI>();
        foreach (var label in starCanvasEntities) label.Clear();
        HeroControl.I.playUI = null;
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

    void MoveLabelsWithCamera()
    {
        if (GameControl.I.GameCamera is not { } camera) return;
        var view = (camera.Object.Position, camera.Size);
        if (view == labelsSeenFrom) return;
        labelsSeenFrom = view;
        foreach (var label in starCanvasEntities) label.UpdatePosition();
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
        GameModule.LocalData.DefeatState = LocalDataManager.LostLastBattle;
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Again, false);
    }

    void OnPause()
    {
        if (IsDecided) return;
        GameModule.PlaySound(AudioDefine.popup);
        StartWindowRoutine(OpenPauseMenu());
    }

    /// <summary>Opens the pause menu. The arrival of a boss can't be paused, so the menu waits for its end.</summary>
    static IEnumerator OpenPauseMenu()
    {
        while (LevelControl.I.PlaySate is Constant.PlayStateEnum.BeforePlay or Constant.PlayStateEnum.StartPlay) yield return null;
        if (LevelControl.I.PlaySate is Constant.PlayStateEnum.PreRunning or Constant.PlayStateEnum.Running) GameModule.UI.Show<Proj_peloPauseUI>();
    }

    // Placing heroes before the battle

    /// <summary>Shows the heroes while the player places them, and the buttons for pause and restart at all other times.</summary>
    public void SetPreRunning()
    {
        if (btn_again is not { IsAlive: true }) return;
        var isPlacing = LevelControl.I.PlaySate == Constant.PlayStateEnum.PreRunning;
        objBottom.SetActive(isPlacing);
        imgHeroTipsBg.SetActive(isPlacing);
        btn_again.Object.SetActive(!isPlacing);
        PauseBtn.Object.SetActive(!isPlacing);
    }

    void OnLessonHeroPlaced(object?[]? args)
    {
        if (!LevelControl.I.IsFirstHeroLevel) return;
        btnNextStep.Object.SetActive(true);
        objGuide_playPreset.SetActive(true);
    }

    void OnNextStepClicked()
    {
        objGuide_playPreset.SetActive(false);
        GameModule.PlaySound(AudioDefine.button01);
        LevelControl.I.need_heroSetting = false;
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.BeforePlay, false);
        SetPreRunning();
        HeroControl.I.CloseHeroSetting();
        if (LevelControl.I.IsFirstHeroLevel) btnNextStep.Object.SetActive(false);
    }

    // Access to the heroes' panel, for HeroControl and the cards

    public HeroDragbleItem objdragItem => heroPanel.objdragItem;
    public void SelectedHeroItem(int hero) => heroPanel.SelectedHeroItem(hero);
    public void UnSelectedHeroId() => heroPanel.SelectedHeroItem(0);
    public void RefreshHerosItem() => heroPanel.RefreshHerosItem();
    public void DragHeroItem(int hero) => heroPanel.DragHeroItem(hero);
    public void CancelDragHeroItem() => heroPanel.CancelDragHeroItem();
    public void RestoreDragHeroItem(int hero) => heroPanel.RestoreDragHeroItem(hero);

    /// <summary>Runs an action in every frame when the camera has already moved, so that the labels stay at their towers.</summary>
    sealed class LateUpdate : Component
    {
        public Action? Run;

        protected override void OnLateFrame() => Run?.Invoke();
    }
}
