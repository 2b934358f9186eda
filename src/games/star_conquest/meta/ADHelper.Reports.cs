/*
 * Turns game events into analytics reports. Most methods hand ReportManager.Send a callback that
 * fills in one report object; the level reports also pass the call that submits it. Level reports
 * depend on order: ReportLevelState ignores other states until Start has opened a level, and
 * Finish, Fail or Jump closes it again. Play time has its own flag, because after Finish or Fail
 * it runs on until EndLevelPlayTime.
 */
using KVNSDK.NewReport.JsonProperties;
using static Proj_rivo.Constant;

namespace Proj_rivo;

public enum ReportLevelEnum { Start, Running, Finish, Fail, Jump, Foreground, Background }

// Events for the analytics.
public sealed partial class ADHelper
{
    // Levels

    const int SecondsBetweenProgress = 5;

    /// <summary>
    /// Earliest time for the next Running report. A report at 100 sets it to 105, so calls from 101
    /// to 104 send nothing. Start doesn't reset it, so the interval carries over into the next
    /// level.
    /// </summary>
    int nextProgressTime;
    /// <summary>Whether the start of a level was reported, but not its end.</summary>
    bool levelReportStarted;
    /// <summary>Whether the play time is reported for a level: from its start until the home page opens.</summary>
    bool isInLevelMode;

    /// <summary>
    /// Callers may pass Running as often as they like, because the interval is kept here. States
    /// without a matching case send nothing.
    /// </summary>
    public void ReportLevelState(ReportLevelEnum state, int level)
    {
        // Drops a state that has no open level, such as a Fail after a Finish, so that one start
        // gets at most one end.
        if (state != ReportLevelEnum.Start && !levelReportStarted) return;
        switch (state)
        {
            case ReportLevelEnum.Start:
                ReportManager.Instance?.StartGameModel(MineGameModel.LevelModel);
                ReportManager.Send<game_start>(r => r.mode_level = level, static (reports, r) => reports.NewReportGameStart(r));
                (isInLevelMode, levelReportStarted) = (true, true);
                break;
            // The pattern "is var now" matches any value. It reads the clock once, so the check
            // and the next due time use the same moment.
            case ReportLevelEnum.Running when GameModule.Time.GetNowTimeInt() is var now && now >= nextProgressTime:
                nextProgressTime = now + SecondsBetweenProgress;
                ReportManager.Send<game_progress>(r => r.mode_level = level, static (reports, r) => reports.NewReportGameProgress(r));
                break;
            case ReportLevelEnum.Finish:
                ReportManager.Send<game_complete>(r => r.mode_level = level, static (reports, r) => reports.NewReportGameComplete(r));
                levelReportStarted = false;
                break;
            case ReportLevelEnum.Fail:
                ReportManager.Send<game_fail>(r => r.mode_level = level, static (reports, r) => reports.NewReportGameFail(r));
                levelReportStarted = false;
                break;
            // Leaving a level ends its play time at once, whereas Finish and Fail leave
            // isInLevelMode set.
            case ReportLevelEnum.Jump:
                ReportManager.Instance?.NewReportGameQuit();
                levelReportStarted = false;
                EndLevelPlayTime();
                break;
        }
    }

    /// <summary>
    /// Ends the level's play time. Called when the home page opens, because the gold that the player collects after a battle must still be reported for the
    /// level.
    /// </summary>
    public void EndLevelPlayTime()
    {
        // The flag makes repeated calls harmless: when the home page opens after a Jump, the mode
        // isn't set to None a second time.
        if (isInLevelMode) ReportManager.Instance?.StartGameModel(MineGameModel.None);
        isInLevelMode = false;
    }

    // Items, whose economy type is one of the texts in Constant.Global

    /// <summary>
    /// Reports to the analytics that the player got an item. <paramref name="level"/> is the level in which he got it; null means the current one.
    /// </summary>
    public void ReportToolGet(int itemId, int type, int number, int count, string economy, int? level = null) => ReportManager.Send<item_get>(r =>
    {
        r.item_id = itemId;
        r.item_type1 = type;
        r.item_number = number;
        r.item_count = count;
        r.economy_type = economy;
        // Only null falls back to the current level; a level of 0 is reported as 0.
        r.mode_level = level ?? LevelControl.I.CurLevel;
    });

