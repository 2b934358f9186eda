using Proj_rivo.Battle;
using Proj_rivo.Player;
using static Proj_rivo.Constant;

namespace Proj_rivo.Guide;

/// <summary>
/// The lessons of a battle: a card, then a hand that shows it, until the player has done it. The level stands
/// still below the card.
/// </summary>
public sealed class Proj_peloGuideUI : BaseUI
{
    const int GuideLevel_PlayPreSet = 15, RestTime = 1, TapCount = 15;
    const float StrokeTime = 2, TapTime = 1;

    static readonly (int Level, GuideStageEnum Stage)[] firstStages =
    [
        (0, GuideStageEnum.LineTie), (1, GuideStageEnum.Camp), (2, GuideStageEnum.Reinforce), (7, GuideStageEnum.ShipShield),
        (9, GuideStageEnum.ShipWing), (GuideLevel_PlayPreSet, GuideStageEnum.PlayPreset),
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
        if (Level.CurLevel == GuideLevel_PlayPreSet) ShowShade(false);
        OKBtn.AddClick(OnOk);
        foreach (var (name, handler) in Listeners) MsgDispatcher.AddEventListener(name, handler);
        EnterNextStage();
    }

    (string Name, MsgDispatcher.EventHandler Handler)[] Listeners => field ??=
    [
        (Event.LineAdd, OnLineAdd), (Event.LineCut, OnLineCut), (Event.StarOccupy, OnStarOccupy), (Event.PlayPreset, OnPlayPreset),
        .. Tool.All.Select(tool => (tool.Message, (MsgDispatcher.EventHandler)(_ => OnToolUsed(tool)))),
    ];

    // From lesson to lesson.

    public void EnterNextStage()
    {
        stage = stage switch
        {
            GuideStageEnum.None => FirstStage(Level.CurLevel),
            GuideStageEnum.LineTie => GuideStageEnum.LineCut,
            GuideStageEnum.LineCut => GuideStageEnum.Win,
            GuideStageEnum.Reinforce => GuideStageEnum.MaxGrade,
            _ => GuideStageEnum.Over,
        };
        guideConfig = stage is GuideStageEnum.None or GuideStageEnum.Over ? null : GameModule.Config.GetGuideConfig((int)stage);
        if (guideConfig != null) ShowStage(true);
        else Close();
    }

    static GuideStageEnum FirstStage(int level) =>
        Array.Find(Tool.All, tool => tool.Level == level)?.Lesson ?? StageWithoutTool(level);

    /// <summary>None where a tool's lesson finds room.</summary>
    public static GuideStageEnum StageWithoutTool(int level) => Array.Find(firstStages, first => first.Level == level).Stage;

    public void Close()
    {
        // A level without a lesson of its own begins like any other.
        if (Level.PlaySate == PlayStateEnum.StartPlay) Level.SetPlaySate(PlayStateEnum.Running, false);
        CloseSelf();
    }

    /// <summary>The card, or afterwards the hand.</summary>
    public void ShowStage(bool show)
    {
        if (show && stage == GuideStageEnum.PlayPreset)
        {
            ShowPreset();
            return;
        }
        HideHand();
        mainbg.SetActive(show);
        ShowShade(show);
        WayLineControl.I.CanDraw = true;
        if (show && Level.PlaySate == PlayStateEnum.Running) Level.SetPlaySate(PlayStateEnum.Pause, false);
        if (!show && Level.PlaySate != PlayStateEnum.Running) Level.SetPlaySate(PlayStateEnum.Running, false);
        GameModule.ADHelper.ReportGuideState(stage, 1, show ? 1 : 0, Level.CurLevel);
        if (show) ShowCard();
        else BeginPractice();
    }

    void ShowShade(bool show) => WindowShade.Show(objNewMaskBg, imageBg, show);

    void ShowCard()
    {
        Get<UILangText>("guideTittle").Key = guideConfig!.title;
        Get<UILangText>("guideContent").Key = guideConfig.explain;
        Get<Image>("guideIcon").SetSprite(guideConfig.picture, UIAtlas.GuideSprite);
        okCaption = GameModule.Lang.GetFormat(guideConfig.button);
        okCountdown = 1;
        ShowCountdown();
        OKBtn.IsInteractable = false;
        okTimerId = GameModule.Time.AddEngineTimer(okCountdown, false, OnCountdownEnd, null, () =>
        {
            okCountdown--;
            ShowCountdown();
        });
        // Towers don't grow while the player learns to fill one by soldiers, and grow again when the card says that they do.
        if (stage is GuideStageEnum.Reinforce or GuideStageEnum.MaxGrade) SetGrowth(stage == GuideStageEnum.MaxGrade);
    }

    static void SetGrowth(bool grows)
    {
        foreach (var star in Level.StarEntityList)
            if (star is Tower { IsActive: true } tower) tower.IsAutoAddScore = grows;
    }

