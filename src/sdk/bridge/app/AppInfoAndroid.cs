using static KVNSDK.AndroidClass;

namespace KVNSDK;

/// <summary>
/// Forwards questions about the program, the device and the distribution channel to the phone's SDK, or to <see cref="DesktopSDK"/> on the desktop.
/// </summary>
public sealed class AppInfoAndroid() : AndroidBridge(LogTAG.SDK)
{
    public override string? GetPackageName() => Call<string>(GameActHelper, "getPackageName");
    public override string? GetVersionName() => Call<string>(GameActHelper, "getVersionName");
    public override string? GetInstallVersion() => Call<string>(GameActHelper, "getInstallVersion");
    public override bool IsInstallVersion() => Call<bool>(GameActHelper, "isInstallVersion");
    public override string? GetAppChannel() => Call<string>(GameActHelper, "getAppChannel");
    public override int GetAppChannelId() => Call<int>(GameActHelper, "getAppChannelId");
    public override void SetAppChannelId(int channelId) => Call(GameActHelper, "setAppChannelId", ("channelId", channelId));
    public override bool IsFirstStartVer() => Call<bool>(GameActHelper, "isFirstStartVer");
    public override int GetStartNum() => Call<int>(GameActHelper, "getStartNum");
    public override long GetFirstInstallTime() => Call<long>(GameActHelper, "getFirstInstallTime");
    public override int GetScreenWidth() => Call<int>(GameActHelper, "getScreenWidth");
    public override int GetScreenHeight() => Call<int>(GameActHelper, "getScreenHeight");
    public override int GetSystemLanguage() => Call<int>(GameActHelper, "getSystemLanguage");
    public override string? GetDeviceId() => Call<string>(GameActHelper, "getDeviceId");
    public override string? GetUUID() => Call<string>(GameActHelper, "getUUID");
    public override bool IsWifi() => Call<bool>(GameActHelper, "isWifi");
    public override bool IsRootSystem() => Call<bool>(GameActHelper, "isRootSystem");
    public override string? GetOsCountryCode() => Call<string>(GameActHelper, "getOsCountryCode");
    public override int GetPublishCountryCode() => Call<int>(GameActHelper, "getPublishCountryCode");
    public override string? GetPhoneInfo() => Call<string>(GameActHelper, "getPhoneInfo");
    public override string? GetLocalMacAddress() => Call<string>(GameActHelper, "getLocalMacAddress");
    public override string? GetAndroidId() => Call<string>(GameActHelper, "getAndroidId");
    public override string? GetIMEI() => Call<string>(GameActHelper, "getIMEI");
    public override string? GetIMSI() => Call<string>(GameActHelper, "getIMSI");
    public override long GetAppBuildTime() => Call<long>(GameActHelper, "getAppBuildTime");
    public override void ShowPreferences() => Call(GameActHelper, "showPreferences");
    public override int GetSDAvailableSizeStatic() => Call<int>(GameActHelper, "getSDAvailableSizeStatic");
    public override int GetDesignModeStatic() => Call<int>(GameActHelper, "getDesignModeStatic");
    public override bool ShowMoreGameStatic() => Call<bool>(GameActHelper, "showMoreGameStatic");
    public override string? GetOnlineConfigParams(string? param) => Call<string>(BaseActivityHelper, "getOnlineConfigParams", ("param", param));
    public override string? GetOnlineConfigParamsByAppVer(string? param) => Call<string>(BaseActivityHelper, "getOnlineConfigParamsByAppVer", ("param", param));
    public override void SetGameId(int gameId) => Call(GameActHelper, "setGameId", ("gameId", gameId));
    public override int GetDeviceLocalStatic() => Call<int>(GameActHelper, "getDeviceLocalStatic");
    public override void JumpToAppSetting() => Call(GameActHelper, "jumpToAppSetting");
    public override void GetOnlineOsCountryCode() => Call(GameActHelper, "getOnlineOsCountryCode");
    public override int GetLocaleLanguageCode() => Call<int>(GameActHelper, "getLocaleLanguageCode");
    public override long GetAppLastLaunchTimeStatic() => Call<long>(GameActHelper, "getAppLastLaunchTimeStatic");
    public override string? GetUmengAppKey() => Call<string>(UserAppHelper, "getUmengAppKey");
    public override string? GetAllOnlineConfigParamsStatic() => Call<string>(GameActHelper, "getAllOnlineConfigParamsStatic");
    public override void OpenPrivacyRecallActStatic() => Call(GameActHelper, "openPrivacyRecallActStatic");
    public override void JumpToPermissionSettingStatic() => Call(GameActHelper, "jumpToPermissionSettingStatic");
    public override bool ShowPrivacyRecallStatic() => Call<bool>(GameActHelper, "showPrivacyRecallStatic");
    public override int GetLocaleCountryCode() => Call<int>(GameActHelper, "getLocaleCountryCode");
    public override string? GetChannelInfoStatic() => Call<string>(GameActHelper, "getChannelInfoStatic");
    public override string? GetAllOnlineConfigJsonParamsStatic() => Call<string>(GameActHelper, "getAllOnlineConfigJsonParamsStatic");

    /// <summary>Returns the analytics key, because phones have no other ID of this kind.</summary>
    public override string? GetKvnId() => GetUmengAppKey();
}
