namespace Proj_rivo;

/// <summary>The first levels with adverts and with the request for a rating. The table is a single record.</summary>
public sealed class SettingConfig : BaseConfig
{
    /// <summary>1 shows an advert after a victory, and after leaving a level.</summary>
    public int showInterst_finishLevel, showInterst_nofinishLevel;
    public int levelNo_showEvaluate, levelNo_showInterst, levelNo_showBanner;
    public int showInterst_restartLevel;

    public override object UniqueID => showInterst_finishLevel;
}