    void ShowCountdown() => OKText.Text = okCountdown > 0 ? $"{okCaption} ({okCountdown}s)" : okCaption;

    void OnCountdownEnd()
    {
        OKText.Text = okCaption;
        OKBtn.IsInteractable = true;
    }

    void OnOk()
    {
        GameModule.PlaySound(AudioDefine.popup);
        GameModule.ADHelper.ReportGuideState(stage, 0, 1, Level.CurLevel);
        ShowStage(false);
    }

    void BeginPractice()
    {
        switch (stage)
        {
            case GuideStageEnum.LineTie: ShowFirstLine(); break;
            case GuideStageEnum.LineCut: ShowCut(); break;
            case GuideStageEnum.Reinforce: ShowReinforcement(); break;
            case GuideStageEnum.Win or GuideStageEnum.ShipShield or GuideStageEnum.ShipWing or GuideStageEnum.Camp: Close(); break;
            default:
                if (Array.Find(Tool.All, tool => tool.Lesson == stage) is { } tool) ShowTool(tool);
                break;
        }
    }

    // Lines.

    /// <summary>To the farthest neighbour. The others come back after the lesson, so that there is only one way.</summary>
    void ShowFirstLine()
    {
        if (Level.GetCampAllStar(Level.PlayerCampID) is not [var first, ..]) return;
        fromTower = first;
        AddNeighbours(first);
        toTower = neighbourTowers.MaxBy(static star => star.StartPos.Z);
        ShowOnly(toTower);
        StrokeBetweenTowers();
    }

    void ShowCut()
    {
        var middle = EngineMathfTool.GetBetweenPointByPer(handFrom, handTo, 0.5f);
        handFrom = EngineMathfTool.RotateRound(handFrom, middle, Vector3.UnitZ, -90);
        handTo = EngineMathfTool.RotateRound(handTo, middle, Vector3.UnitZ, -90);
        Stroke(-1);
    }

    void ShowReinforcement()
    {
        var own = Level.GetCampAllStar(Level.PlayerCampID);
        if (own.Count == 0) return;
        fromTower = own[0];
        foreach (var star in own)
            if (star.ScoreNum >= fromTower.ScoreNum) fromTower = star;
        AddNeighbours(fromTower);
        toTower = neighbourTowers.FirstOrDefault();
        if (toTower == null) return;
        AddNeighbours(toTower);
        ShowOnly(fromTower, toTower);
        StrokeBetweenTowers();
        checkTimerId = GameModule.Time.AddLoopTimer(1, CheckReinforced, true, true);
    }

    void AddNeighbours(StarEntity star)
    {
        foreach (var line in WayLineControl.I.GetStarAllLine(star.IndexID))
            if (line.GetOtherStarEntity(star) is { } other) neighbourTowers.Add(other);
    }

    void ShowOnly(params ReadOnlySpan<StarEntity?> shown)
    {
        foreach (var star in neighbourTowers) Show(star, shown.Contains(star));
    }

    void ShowNeighbours()
    {
        foreach (var star in neighbourTowers)
            if (star.IsActive) Show(star, true);
    }

    /// <summary>Lets a tower shrink or grow, because a sudden change looks like a fault.</summary>
    static void Show(StarEntity star, bool show)
    {
        const float hidden = 0.01f, shrinkTime = 0.3f, growTime = 0.4f;
        (star as Tower)?.StarCanva?.CanvaUI?.SetActive(show);
        if (star.StarObj is not { } model) return;
        Tween.KillAll(model);
        // Its shadow can't shrink, because it isn't drawn again for a change of size.
        model.Get<TowerBase>()?.shade?.Object.SetActive(show);
        if (show) model.SetActive(true);
        if (show) model.TweenScale(1, growTime).SetEase(Ease.BackOut);
        else model.TweenScale(hidden, shrinkTime).SetEase(Ease.QuadIn).OnComplete(() => model.SetActive(false));
    }

    void OnStarOccupy(object?[]? args)
    {
        if (stage == GuideStageEnum.LineTie) Rest(EnterNextStage);
    }

