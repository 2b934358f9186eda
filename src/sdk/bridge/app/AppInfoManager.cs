using static KVNSDK.SdkLog;

namespace KVNSDK;

/// <summary>Provides the SDK's information about the program, the device and the distribution channel, and the parameters that operators set online.</summary>
public sealed partial class AppInfoManager : Component
{
    static readonly AppInfoAndroid android = new();
    static AppInfoManager? instance;

    Action<string>? countryCallback;

    static ISDK Sdk => KVNSDKManager.GetSdkInUse(android);

    /// <summary>The only instance, or null until the SDK is initialised.</summary>
    public static AppInfoManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated() => instance = this;

    public string? GetKvnId()
    {
        CLog.SDKLog("获取设备ID：");
        return Sdk.GetKvnId();
    }

    public int GetATTrackStateStatic() => LogAndReturnAnswer("getATTrackStateStatic", Sdk.GetATTrackStateStatic());

    public void ShowAllowedUserATTrackStatic()
    {
        Sdk.ShowAllowedUserATTrackStatic();
        CLog.SDKLog("调用代理层showAllowedUserATTrackStatic:");
    }

    [FromNative]
    void OnlineIsoCountryCodeCallback(string data)
    {
        CLog.SDKLog("AppInfo:收到设备地区回调：" + data);
        var code = Util.GetValueAsText(Util.DataParse(data), "result");
        if (code.Length == 0)
        {
            CLog.SDKLog("AppInfo:通过在线参数获取的设备地区为null，调用本地的：");
            code = GetOsCountryCode() ?? "";
        }
        countryCallback?.Invoke(code);
    }

    // Calls that are forwarded to the SDK.

    public string? GetPackageName() => Sdk.GetPackageName();
    public string? GetVersionName() => Sdk.GetVersionName();
    public string? GetInstallVersion() => Sdk.GetInstallVersion();
    public bool IsInstallVersion() => Sdk.IsInstallVersion();
    public int GetAppChannelId() => Sdk.GetAppChannelId();
    public void SetAppChannelId(int channelId) => Sdk.SetAppChannelId(channelId);
    public bool IsFirstStartVer() => Sdk.IsFirstStartVer();
    public int GetSystemLanguage() => Sdk.GetSystemLanguage();
    public string? GetDeviceId() => Sdk.GetDeviceId();
    public bool IsWifi() => Sdk.IsWifi();
    public bool IsRootSystem() => Sdk.IsRootSystem();
    public string? GetOsCountryCode() => Sdk.GetOsCountryCode();
    public void ShowPreferences() => Sdk.ShowPreferences();
    public int GetDesignModeStatic() => Sdk.GetDesignModeStatic();
    public bool ShowMoreGameStatic() => Sdk.ShowMoreGameStatic();
    public string? GetOnlineConfigParams(string? param) => Sdk.GetOnlineConfigParams(param);
    public void SetGameId(int gameId) => Sdk.SetGameId(gameId);
    public int GetLocaleLanguageCode() => Sdk.GetLocaleLanguageCode();
    public void OpenPrivacyRecallActStatic() => Sdk.OpenPrivacyRecallActStatic();
    public bool ShowPrivacyRecallStatic() => Sdk.ShowPrivacyRecallStatic();
    public int GetLocaleCountryCode() => Sdk.GetLocaleCountryCode();
}
