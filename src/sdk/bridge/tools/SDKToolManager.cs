namespace KVNSDK;

/// <summary>Services of device and platform.</summary>
public sealed partial class SDKToolManager : Component
{
    /// <summary>Milliseconds between the time of the servers' zone and that of the zero zone.</summary>
    public const long ServerTimeDifference = 28_800_000;

    static readonly SDKToolAndroid android = new();
    static SDKToolManager? instance;

    static ISDK Sdk => KVNSDKManager.Route(android);

    /// <summary>None until the SDK is up.</summary>
    public static SDKToolManager? Instance => instance is { IsAlive: true } ? instance : null;

    /// <summary>A build for testers.</summary>
    public bool IsDebugVer;

    protected override void OnCreated()
    {
        instance = this;
        IsDebugVer = KVNSDKManager.IsIgnoreSDK || IsDebugVersion();
    }

    /// <summary>The menu of games is this program's own.</summary>
    public bool IsGameHomeEngine() => GetGameHomePageEngineStatic() == 1;

    /// <summary>The SDK hears that a game has started. Games know the call by two names.</summary>
    public void U3DGameStart_Override() => U3DGameStart();
    public void EngineGameStart_Override() => U3DGameStart();

    public void VibrateStatic_Override(long milliseconds, int shakeLevel)
    {
        if (GlobalData.Vibration != 0) VibrateStatic(milliseconds, shakeLevel);
    }

    /// <summary>Milliseconds on the clock that games count by; 0 while it isn't known.</summary>
    public long GetServerTimeByServerTimeZone() => GetServerTimeByServerTimeZoneStatic() is not 0 and var time ? time - ServerTimeDifference : 0;

    public long GetServerTimeStaticZeroZone() => GetServerTimeStatic();

    public bool CanShowOppoGameCenterStatic()
    {
        var can = Sdk.CanShowOppoGameCenterStatic();
        CLog.SDKLog($"调用代理层canShowOppoGameCenterStatic: 结果为:[{can}]");
        return can;
    }
}
