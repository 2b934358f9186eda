namespace KVNSDK;

// Asked of the SDK each time.
public sealed partial class AppInfoManager
{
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
