using KVNSDK.NewReport.JsonProperties;
using static Proj_rivo.Constant;

namespace Proj_rivo;

public enum ADInterstType { EixtGame, LeveOver, LevelRestart }

public enum ReportLevelEnum { Start, Running, Finish, Fail, Jump, Foreground, Background }

/// <summary>Decides when adverts and the question for a rating appear, and sends the game's events to the analytics.</summary>
public sealed class ADHelper
{
    // Keys under which the save stores the level of the last interstitial of each kind.
    const string exitLevelKey = "ADInterstLvEixt", finishLevelKey = "ADInterstLv";
    const int BannerPlace = 1, ProgressPause = 5;

    static ADHelper? instance;

    static ADHelper() => App.Exited += () => instance = null;

    public static ADHelper Instance => instance ??= new();

    /// <summary>Clears the instance, so that the next game starts without an open level.</summary>
    public static void ClearInstance() => instance = null;

    static SettingConfig Settings => GameModule.Config.settingConfig;

    public void ShowBanner(int level, bool isRunning)
    {
        if (AdsManager.Instance is not { } ads) return;
        if (isRunning && level != 0 && level >= Settings.levelNo_showBanner)
        {
            CLog.Log("ShowBanner  ");
            ads.ShowBanner(BannerPlace, true);
            return;
        }
        if (isRunning) CLog.Log("HideBanner  ");
        ads.HideBanner();
    }

    /// <summary>Shows an interstitial, but not twice in a row for the same kind and level. Returns true if one was requested.</summary>
    public bool ShowADInterst(int level, ADInterstType type)
    {
        var (isOn, key) = type switch
        {
            ADInterstType.LeveOver => (Settings.showInterst_finishLevel == 1, finishLevelKey),
            ADInterstType.EixtGame => (Settings.showInterst_nofinishLevel == 1, exitLevelKey),
            _ => (Settings.showInterst_restartLevel == 1, null),
        };
        if (!isOn || level < Settings.levelNo_showInterst) return false;
        if (key != null)
        {
            var last = level.ToString();
            if (GameModule.LocalData.GetLocalData(key) == last) return false;
            GameModule.LocalData.SetLocalData(key, last);
        }
        AdsManager.Instance?.ShowInterst(true);
        return true;
    }

    /// <summary>Whether the player is asked for a rating after this level, instead of an interstitial.</summary>
    public static bool IsRatingPromptLevel(int level) => level == Settings.levelNo_showEvaluate;

    /// <summary>Asks for a rating if this is the level for it. Returns true in that case.</summary>
    public bool ShowEvaluate(int level)
    {
        if (!IsRatingPromptLevel(level)) return false;
        CLog.Log($"ShowEvaluate   {level}");
        AppUserManager.Instance?.ShowEvaluate_M(null);
        return true;
    }

    // Reports about levels

    int nextProgressTime;
    /// <summary>Whether the start of a level was reported, but not its end.</summary>
    bool levelReportStarted;
    /// <summary>Whether the play time is reported for a level: from its start until the home page opens.</summary>
    bool isInLevelMode;

    public void ReportLevelState(ReportLevelEnum state, int level)
    {
        if (state != ReportLevelEnum.Start && !levelReportStarted) return;
        switch (state)
        {
            case ReportLevelEnum.Start:
                ReportManager.Instance?.StartGameModel(MineGameModel.LevelModel);
                ReportManager.Send<game_start>(r => r.mode_level = level, static (reports, r) => reports.NewReportGameStart(r));
                (isInLevelMode, levelReportStarted) = (true, true);
                break;
            case ReportLevelEnum.Running when GameModule.Time.GetNowTimeInt() is var now && now >= nextProgressTime:
                nextProgressTime = now + ProgressPause;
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
        if (isInLevelMode) ReportManager.Instance?.StartGameModel(MineGameModel.None);
        isInLevelMode = false;
    }

    // Reports about items, whose economy type is one of the texts in Constant.Global

    /// <summary>
    /// Reports to the analytics that the player got an item. <paramref name="level"/> is the level in which he got it; null means the current one.
    /// </summary>
    public void ReportToolGet(int itemId, int type, int number, int count, string economy, int? level = null) => ReportManager.Send<item_get>(r =>
        (r.item_id, r.item_type1, r.item_number, r.item_count, r.economy_type, r.mode_level) =
            (itemId, type, number, count, economy, level ?? LevelControl.I.CurLevel));

    public void ReportToolCost(int itemId, int type, int number, int count) => ReportManager.Send<item_cost>(r =>
        (r.item_id, r.item_type1, r.item_number, r.item_count, r.mode_level) = (itemId, type, number, count, LevelControl.I.CurLevel));

    public void ReportToolUse(int itemId, int type) => ReportManager.Send<item_use>(r => (r.item_id, r.item_type1) = (itemId, type));
    public void ReportUpgrade(string name, int level) => ReportManager.Send<develop_levelup>(r => (r.develop_type, r.develop_lv) = (name, level));

    // Reports about activities, including the lessons

    static string GetActivityName(int activity) => GameModule.Config.dicActivityInfo.GetValueOrDefault(activity)?.name ?? "";

    [KnownOutside] public void Report_activity_enter(int activity) => ReportManager.Send<activity_enter>(r => r.activity_name = GetActivityName(activity));
    [KnownOutside] public void Report_activity_unlock(int activity) => ReportManager.Send<activity_unlock>(r => r.activity_name = GetActivityName(activity));
    [KnownOutside] public void Report_activity_warmup(int activity) => ReportManager.Send<activity_warmup>(r => r.activity_name = GetActivityName(activity));
    [KnownOutside]
    public void Report_activity_complete(int activity) => ReportManager.Send<activity_complete>(r => r.activity_name = GetActivityName(activity));
    [KnownOutside] public void Report_activity_reward(int activity) => ReportManager.Send<activity_reward>(r => r.activity_name = GetActivityName(activity));

    public void ReportGuideState(GuideStageEnum stage, int isStart, int isFirstStep, int level)
    {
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
        if (isStart == 1)
            ReportManager.Send<activity_start>(r => (r.activity_name, r.activity_mode) = ("Guide", step.ToString()));
        else
            ReportManager.Send<activity_complete>(r => (r.activity_name, r.activity_mode) = ("Guide", step.ToString()));
    }

    [KnownOutside] public void ReportEnterMode(MineGameModel mode) => ReportManager.Instance?.StartGameModel(mode);
    [KnownOutside] public void ReportGameTime(int seconds) => ReportManager.Instance?.ReportGamePlayTime(seconds);
    [KnownOutside] public void ReportGameRevive() => ReportManager.Instance?.NewReportGameRevive(null);
    [KnownOutside] public void InitReport() { }
    [KnownOutside] public void ReportEvent(int id, string first, string second) { }
    public void ReportGameRunOrPause(int isPaused, int level) { }
}
