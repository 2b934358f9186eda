using System.Collections;
using Proj_rivo.Player;
using static Proj_rivo.Constant;

namespace Proj_rivo.Guide;

/// <summary>The lessons of a battle. A card explains each lesson while the level is paused. Then a hand demonstrates it until the player has done it.</summary>
public sealed class Proj_peloGuideUI : BaseUI
{
    const int OkDelay = 1, TimeAfterLesson = 1;

    static readonly (int Level, GuideStageEnum Stage)[] firstStages =
    [
        (0, GuideStageEnum.LineTie), (1, GuideStageEnum.Camp), (2, GuideStageEnum.Reinforce), (7, GuideStageEnum.ShipShield),
        (9, GuideStageEnum.ShipWing),
    ];

    GuideConfig? guideConfig;
    GuideStageEnum stage;
    /// <summary>What the player has to do in this stage, or null if he only reads the card.</summary>
    Lesson? lesson;

    /// <summary>Whether the player still has something to do that the lesson asks for.</summary>
    public bool HasLesson => lesson != null;

    SceneObject objNewMaskBg = null!, imageBg = null!, mainbg = null!;
    Button OKBtn = null!;
    Label OKText = null!;

    public Proj_peloGuideUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    internal GuideHand Hand { get; private set; } = null!;
    /// <summary>The line that the player has drawn or has to draw, or null in lessons about something else.</summary>
    internal LessonLine? Line { get; set; }

    static LevelControl Level => LevelControl.I;

    protected override void InitializeComponent()
    {
        (objNewMaskBg, imageBg, mainbg) = (Get("objNewMaskBg"), Get("imageBg"), Get("mainbg"));
        (OKBtn, OKText) = (Get<Button>("OKBtn"), Get<Label>("OKText"));
        Hand = new(Get("guideHand"), Get("trail"));
    }

    protected override void Awake()
    {
        OKBtn.AddClick(OnOkClicked);
        Listen(Event.LineAdd, _ => lesson?.OnLineAdded());
        Listen(Event.LineCut, _ => lesson?.OnLineCut());
        Listen(Event.StarOccupy, _ => lesson?.OnTowerCaptured());
        Listen(Event.PlayPreset, _ => lesson?.OnHeroPlaced());
        foreach (var tool in Tool.All) Listen(tool.Message, _ => lesson?.OnToolUsed(tool));
        StartWindowRoutine(NotifyLessonEverySecond());
        EnterNextStage();
    }

