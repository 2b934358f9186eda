using static KVNSDK.SdkLog;

namespace KVNSDK;

/// <summary>Provides the SDK's information about the program, the device and the distribution channel, and the parameters that operators set online.</summary>
[KnownOutside]
public sealed class AppInfoManager : Component
{
    static readonly string[] channels = ["oppo", "vivo", "xiaomi", "huawei", "google", "toutiao"];
    static readonly AppInfoAndroid android = new();
    static AppInfoManager? instance;

    Action<string>? countryCallback;
    ChannelInfo? channelInfo;

    static ISDK Sdk => KVNSDKManager.GetSdkInUse(android);

    /// <summary>The only instance, or null until the SDK is initialised.</summary>
    public static AppInfoManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated() => instance = this;

    /// <summary>A random device ID that this program has generated and stored itself. It doesn't depend on the SDK.</summary>
    public string? Dev_ID => CashDataUtility.SDKGlobalCashData.dev_id;

    public string? GetKvnId()
    {
        CLog.SDKLog("获取设备ID：");
        return Sdk.GetKvnId();
    }

    public string? GetAndroidId() => LogAndReturnAnswer("getAndroidId", Sdk.GetAndroidId());
    public string? GetIMEI() => LogAndReturnAnswer("getIMEI", Sdk.GetIMEI());
    public string? GetIMSI() => LogAndReturnAnswer("getIMSI", Sdk.GetIMSI());
    public string? GetIDFA() => LogAndReturnAnswer("getIDFA", Sdk.GetIDFA());
    public int GetATTrackStateStatic() => LogAndReturnAnswer("getATTrackStateStatic", Sdk.GetATTrackStateStatic());

    public void ShowAllowedUserATTrackStatic()
    {
        Sdk.ShowAllowedUserATTrackStatic();
        CLog.SDKLog("调用代理层showAllowedUserATTrackStatic:");
    }

    public string? GetOnlineConfigParams_Override(string? paramKey) => GetOnlineConfigParams(paramKey);

    /// <summary>Returns the kind of store, counted from 1, and the number in the name of its channel. Both are 0 if the store is unknown.</summary>
    public (int Kind, int Number) GetAppChannel_Override()
    {
        var name = GetAppChannel();
        if (string.IsNullOrEmpty(name))
        {
            CLog.SDKLog("AppInfo:APPChannel为空");
            return (0, 0);
        }
        var kind = Array.FindIndex(channels, key => name.Contains(key, StringComparison.Ordinal));
        return kind < 0 ? (0, 0) : (kind + 1, Util.GetInt(name.Replace(channels[kind], "")));
    }

    /// <summary>Requests the country code. The callback receives it later. A second request replaces the callback of the first.</summary>
    public void GetOnlineOsCountryCode_Override(Action<string> callback)
    {
        countryCallback = callback;
        GetOnlineOsCountryCode();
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

    /// <summary>Returns information about the distribution channel. It is requested from the SDK until a valid reply arrives, and then cached.</summary>
    public ChannelInfo GetChannelInfoStatic_Override()
    {
        if (channelInfo != null) return channelInfo;
        var values = Util.DataParse(GetChannelInfoStatic());
        var info = new ChannelInfo
        {
            chnlAzb = Util.GetValueAsText(values, "chnlAzb"), chnlAb = Util.GetValueAsText(values, "chnlAb"),
            chnlFlag = Util.GetValueAsText(values, "chnlFlag"), chnlCountry = Util.GetValueAsText(values, "chnlCountry"),
        };
        if (values != null) channelInfo = info;
        return info;
    }

    // Calls that are forwarded to the SDK.

    public string? GetPackageName() => Sdk.GetPackageName();
    public string? GetVersionName() => Sdk.GetVersionName();
    public string? GetInstallVersion() => Sdk.GetInstallVersion();
    public bool IsInstallVersion() => Sdk.IsInstallVersion();
    public string? GetAppChannel() => Sdk.GetAppChannel();
    public int GetAppChannelId() => Sdk.GetAppChannelId();
    public void SetAppChannelId(int channelId) => Sdk.SetAppChannelId(channelId);
    public bool IsFirstStartVer() => Sdk.IsFirstStartVer();
    public int GetStartNum() => Sdk.GetStartNum();
    public long GetFirstInstallTime() => Sdk.GetFirstInstallTime();
    public int GetScreenWidth() => Sdk.GetScreenWidth();
    public int GetScreenHeight() => Sdk.GetScreenHeight();
    public int GetSystemLanguage() => Sdk.GetSystemLanguage();
    public string? GetDeviceId() => Sdk.GetDeviceId();
    public string? GetUUID() => Sdk.GetUUID();
    public bool IsWifi() => Sdk.IsWifi();
    public bool IsRootSystem() => Sdk.IsRootSystem();
    public string? GetOsCountryCode() => Sdk.GetOsCountryCode();
    public int GetPublishCountryCode() => Sdk.GetPublishCountryCode();
    public string? GetPhoneInfo() => Sdk.GetPhoneInfo();
    public string? GetLocalMacAddress() => Sdk.GetLocalMacAddress();
    public long GetAppBuildTime() => Sdk.GetAppBuildTime();
    public void ShowPreferences() => Sdk.ShowPreferences();
    public int GetSDAvailableSizeStatic() => Sdk.GetSDAvailableSizeStatic();
    public int GetDesignModeStatic() => Sdk.GetDesignModeStatic();
    public bool ShowMoreGameStatic() => Sdk.ShowMoreGameStatic();
    public string? GetOnlineConfigParams(string? param) => Sdk.GetOnlineConfigParams(param);
    public string? GetOnlineConfigParamsByAppVer(string? param) => Sdk.GetOnlineConfigParamsByAppVer(param);
    public void SetGameId(int gameId) => Sdk.SetGameId(gameId);
    public int GetDeviceLocalStatic() => Sdk.GetDeviceLocalStatic();
    public void JumpToAppSetting() => Sdk.JumpToAppSetting();
    internal void GetOnlineOsCountryCode() => Sdk.GetOnlineOsCountryCode();
    public int GetLocaleLanguageCode() => Sdk.GetLocaleLanguageCode();
    public long GetAppLastLaunchTimeStatic() => Sdk.GetAppLastLaunchTimeStatic();
    public string? GetUmengAppKey() => Sdk.GetUmengAppKey();
    public string? GetAllOnlineConfigParamsStatic() => Sdk.GetAllOnlineConfigParamsStatic();
    public void OpenPrivacyRecallActStatic() => Sdk.OpenPrivacyRecallActStatic();
    public void JumpToPermissionSettingStatic() => Sdk.JumpToPermissionSettingStatic();
    public bool ShowPrivacyRecallStatic() => Sdk.ShowPrivacyRecallStatic();
    public int GetLocaleCountryCode() => Sdk.GetLocaleCountryCode();
    internal string? GetChannelInfoStatic() => Sdk.GetChannelInfoStatic();
    public string? GetAllOnlineConfigJsonParamsStatic() => Sdk.GetAllOnlineConfigJsonParamsStatic();
}