    public void ReportToolCost(int itemId, int type, int number, int count) => ReportManager.Send<item_cost>(r =>
    {
        r.item_id = itemId;
        r.item_type1 = type;
        r.item_number = number;
        r.item_count = count;
        r.mode_level = LevelControl.I.CurLevel;
    });

    public void ReportToolUse(int itemId, int type) => ReportManager.Send<item_use>(r => (r.item_id, r.item_type1) = (itemId, type));
    public void ReportUpgrade(string name, int level) => ReportManager.Send<develop_levelup>(r => (r.develop_type, r.develop_lv) = (name, level));

    // Activities, including the lessons

    static string GetActivityName(int activity) => GameModule.Config.dicActivityInfo.GetValueOrDefault(activity)?.name ?? "";

    /// <summary>
    /// For an ID without a row in the table, the report is still sent, with an empty activity name.
    /// </summary>
    [KnownOutside] public void Report_activity_enter(int activity) => ReportManager.Send<activity_enter>(r => r.activity_name = GetActivityName(activity));
    [KnownOutside] public void Report_activity_unlock(int activity) => ReportManager.Send<activity_unlock>(r => r.activity_name = GetActivityName(activity));
    [KnownOutside] public void Report_activity_warmup(int activity) => ReportManager.Send<activity_warmup>(r => r.activity_name = GetActivityName(activity));
    [KnownOutside]
    public void Report_activity_complete(int activity) => ReportManager.Send<activity_complete>(r => r.activity_name = GetActivityName(activity));
    [KnownOutside] public void Report_activity_reward(int activity) => ReportManager.Send<activity_reward>(r => r.activity_name = GetActivityName(activity));

    /// <summary>
    /// Both flags count as yes only if they are 1.
    /// </summary>
    public void ReportGuideState(GuideStageEnum stage, int isStart, int isFirstStep, int level)
    {
        // Each pair holds the number for the first step and the one for other steps; 0 means that
        // there is nothing to report. LineTie gives 101 for its first step and 102 otherwise. Win
        // gives 103, or 0 and thus no report.
        var (first, other) = stage switch
        {
            GuideStageEnum.LineTie => (101, 102),
            GuideStageEnum.LineCut => (104, 105),
            GuideStageEnum.Win => (103, 0),
            GuideStageEnum.ShipShield => (110, 0),
            GuideStageEnum.ShipWing => (111, 0),
            GuideStageEnum.Camp => (106, 0),
            GuideStageEnum.Reinforce => (107, 108),
            GuideStageEnum.MaxGrade => (109, 0),
            _ => (0, 0),
        };
        var step = isFirstStep == 1 ? first : other;
        if (step == 0) return;
        // Start and completion carry the same step number, so they can be matched. The end of a
        // later LineCut step sends activity_complete with "Guide" and "105".
        if (isStart == 1)
            ReportManager.Send<activity_start>(r => (r.activity_name, r.activity_mode) = ("Guide", step.ToString()));
        else
            ReportManager.Send<activity_complete>(r => (r.activity_name, r.activity_mode) = ("Guide", step.ToString()));
    }

    /// <summary>
    /// Leaves isInLevelMode as it is, so if a level's play time is still open, a later
    /// EndLevelPlayTime sets the mode to None.
    /// </summary>
    [KnownOutside] public void ReportEnterMode(MineGameModel mode) => ReportManager.Instance?.StartGameModel(mode);
    [KnownOutside] public void ReportGameTime(int seconds) => ReportManager.Instance?.ReportGamePlayTime(seconds);
    [KnownOutside] public void ReportGameRevive() => ReportManager.Instance?.NewReportGameRevive(null);
    [KnownOutside] public void InitReport() { }
    [KnownOutside] public void ReportEvent(int id, string first, string second) { }
    [KnownOutside] public void ReportGameRunOrPause(int isPaused, int level) { }
}