    IEnumerator NotifyLessonEverySecond()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            lesson?.OnSecondPassed();
        }
    }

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
        lesson = CreateLesson(stage);
        guideConfig = stage is GuideStageEnum.None or GuideStageEnum.Over ? null : GameModule.Config.GetGuideConfig((int)stage);
        lesson?.Prepare();
        if (guideConfig != null) ShowStage(true);
        else Close();
    }

    /// <summary>
    /// Hides the towers that the level's first lesson doesn't need. Call this while the screen is still black: this window opens later, and the player
    /// would see the towers vanish.
    /// </summary>
    public static void HideUnneededTowers(int level) => (GetFirstStageOfLevel(level) switch
    {
        GuideStageEnum.LineTie => FirstLineLesson.FindLine(),
        GuideStageEnum.Reinforce => ReinforcingLesson.FindLine(),
        _ => null,
    })?.HideOtherTowers();

    static GuideStageEnum GetFirstStageOfLevel(int level) =>
        Array.Find(Tool.All, tool => tool.Level == level)?.Lesson ?? GetNonToolStage(level);

    /// <summary>Returns the level's own lesson. None means that the level has room for the lesson of a tool.</summary>
    public static GuideStageEnum GetNonToolStage(int level) =>
        level == GameModule.Config.FirstHeroLevel ? GuideStageEnum.PlayPreset : Array.Find(firstStages, first => first.Level == level).Stage;

    Lesson? CreateLesson(GuideStageEnum stage) => stage switch
    {
        GuideStageEnum.LineTie => new FirstLineLesson(this),
        GuideStageEnum.LineCut => new CuttingLesson(this),
        GuideStageEnum.Reinforce => new ReinforcingLesson(this),
        GuideStageEnum.PlayPreset => new HeroLesson(this),
        _ => Array.Find(Tool.All, tool => tool.Lesson == stage) is { } tool ? new ToolLesson(this, tool) : null,
    };

    /// <summary>Enters the next stage after a moment, unless the level has ended by then. A pause stops the wait.</summary>
    internal void EnterNextStageAfterMoment()
    {
        var finished = lesson;
        Scheduler.RunAfter(TimeAfterLesson, () =>
        {
            if (lesson == finished) EnterNextStage();
        }, gameObject);
    }

    /// <summary>Reports that the player has done what the lesson asks for.</summary>
    internal void ReportDone() => GameModule.ADHelper.ReportGuideState(stage, 0, 0, Level.CurLevel);

    public void Close()
    {
        // A level without a lesson still waits in StartPlay. Start it like any other.
        if (Level.PlaySate == PlayStateEnum.StartPlay) Level.SetPlaySate(PlayStateEnum.Running, false);
        CloseSelf();
    }

    protected override void CloseBefore()
    {
        // If the level starts again, the old battle doesn't change until the screen is black.
        if (Level.PlaySate != PlayStateEnum.Again) Line?.ShowOtherTowers();
        WayLineControl.I.CanDraw = Level.PlaySate == PlayStateEnum.Running;
        lesson = null;
        Hand.Hide();
    }

    // Card of a lesson

    /// <summary>Pauses the level and shows the lesson's card. If `show` is false, closes the card, continues the level and starts the demonstration.</summary>
    public void ShowStage(bool show)
    {
        // The player places heroes before the battle. The hand shows him how, without a card.
        var hasCard = stage != GuideStageEnum.PlayPreset;
        mainbg.SetActive(show && hasCard);
        WindowShade.Show(objNewMaskBg, imageBg, show && hasCard);
        if (!hasCard)
        {
            lesson?.Begin();
            return;
        }
        if (show && Level.PlaySate == PlayStateEnum.Running) Level.SetPlaySate(PlayStateEnum.Pause, false);
        if (!show && Level.PlaySate != PlayStateEnum.Running) Level.SetPlaySate(PlayStateEnum.Running, false);
        GameModule.ADHelper.ReportGuideState(stage, 1, show ? 1 : 0, Level.CurLevel);
        if (show) FillCard();
        else if (lesson != null) lesson.Begin();
        // After the card about the towers' growth, the empty window stays open until the battle ends.
        else if (stage != GuideStageEnum.MaxGrade) Close();
    }

    void FillCard()
    {
        Get<UILangText>("guideTittle").Key = guideConfig!.title;
        Get<UILangText>("guideContent").Key = guideConfig.explain;
        Get<Image>("guideIcon").SetSprite(guideConfig.picture, UIAtlas.GuideSprite);
        StartWindowRoutine(EnableOkButtonAfterDelay(GameModule.Lang.GetFormat(guideConfig.button)));
    }

    IEnumerator EnableOkButtonAfterDelay(string okCaption)
    {
        OKBtn.IsInteractable = false;
        for (var okCountdown = OkDelay; okCountdown > 0; okCountdown--)
        {
            OKText.Text = $"{okCaption} ({okCountdown}s)";
            yield return Wait.UnscaledSeconds(1);
        }
        OKText.Text = okCaption;
        OKBtn.IsInteractable = true;
    }

    void OnOkClicked()
    {
        GameModule.PlaySound(AudioDefine.popup);
        GameModule.ADHelper.ReportGuideState(stage, 0, 1, Level.CurLevel);
        ShowStage(false);
    }
}
