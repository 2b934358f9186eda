using System.Globalization;

namespace GameFramework;

// What all games share: their settings, the pause, and what happens when the player opens the home window.
public static partial class GameFrameEntry
{
    const float DefaultDpi = 96;

    public static int HomeEnterCount { get; private set; }

    /// <summary>Counts that the player has opened a game's home window, and shows requests for permissions and updates that are due.</summary>
    public static void EnterHomeUI()
    {
        HomeEnterCount++;
        PermissionMgr.TriggerRequestPermission(HomeEnterCount, (float)Clock.Time);
        AppUserManager.Instance?.ShowUpdateDalogStatic();
    }

    public static void PauseGame(bool pause, bool withTimeScale)
    {
        if (withTimeScale) Clock.TimeScale = pause ? 0 : 1;
        var host = GameFrameWorkMono.GetInstance();
        if (host.IsInited) host.SetPause(pause, PauseSource.ActiveTriggerPause);
    }

    [KnownOutside] public static bool IsPauseGame() => GameFrameWorkMono.GetInstance().CurrentPauseState == PauseState.Pause;

    /// <summary>Applies the settings that all games share. Must be called once at the start of each game.</summary>
    public static void CommonSettings()
    {
        KVNSDKManager.InitSDK();
        Utility.Converter.ScreenDpi = App.Dpi > 0 ? App.Dpi : DefaultDpi;
        App.TargetFrameRate = AppSetting.GameFrameRate;
        Screen.KeepAwake();
        SetEnglishCulture();
        if (AdsManager.Instance is { } ads) ads.GameName = $"{AppSetting.MineGameName},{AppSetting.mineGameModelName}";
        ConfigureLog();
        ResourceCollection.Load()?.CheckDomainGroup();
    }

    static void ConfigureLog()
    {
        var show = !GlobalData.IsReleaseVersion || SDKToolManager.Instance is { } tools && tools.IsSupportLogStatic();
        CLog.SetIsShowLog(show);
        if (!show || !GlobalData.IsReleaseVersion) return;
        SDKToolManager.Instance?.ShowToast("警告：正式包开启了日志");
        ReportManager.Instance?.ReportGMLogOpen();
    }

    /// <summary>Sets the culture "en-US" for all threads, so that numbers are written and read in the same format on every computer.</summary>
    internal static void SetEnglishCulture() =>
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo("en-US");
}
