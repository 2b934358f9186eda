using Proj_rivo.Battle;
using Proj_rivo.Player;
using static Proj_rivo.Constant;

namespace Proj_rivo.Guide;

/// <summary>The lessons of a battle. A card explains each lesson while the level is paused. Then a hand demonstrates it until the player has done it.</summary>
public sealed class Proj_peloGuideUI : BaseUI
{
    const int RestTime = 1, TapCount = 15;
    const float StrokeTime = 2, TapTime = 1;

    static readonly (int Level, GuideStageEnum Stage)[] firstStages =
    [
        (0, GuideStageEnum.LineTie), (1, GuideStageEnum.Camp), (2, GuideStageEnum.Reinforce), (7, GuideStageEnum.ShipShield),
        (9, GuideStageEnum.ShipWing),
    ];

    readonly List<StarEntity> neighbourTowers = [];
    GuideConfig? guideConfig;
    GuideStageEnum stage;
    StarEntity? fromTower, toTower;
    Tween? handTween;
    TweenSequence? presetSequence;
    Vector3 handFrom, handTo;
    string okCaption = "";
    int okCountdown, okTimerId, checkTimerId, restTimerId;

    SceneObject objNewMaskBg = null!, imageBg = null!, mainbg = null!, guideHand = null!, trail = null!, objPlayPreset = null!;
    Button OKBtn = null!;
    Label OKText = null!;

    public Proj_peloGuideUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    static LevelControl Level => LevelControl.I;

    protected override void InitializeComponent()
    {
        (objNewMaskBg, imageBg, mainbg, guideHand) = (Get("objNewMaskBg"), Get("imageBg"), Get("mainbg"), Get("guideHand"));
        (trail, objPlayPreset) = (Get("trail"), Get("objPlayPreset"));
        (OKBtn, OKText) = (Get<Button>("OKBtn"), Get<Label>("OKText"));
    }

    protected override void Awake()
    {
        if (Level.IsFirstHeroLevel) ShowShade(false);
        OKBtn.AddClick(OnOkClicked);
        foreach (var (name, handler) in Listeners) MsgDispatcher.AddEventListener(name, handler);
        EnterNextStage();
    }

    (string Name, MsgDispatcher.EventHandler Handler)[] Listeners => field ??=
    [
        (Event.LineAdd, OnLineAdd), (Event.LineCut, OnLineCut), (Event.StarOccupy, OnStarOccupy), (Event.PlayPreset, CloseAfterHeroPlaced),
        .. Tool.All.Select(tool => (tool.Message, (MsgDispatcher.EventHandler)(_ => OnToolUsed(tool)))),
    ];

    // Sequence of the lessons

    public void EnterNextStage()
    {
        stage = stage switch
        {
            GuideStageEnum.None => GetFirstStageOfLevel(Level.CurLevel),
            GuideStageEnum.LineTie => GuideStageEnum.LineCut,
            GuideStageEnum.LineCut => GuideStageEnum.Win,
            GuideStageEnum.Reinforce => GuideStageEnum.MaxGrade,
            _ => GuideStageEnum.Over,
        };
        guideConfig = stage is GuideStageEnum.None or GuideStageEnum.Over ? null : GameModule.Config.GetGuideConfig((int)stage);
        if (guideConfig != null) ShowStage(true);
        else Close();
    }

    static GuideStageEnum GetFirstStageOfLevel(int level) =>
        Array.Find(Tool.All, tool => tool.Level == level)?.Lesson ?? GetNonToolStage(level);

    /// <summary>Returns the level's own lesson. None means that the level has room for the lesson of a tool.</summary>
    public static GuideStageEnum GetNonToolStage(int level) =>
        level == GameModule.Config.FirstHeroLevel ? GuideStageEnum.PlayPreset : Array.Find(firstStages, first => first.Level == level).Stage;

    public void Close()
    {
        // A level without a lesson still waits in StartPlay. Start it like any other.
        if (Level.PlaySate == PlayStateEnum.StartPlay) Level.SetPlaySate(PlayStateEnum.Running, false);
        CloseSelf();
    }

