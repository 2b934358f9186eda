namespace Proj_rivo;

public enum ADInterstType { EixtGame, LeveOver, LevelRestart }

public enum ReportLevelEnum { Start, Running, Finish, Fail, Jump, Foreground, Background }

/// <summary>When breaks, the banner and the question for a rating come, and what the reports hear of the game.</summary>
public sealed class ADHelper
{
    static ADHelper? instance;

    static ADHelper() => Game.Ended += () => instance = null;

    public static ADHelper Instance => instance ??= new();

    public void ShowBanner(int level, bool isRunning) { }
    public bool ShowADInterst(int level, ADInterstType type) => false;
    public bool ShowEvaluate(int level) => false;
    public void ReportLevelState(ReportLevelEnum state, int level) { }
    public void ReportToolGet(int itemId, int type, int number, int count, string economy) { }
    public void ReportToolCost(int itemId, int type, int number, int count) { }
    public void ReportToolUse(int itemId, int type) { }
    public void ReportUpgrade(string name, int level) { }
    public void Report_activity_enter(int activity) { }
    public void Report_activity_unlock(int activity) { }
    public void Report_activity_warmup(int activity) { }
    public void Report_activity_complete(int activity) { }
    public void Report_activity_reward(int activity) { }
    public void ReportGuideState(Constant.GuideStageEnum stage, int isStart, int isFirstStep, int level) { }
    public void ReportEnterMode(MineGameModel mode) { }
    public void ReportGameTime(int seconds) { }
    public void ReportGameRevive() { }
    public void InitReport() { }
    public void ReportEvent(int id, string first, string second) { }
    public void ReportGameRunOrPause(int isPaused, int level) { }
}