    /// <summary>What the player has just done is seen before the next card covers it. A pause holds the card back.</summary>
    void Rest(Action then)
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
        if (stage == GuideStageEnum.Reinforce && args.TryRead(out StarEntity? start, 1) && start == toTower) return;
        if (stage == GuideStageEnum.LineTie) GameModule.ADHelper.ReportGuideState(stage, 0, 0, Level.CurLevel);
        HideHand();
        WayLineControl.I.CanDraw = false;
    }

    void OnLineCut(object?[]? args)
    {
        // Whoever cuts the line that he was to draw is shown it once more.
        if (stage is GuideStageEnum.LineTie or GuideStageEnum.Reinforce) StrokeBetweenTowers();
        if (stage != GuideStageEnum.LineCut || restTimerId != 0) return;
        WayLineControl.I.CanDraw = false;
        HideHand();
        ShowNeighbours();
        GameModule.ADHelper.ReportGuideState(stage, 0, 0, Level.CurLevel);
        Rest(() =>
        {
            WayLineControl.I.CanDraw = true;
            EnterNextStage();
        });
    }

    void CheckReinforced(int seconds)
    {
        if (toTower is not { IsMaxScore: true } || checkTimerId == 0) return;
        StopCheck();
        ShowNeighbours();
        GameModule.ADHelper.ReportGuideState(stage, 0, 0, Level.CurLevel);
        Rest(EnterNextStage);
    }

    void StopCheck()
    {
        if (checkTimerId != 0) GameModule.Time.RemoveLoopTimer(checkTimerId);
        checkTimerId = 0;
    }

    // Tools and heroes.

    void ShowTool(Tool tool)
    {
        var button = SkillControl.I.ButtonOf(tool);
        if (tool.Use == ToolUse.Press) TapOn(button);
        else DragFrom(button, tool.Use == ToolUse.DropOnOwn ? Level.PlayerCampID : 0);
    }

    void TapOn(SkillItem? button)
    {
        if (button?.gameObject is not { } target) return;
        guideHand.Position = target.Position;
        guideHand.SetActive(true);
        handTween = guideHand.TweenScale(1.2f, TapTime).From(Vector3.One).SetLoops(TapCount).OnComplete(HideHand);
    }

    /// <summary>To the first tower of a camp. Without one there is nothing to show.</summary>
    void DragFrom(SkillItem? button, int camp)
    {
        if (button?.gameObject is not { } start || Level.StarEntityList.Find(star => star.IsActive && star.CampID == camp) is not { } target) return;
        (handFrom, handTo) = (start.Position, PlaceOf(target));
        Stroke(TapCount);
    }

    void OnToolUsed(Tool tool)
    {
        if (stage == tool.Lesson) EnterNextStage();
    }

    void ShowPreset()
    {
        if (GameModule.UI.GetUI<Proj_peloPlayUI>() == null || HeroControl.I.playerCampTowers is not [var tower, ..]) return;
        mainbg.SetActive(false);
        ShowShade(false);
        objPlayPreset.Parent!.SetActive(true);
        var (start, end) = (objPlayPreset.Position, PlaceOf(tower));
        presetSequence ??= TweenSequence.Create(guideHand)
            .Then(guideHand.TweenScale(1, 0.5f).From(new(2))).ThenWait(0.2f)
            .Then(guideHand.TweenPosition(end, 0.8f).From(start)).ThenWait(0.2f)
            .Then(guideHand.TweenScale(0, 0.4f)).ThenWait(0.2f).SetLoops(-1);
        presetSequence.Play();
        guideHand.SetActive(true);
    }

    void OnPlayPreset(object?[]? args)
    {
        if (Level.CurLevel == GuideLevel_PlayPreSet && stage == GuideStageEnum.PlayPreset) CloseSelf();
    }

    // The hand.

    /// <summary>Where the foot of a tower is seen, between the widgets.</summary>
    static Vector3 PlaceOf(StarEntity star)
    {
        if (GameControl.I.GameCamera is not { } camera) return default;
        var seen = camera.WorldToScreen(star.StartPos);
        return GameModule.UI.UICamera.ScreenToWorld(seen with { Z = GameModule.UI.Canvas.Distance });
    }

    void StrokeBetweenTowers()
    {
        if (fromTower == null || toTower == null) return;
        (handFrom, handTo) = (PlaceOf(fromTower), PlaceOf(toTower));
        Stroke(-1);
    }

    /// <summary>Presses, draws a trail and lets go, again and again.</summary>
    void Stroke(int times)
    {
        trail.Position = handFrom;
        var way = handTo - handFrom;
        trail.LocalAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Angles.ToDegrees);
        var share = 0f;
        MoveHand(0);
        guideHand.SetActive(true);
        trail.SetActive(true);
        handTween = Tweens.TweenValue(guideHand, () => share, value => MoveHand(share = value), 1, StrokeTime)
            .SetEase(Ease.Linear).SetLoops(times).OnComplete(HideHand);
    }

    void MoveHand(float share)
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

    // The end.

    protected override void CloseBefore()
    {
        ShowNeighbours();
        neighbourTowers.Clear();
        WayLineControl.I.CanDraw = Level.PlaySate == PlayStateEnum.Running;
        StopAll();
    }

    void StopAll()
    {
        foreach (var (name, handler) in Listeners) MsgDispatcher.RemoveEventListener(name, handler);
        StopCheck();
        foreach (var timer in (int[])[okTimerId, restTimerId])
            if (timer != 0) GameModule.Time.RemoveEngineTimer(timer);
        (okTimerId, restTimerId) = (0, 0);
        handTween?.Kill();
        presetSequence?.Kill();
    }
}