    /// <summary>Pauses the level and shows the lesson's card. If `show` is false, closes the card, continues the level and starts the demonstration.</summary>
    public void ShowStage(bool show)
    {
        if (show && stage == GuideStageEnum.PlayPreset)
        {
            DemonstrateHeroPlacing();
            return;
        }
        HideHand();
        mainbg.SetActive(show);
        ShowShade(show);
        WayLineControl.I.CanDraw = true;
        if (show && Level.PlaySate == PlayStateEnum.Running) Level.SetPlaySate(PlayStateEnum.Pause, false);
        if (!show && Level.PlaySate != PlayStateEnum.Running) Level.SetPlaySate(PlayStateEnum.Running, false);
        GameModule.ADHelper.ReportGuideState(stage, 1, show ? 1 : 0, Level.CurLevel);
        if (show) ShowLessonCard();
        else BeginPractice();
    }

    void ShowShade(bool show) => WindowShade.Show(objNewMaskBg, imageBg, show);

    void ShowLessonCard()
    {
        Get<UILangText>("guideTittle").Key = guideConfig!.title;
        Get<UILangText>("guideContent").Key = guideConfig.explain;
        Get<Image>("guideIcon").SetSprite(guideConfig.picture, UIAtlas.GuideSprite);
        okCaption = GameModule.Lang.GetFormat(guideConfig.button);
        okCountdown = 1;
        ShowOkCountdown();
        OKBtn.IsInteractable = false;
        okTimerId = GameModule.Time.AddEngineTimer(okCountdown, false, OnOkCountdownEnd, null, () =>
        {
            okCountdown--;
            ShowOkCountdown();
        });
        // Towers don't gain troops by themselves while the player learns to reinforce one. The card of MaxGrade explains this growth.
        if (stage is GuideStageEnum.Reinforce or GuideStageEnum.MaxGrade) SetTowersGrowing(stage == GuideStageEnum.MaxGrade);
    }

    static void SetTowersGrowing(bool grows)
    {
        foreach (var star in Level.Stars)
            if (star is Tower tower) tower.IsAutoAddScore = grows;
    }

    void ShowOkCountdown() => OKText.Text = okCountdown > 0 ? $"{okCaption} ({okCountdown}s)" : okCaption;

    void OnOkCountdownEnd()
    {
        OKText.Text = okCaption;
        OKBtn.IsInteractable = true;
    }

    void OnOkClicked()
    {
        GameModule.PlaySound(AudioDefine.popup);
        GameModule.ADHelper.ReportGuideState(stage, 0, 1, Level.CurLevel);
        ShowStage(false);
    }

    void BeginPractice()
    {
        switch (stage)
        {
            case GuideStageEnum.LineTie: DemonstrateFirstLine(); break;
            case GuideStageEnum.LineCut: DemonstrateLineCut(); break;
            case GuideStageEnum.Reinforce: DemonstrateReinforcement(); break;
            case GuideStageEnum.Win or GuideStageEnum.ShipShield or GuideStageEnum.ShipWing or GuideStageEnum.Camp: Close(); break;
            default:
                if (Array.Find(Tool.All, tool => tool.Lesson == stage) is { } tool) DemonstrateTool(tool);
                break;
        }
    }

    // Lessons about lines

    /// <summary>Demonstrates a line from the player's tower to the farthest neighbour. The others are hidden, so that only one line is possible.</summary>
    void DemonstrateFirstLine()
    {
        if (Level.GetCampAllStar(Level.PlayerCampID) is not [var first, ..]) return;
        fromTower = first;
        CollectNeighbours(first);
        toTower = neighbourTowers.MaxBy(static star => star.StartPos.Z);
        HideOtherNeighbours(toTower);
        AnimateHandBetweenTowers();
    }

    void DemonstrateLineCut()
    {
        // The player may have cut the line already, after a pause. Draw it again, because the lesson needs one.
        if (fromTower != null && toTower != null) WayLineControl.I.AITryConnectLine(fromTower, toTower);
        var middle = EngineMathfTool.GetBetweenPointByPer(handFrom, handTo, 0.5f);
        handFrom = EngineMathfTool.RotateRound(handFrom, middle, Vector3.UnitZ, -90);
        handTo = EngineMathfTool.RotateRound(handTo, middle, Vector3.UnitZ, -90);
        AnimateHand(-1);
    }

