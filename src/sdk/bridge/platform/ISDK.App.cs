/*
 * Gives neutral answers about the program, the device and the channel for platforms that can't
 * supply them. Text comes back as null, numbers as 0 and conditions as false, while the actions do
 * nothing. The members are virtual rather than abstract, so a platform class that leaves one out
 * still compiles, and its callers receive these answers without an error.
 */
namespace KVNSDK;

// Program, device and channel.
public abstract partial class ISDK
{
    public virtual string? GetPackageName() => null;
    public virtual string? GetVersionName() => null;
    public virtual string? GetInstallVersion() => null;
    public virtual bool IsInstallVersion() => false;
    public virtual string? GetAppChannel() => null;
    public virtual int GetAppChannelId() => 0;
    /// <summary>
    /// Keeps nothing: after SetAppChannelId(5), GetAppChannelId still returns 0 unless a platform
    /// overrides both.
    /// </summary>
    public virtual void SetAppChannelId(int channelId) { }
    public virtual bool IsFirstStartVer() => false;
    public virtual int GetStartNum() => 0;
    /// <summary>
    /// With 0 as the answer, subtracting it from a clock reading gives the whole reading instead of
    /// an age.
    /// </summary>
    public virtual long GetFirstInstallTime() => 0;
    public virtual int GetScreenWidth() => 0;
    public virtual int GetScreenHeight() => 0;
    public virtual int GetSystemLanguage() => 0;
    public virtual string? GetDeviceId() => null;
    public virtual string? GetUUID() => null;
    public virtual bool IsWifi() => false;
    public virtual bool IsRootSystem() => false;
    public virtual string? GetOsCountryCode() => null;
    public virtual int GetPublishCountryCode() => 0;
    public virtual string? GetPhoneInfo() => null;
    public virtual string? GetLocalMacAddress() => null;
    public virtual string? GetIDFA() => null;
    public virtual string? GetAndroidId() => null;
    public virtual string? GetIMEI() => null;
    public virtual string? GetIMSI() => null;
    public virtual long GetAppBuildTime() => 0;
    public virtual void ShowPreferences() { }
    public virtual int GetSDAvailableSizeStatic() => 0;
    public virtual int GetDesignModeStatic() => 0;
    public virtual bool ShowMoreGameStatic() => false;
    /// <summary>
    /// Returns null whatever the name, so the caller has to bring its own fallback value.
    /// </summary>
    public virtual string? GetOnlineConfigParams(string? param) => null;
    public virtual string? GetOnlineConfigParamsByAppVer(string? param) => null;
    public virtual void SetGameId(int gameId) { }
    public virtual int GetATTrackStateStatic() => 0;
    public virtual void ShowAllowedUserATTrackStatic() { }
    public virtual int GetDeviceLocalStatic() => 0;
    public virtual void JumpToAppSetting() { }
    /// <summary>
    /// Returns nothing, unlike GetOsCountryCode, so an override has to deliver its answer by
    /// another route. The default delivers none.
    /// </summary>
    public virtual void GetOnlineOsCountryCode() { }
    public virtual int GetLocaleLanguageCode() => 0;
    public virtual long GetAppLastLaunchTimeStatic() => 0;
    public virtual string? GetUmengAppKey() => null;
    public virtual string? GetAllOnlineConfigParamsStatic() => null;
    public virtual void OpenPrivacyRecallActStatic() { }
    public virtual void JumpToPermissionSettingStatic() { }
    public virtual bool ShowPrivacyRecallStatic() => false;
    public virtual int GetLocaleCountryCode() => 0;
    public virtual string? GetChannelInfoStatic() => null;
    public virtual string? GetAllOnlineConfigJsonParamsStatic() => null;
    public virtual string? GetKvnId() => null;
}
