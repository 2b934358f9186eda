namespace KVNSDK;

/// <summary>Services of device and platform.</summary>
public sealed partial class SDKToolManager : Component
{
    static SDKToolManager? instance;

    /// <summary>None until the SDK is up.</summary>
    public static SDKToolManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated() => instance = this;

    /// <summary>A build for testers.</summary>
    public bool IsDebugVer;

    public bool IsSupportLogStatic() => false;
    public void ShowToast(string message) { }
    /// <summary>The home page of the games is ours.</summary>
    public bool IsGameHomeEngine() => true;
    public void GoUnionGameHomeStatic() { }
    public void ShowUnionGameStatic(int gameType, string? gameName) { }
    public void EngineGameStart_Override() { }
    public int GetAppInfoPageVersion() => 0;
    public int GetDaysByFirstLaunch() => 0;
}