    void DemonstrateReinforcement()
    {
        var own = Level.GetCampAllStar(Level.PlayerCampID);
        if (own.Count == 0) return;
        fromTower = own[0];
        foreach (var star in own)
            if (star.ScoreNum >= fromTower.ScoreNum) fromTower = star;
        CollectNeighbours(fromTower);
        toTower = neighbourTowers.FirstOrDefault();
        if (toTower == null) return;
        CollectNeighbours(toTower);
        HideOtherNeighbours(fromTower, toTower);
        AnimateHandBetweenTowers();
        checkTimerId = GameModule.Time.AddLoopTimer(1, ContinueIfFullyReinforced, true, true);
    }

    void CollectNeighbours(StarEntity star)
    {
        foreach (var line in WayLineControl.I.GetStarAllLine(star.IndexID))
            if (line.GetOtherStarEntity(star) is { } other) neighbourTowers.Add(other);
    }

    void HideOtherNeighbours(params ReadOnlySpan<StarEntity?> shown)
    {
        foreach (var star in neighbourTowers) (star as Tower)?.SetVisible(shown.Contains(star));
    }

    void ShowAllNeighbours()
    {
        foreach (var star in neighbourTowers)
            if (star is Tower { IsActive: true } tower) tower.SetVisible(true);
    }

    void OnStarOccupy(object?[]? args)
    {
        if (stage == GuideStageEnum.LineTie) RunAfterShortDelay(EnterNextStage);
    }

    /// <summary>Calls `then` after a moment, so that players see the result of their action before the next card. A pause stops the wait.</summary>
    void RunAfterShortDelay(Action then)
    {
        if (restTimerId == 0) restTimerId = GameModule.Time.AddEngineTimer(RestTime, true, () =>
        {
            restTimerId = 0;
            then();
        });
    }

    void OnLineAdd(object?[]? args)
    {
        if (stage is not (GuideStageEnum.LineTie or GuideStageEnum.Reinforce)) return;
        // Only a line to the tower that needs help is the one that the lesson asks for.
        if (stage == GuideStageEnum.Reinforce && args.TryRead(out WayLineEntity? line) && args.TryRead(out StarEntity? start, 1)
            && line.GetOtherStarEntity(start) != toTower) return;
        if (stage == GuideStageEnum.LineTie) GameModule.ADHelper.ReportGuideState(stage, 0, 0, Level.CurLevel);
        HideHand();
        WayLineControl.I.CanDraw = false;
    }

    void OnLineCut(object?[]? args)
    {
        // The player has cut the line that the lesson asked for. Demonstrate it again.
        if (stage is GuideStageEnum.LineTie or GuideStageEnum.Reinforce) AnimateHandBetweenTowers();
        if (stage != GuideStageEnum.LineCut || restTimerId != 0) return;
        WayLineControl.I.CanDraw = false;
        HideHand();
        ShowAllNeighbours();
        GameModule.ADHelper.ReportGuideState(stage, 0, 0, Level.CurLevel);
        RunAfterShortDelay(() =>
        {
            WayLineControl.I.CanDraw = true;
            EnterNextStage();
        });
    }

    void ContinueIfFullyReinforced(int seconds)
    {
        if (toTower is not { IsMaxScore: true } || checkTimerId == 0) return;
        StopReinforcementCheck();
        ShowAllNeighbours();
        GameModule.ADHelper.ReportGuideState(stage, 0, 0, Level.CurLevel);
        RunAfterShortDelay(EnterNextStage);
    }

    void StopReinforcementCheck()
    {
        if (checkTimerId != 0) GameModule.Time.RemoveLoopTimer(checkTimerId);
        checkTimerId = 0;
    }

    // Lessons about tools and heroes

    void DemonstrateTool(Tool tool)
    {
        var button = SkillControl.I.GetButton(tool);
        if (tool.Use == ToolUse.Press) DemonstrateTap(button);
        else DemonstrateDrag(button, tool.Use == ToolUse.DropOnOwn ? Level.PlayerCampID : 0);
    }

    void DemonstrateTap(SkillItem? button)
    {
        if (button?.gameObject is not { } target) return;
        guideHand.Position = target.Position;
        guideHand.SetActive(true);
        handTween = guideHand.TweenScale(1.2f, TapTime).SetAndApplyStart(Vector3.One).SetLoops(TapCount).AddCompletionCallback(HideHand);
    }

    /// <summary>Demonstrates dragging a tool from its button to the first tower of a camp. Does nothing if the camp has no tower.</summary>
    void DemonstrateDrag(SkillItem? button, int camp)
    {
        if (button?.gameObject is not { } start || Level.Stars.Find(star => star.CampID == camp) is not { } target) return;
        (handFrom, handTo) = (start.Position, GetTowerUiPosition(target));
        AnimateHand(TapCount);
    }

