namespace Proj_rivo;

/// <summary>From which levels on adverts and the question for a rating come, a single record.</summary>
public sealed class SettingConfig : BaseConfig
{
    /// <summary>1 shows a break: after a victory, and after leaving a level.</summary>
    public int showInterst_finishLevel, showInterst_nofinishLevel;
    public int levelNo_showEvaluate, levelNo_showInterst, levelNo_showBanner;
    public int showInterst_restartLevel;

    public override object UniqueID => showInterst_finishLevel;
}
