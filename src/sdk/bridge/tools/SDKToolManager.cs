using static KVNSDK.SdkLog;

namespace KVNSDK;

/// <summary>Services of device and platform.</summary>
[KnownOutside]
public sealed partial class SDKToolManager : Component
{
    /// <summary>Milliseconds by which the servers' zone is ahead of the zero zone.</summary>
    public const long ServerTimeDifference = 28_800_000;
    const double PerformanceInterval = 120;

    static readonly SDKToolAndroid android = new();
    static SDKToolManager? instance;

    FpsCounter? fps;
    double nextPerformance;

    static ISDK Sdk => KVNSDKManager.Route(android);

    /// <summary>None until the SDK is up.</summary>
    public static SDKToolManager? Instance => instance is { IsAlive: true } ? instance : null;

    /// <summary>A build for testers; so is every one without an SDK.</summary>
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

    /// <summary>The menu of games is this program's own.</summary>
    public bool IsGameHomeEngine() => GetGameHomePageEngineStatic() == 1;

    /// <summary>The SDK hears that a game has started. Games know the call by several names.</summary>
    public void U3DGameStart_Override() => U3DGameStart();
    public void EngineGameStart() => U3DGameStart();
    public void EngineGameStart_Override() => U3DGameStart();

    /// <summary>Shakes for players who like it.</summary>
    public void VibrateStatic_Override(long milliseconds, int shakeLevel)
    {
        if (GlobalData.Vibration != 0) VibrateStatic(milliseconds, shakeLevel);
    }

    /// <summary>Milliseconds on the clock that games count by; 0 while it isn't known.</summary>
    public long GetServerTimeByServerTimeZone() => GetServerTimeByServerTimeZoneStatic() is not 0 and var time ? time - ServerTimeDifference : 0;

    public long GetServerTimeStaticZeroZone() => GetServerTimeStatic();

    public bool CanShowOppoGameCenterStatic() => LogAnswer("canShowOppoGameCenterStatic", Sdk.CanShowOppoGameCenterStatic());

    public void StartSettingStatic_M(string? pageTitle) =>
        StartSettingStatic(LangModule.IsChinaPhone && string.IsNullOrEmpty(pageTitle) ? "更多设置" : pageTitle);

    public void AppQuit() => App.Quit();

    /// <summary>Only mini-game platforms have such files.</summary>
    public void CleanAllFileCache()
    {
        CLog.DefaultLog("CleanAllFileCache清除缓存");
        KVNSDKManager.Instance.OtherPlatformSdk?.CleanAllFileCache();
    }
}