    void OnToolUsed(Tool tool)
    {
        if (stage == tool.Lesson) EnterNextStage();
    }

    void DemonstrateHeroPlacing()
    {
        if (GameModule.UI.GetUI<Proj_peloPlayUI>() == null || HeroControl.I.playerCampTowers is not [var tower, ..]) return;
        mainbg.SetActive(false);
        ShowShade(false);
        objPlayPreset.Parent!.SetActive(true);
        var (start, end) = (objPlayPreset.Position, GetTowerUiPosition(tower));
        presetSequence ??= TweenSequence.Create(guideHand)
            .Then(guideHand.TweenScale(1, 0.5f).SetAndApplyStart(new(2))).ThenWait(0.2f)
            .Then(guideHand.TweenPosition(end, 0.8f).SetAndApplyStart(start)).ThenWait(0.2f)
            .Then(guideHand.TweenScale(0, 0.4f)).ThenWait(0.2f).SetLoops(-1);
        presetSequence.Play();
        guideHand.SetActive(true);
    }

    void CloseAfterHeroPlaced(object?[]? args)
    {
        if (Level.IsFirstHeroLevel && stage == GuideStageEnum.PlayPreset) CloseSelf();
    }

    // Demonstrating hand

    /// <summary>Returns the UI position of a tower's foot, as seen by the battle camera.</summary>
    static Vector3 GetTowerUiPosition(StarEntity star)
    {
        if (GameControl.I.GameCamera is not { } camera) return default;
        var seen = camera.WorldToScreen(star.StartPos);
        return GameModule.UI.UICamera.ScreenToWorld(seen with { Z = GameModule.UI.Canvas.Distance });
    }

    void AnimateHandBetweenTowers()
    {
        if (fromTower == null || toTower == null) return;
        (handFrom, handTo) = (GetTowerUiPosition(fromTower), GetTowerUiPosition(toTower));
        AnimateHand(-1);
    }

    /// <summary>Lets the hand press at handFrom, draw a trail to handTo and let go. Repeats this `times` times, or forever if `times` is -1.</summary>
    void AnimateHand(int times)
    {
        trail.Position = handFrom;
        var way = handTo - handFrom;
        trail.LocalAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Angles.ToDegrees);
        var share = 0f;
        SetHandProgress(0);
        guideHand.SetActive(true);
        trail.SetActive(true);
        handTween = Tweens.TweenValue(guideHand, () => share, value => SetHandProgress(share = value), 1, StrokeTime)
            .SetEase(Ease.Linear).SetLoops(times).AddCompletionCallback(HideHand);
    }

    void SetHandProgress(float share)
    {
        const float press = 0.15f, arrival = 0.8f;
        var way = Math.Clamp((share - press) / (arrival - press), 0, 1);
        way = way * way * (3 - 2 * way);
        guideHand.Position = Vector3.Lerp(handFrom, handTo, way);
        guideHand.LocalScale = new(1 + 0.25f * MathF.Max(0, 1 - share / press) + 0.25f * MathF.Max(0, (share - arrival) / (1 - arrival)));
        var line = trail.RectTransform!;
        line.SizeDelta = line.SizeDelta with { X = line.Height + Vector3.Distance(trail.LocalPosition, guideHand.LocalPosition) };
    }

    void HideHand()
    {
        handTween?.Kill();
        handTween = null;
        guideHand.LocalScale = Vector3.One;
        guideHand.SetActive(false);
        trail.SetActive(false);
    }

    // Closing

    protected override void CloseBefore()
    {
        // If the level starts again, the old battle doesn't change until the screen is black.
        if (Level.PlaySate != PlayStateEnum.Again) ShowAllNeighbours();
        neighbourTowers.Clear();
        WayLineControl.I.CanDraw = Level.PlaySate == PlayStateEnum.Running;
        StopAll();
    }

    void StopAll()
    {
        foreach (var (name, handler) in Listeners) MsgDispatcher.RemoveEventListener(name, handler);
        StopReinforcementCheck();
        foreach (var timer in (int[])[okTimerId, restTimerId])
            if (timer != 0) GameModule.Time.RemoveEngineTimer(timer);
        (okTimerId, restTimerId) = (0, 0);
        handTween?.Kill();
        presetSequence?.Kill();
    }
}
