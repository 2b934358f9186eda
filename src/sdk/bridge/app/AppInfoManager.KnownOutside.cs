using static KVNSDK.SdkLog;

namespace KVNSDK;

// Members that only other games need.
public sealed partial class AppInfoManager
{
    static readonly string[] channels = ["oppo", "vivo", "xiaomi", "huawei", "google", "toutiao"];
    ChannelInfo? channelInfo;

    /// <summary>A random device ID that this program has generated and stored itself. It doesn't depend on the SDK.</summary>
    [KnownOutside] public string? Dev_ID => CashDataUtility.SDKGlobalCashData.dev_id;

    [KnownOutside] public string? GetAndroidId() => LogAndReturnAnswer("getAndroidId", Sdk.GetAndroidId());
    [KnownOutside] public string? GetIMEI() => LogAndReturnAnswer("getIMEI", Sdk.GetIMEI());
    [KnownOutside] public string? GetIMSI() => LogAndReturnAnswer("getIMSI", Sdk.GetIMSI());
    [KnownOutside] public string? GetIDFA() => LogAndReturnAnswer("getIDFA", Sdk.GetIDFA());

    [KnownOutside] public string? GetOnlineConfigParams_Override(string? paramKey) => GetOnlineConfigParams(paramKey);

    /// <summary>Returns the kind of store, counted from 1, and the number in the name of its channel. Both are 0 if the store is unknown.</summary>
    [KnownOutside] public (int Kind, int Number) GetAppChannel_Override()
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
    [KnownOutside] public void GetOnlineOsCountryCode_Override(Action<string> callback)
    {
        countryCallback = callback;
        GetOnlineOsCountryCode();
    }

    /// <summary>Returns information about the distribution channel. It is requested from the SDK until a valid reply arrives, and then cached.</summary>
    [KnownOutside] public ChannelInfo GetChannelInfoStatic_Override()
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

    [KnownOutside] public string? GetAppChannel() => Sdk.GetAppChannel();
    [KnownOutside] public int GetStartNum() => Sdk.GetStartNum();
    [KnownOutside] public long GetFirstInstallTime() => Sdk.GetFirstInstallTime();
    [KnownOutside] public int GetScreenWidth() => Sdk.GetScreenWidth();
    [KnownOutside] public int GetScreenHeight() => Sdk.GetScreenHeight();
    [KnownOutside] public string? GetUUID() => Sdk.GetUUID();
    [KnownOutside] public int GetPublishCountryCode() => Sdk.GetPublishCountryCode();
    [KnownOutside] public string? GetPhoneInfo() => Sdk.GetPhoneInfo();
    [KnownOutside] public string? GetLocalMacAddress() => Sdk.GetLocalMacAddress();
    [KnownOutside] public long GetAppBuildTime() => Sdk.GetAppBuildTime();
    [KnownOutside] public int GetSDAvailableSizeStatic() => Sdk.GetSDAvailableSizeStatic();
    [KnownOutside] public string? GetOnlineConfigParamsByAppVer(string? param) => Sdk.GetOnlineConfigParamsByAppVer(param);
    [KnownOutside] public int GetDeviceLocalStatic() => Sdk.GetDeviceLocalStatic();
    [KnownOutside] public void JumpToAppSetting() => Sdk.JumpToAppSetting();
    internal void GetOnlineOsCountryCode() => Sdk.GetOnlineOsCountryCode();
    [KnownOutside] public long GetAppLastLaunchTimeStatic() => Sdk.GetAppLastLaunchTimeStatic();
    [KnownOutside] public string? GetUmengAppKey() => Sdk.GetUmengAppKey();
    [KnownOutside] public string? GetAllOnlineConfigParamsStatic() => Sdk.GetAllOnlineConfigParamsStatic();
    [KnownOutside] public void JumpToPermissionSettingStatic() => Sdk.JumpToPermissionSettingStatic();
    internal string? GetChannelInfoStatic() => Sdk.GetChannelInfoStatic();
    [KnownOutside] public string? GetAllOnlineConfigJsonParamsStatic() => Sdk.GetAllOnlineConfigJsonParamsStatic();
}
