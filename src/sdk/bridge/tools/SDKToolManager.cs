using static KVNSDK.SdkLog;

namespace KVNSDK;

/// <summary>Gives access to services of the device and the platform, such as toasts, vibration and the clipboard.</summary>
public sealed partial class SDKToolManager : Component
{
    /// <summary>Milliseconds by which the servers' time zone is ahead of UTC.</summary>
    public const long ServerTimeDifference = 28_800_000;
    const double PerformanceInterval = 120;

    static readonly SDKToolAndroid android = new();
    static SDKToolManager? instance;

    FpsCounter? fps;
    double nextPerformance;

    static ISDK Sdk => KVNSDKManager.GetSdkInUse(android);

    /// <summary>The only instance, or null until the SDK is initialised.</summary>
    public static SDKToolManager? Instance => instance is { IsAlive: true } ? instance : null;

    /// <summary>Whether this is a test build. Builds without an SDK always are.</summary>
    public bool IsDebugVer { get; private set; }

    protected override void OnCreated()
    {
        instance = this;
        IsDebugVer = KVNSDKManager.IsIgnoreSDK || IsDebugVersion();
    }

    protected override void OnStart()
    {
        if (!AppSetting.IsVersionPackage && IsDebugVer) ShowToast("请注意，这个包是测试包！！！！");
        InitConfig();
        StartRoutine(LoadGameInfo());
        fps = new(updateInterval: 1);
    }

    protected override void OnFrame()
    {
        fps?.Update(Clock.Delta, Clock.UnscaledDelta);
        if (Clock.UnscaledTime <= nextPerformance) return;
        nextPerformance = Clock.UnscaledTime + PerformanceInterval;
        Log.Info($"gameInfo: FPS:{fps?.CurrentFps:F2} 游戏内存:{GC.GetTotalMemory(false)} /{Environment.WorkingSet}");
    }

    /// <summary>Whether this program shows the menu of games itself.</summary>
    public bool IsGameHomeEngine() => GetGameHomePageEngineStatic() == 1;

    /// <summary>Informs the SDK that a game has started. Games call this method by several names.</summary>
    [KnownOutside] public void U3DGameStart_Override() => U3DGameStart();
    [KnownOutside] public void EngineGameStart() => U3DGameStart();
    public void EngineGameStart_Override() => U3DGameStart();

    /// <summary>Vibrates, unless the player has disabled vibration.</summary>
    public void VibrateStatic_Override(long milliseconds, int shakeLevel)
    {
        if (GlobalData.Vibration != 0) VibrateStatic(milliseconds, shakeLevel);
    }

    /// <summary>Returns the server's time as a timestamp of <see cref="TimeHelper"/> in milliseconds, or 0 while it is unknown.</summary>
    public long GetServerTimeByServerTimeZone() => GetServerTimeByServerTimeZoneStatic() is not 0 and var time ? time - ServerTimeDifference : 0;

    [KnownOutside] public long GetServerTimeStaticZeroZone() => GetServerTimeStatic();

    public bool CanShowOppoGameCenterStatic() => LogAndReturnAnswer("canShowOppoGameCenterStatic", Sdk.CanShowOppoGameCenterStatic());

    [KnownOutside] public void StartSettingStatic_M(string? pageTitle) =>
        StartSettingStatic(LangModule.IsChinaPhone && string.IsNullOrEmpty(pageTitle) ? "更多设置" : pageTitle);

    [KnownOutside] public void AppQuit() => App.Quit();

    /// <summary>Deletes cached files, which only mini-game platforms have.</summary>
    [KnownOutside] public void CleanAllFileCache()
    {
        CLog.DefaultLog("CleanAllFileCache清除缓存");
        KVNSDKManager.Instance.OtherPlatformSdk?.CleanAllFileCache();
    }
}
