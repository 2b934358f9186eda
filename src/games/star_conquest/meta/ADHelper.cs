namespace Proj_rivo;

public enum ADInterstType { EixtGame, LeveOver, LevelRestart }

/// <summary>Decides when adverts and the question for a rating appear, and sends the game's events to the analytics.</summary>
public sealed partial class ADHelper
{
    // Keys under which the save stores the level of the last interstitial of each kind.
    const string exitLevelKey = "ADInterstLvEixt", finishLevelKey = "ADInterstLv";
    const int BannerPlace = 1;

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
}
