/*
 * Covers services of the device and the platform, such as vibration, links, sound effects, QR
 * codes, notifications, asset downloads and error reports, for platforms that lack them. Each
 * default returns at once with no effect; those with a result give false, 0 or null. Callers can
 * therefore use the bridge without asking which platform runs, but must accept these values as
 * ordinary answers. An override has to repeat the exact parameter list, since several names have
 * more than one form or a close relative.
 */
namespace KVNSDK;

// Services of device and platform.
public abstract partial class ISDK
{
    public virtual void VibrateStatic(long milliseconds, int shakeLevel) { }
    public virtual void ShowToast(string? msg) { }
    public virtual void ShowExitDialog() { }
    public virtual void OpenUrl(string? url) { }
    public virtual void CopyMsgToClipboard(string? msg) { }
    public virtual string? GetClipboardMsg() => null;
    public virtual void GotoAppStore(string? packageName) { }
    public virtual string? GetNetworkTypeStatic() => null;
    /// <summary>
    /// False by default, and GotoTermsServiceStatic and GotoPrivacyPolicyStatic open nothing, so
    /// the query agrees with the actions until a platform overrides one of them.
    /// </summary>
    public virtual bool IsShowPolicy() => false;
    public virtual void GotoTermsServiceStatic() { }
    public virtual void GotoPrivacyPolicyStatic() { }
    public virtual void OpenApp(int id) { }
    public virtual bool IsAppInstalled(int id) => false;
    public virtual bool IsShowRealNameRegistration() => false;
    public virtual bool IsShowContactInformation() => false;
    public virtual int GetDurationTimeStatic() => 0;
    public virtual bool OnlineResStatic() => false;
    public virtual void U3DGameStart() { }
    public virtual void PreloadEffect(string? path) { }
    public virtual int PlayEffect(string? path, bool isLoop) => 0;
    /// <summary>
    /// Doesn't pass the call on to the shorter overload. A platform that overrides just that one
    /// stays silent for calls with pitch, pan and gain.
    /// </summary>
    public virtual int PlayEffect(string? path, bool isLoop, float pitch, float pan, float gain) => 0;
    public virtual void PauseEffect(int soundId) { }
    public virtual void ResumeEffect(int soundId) { }
    public virtual void StopEffect(int soundId) { }
    public virtual float GetEffectsVolume() => 0;
    /// <summary>
    /// Accepts any number, without limiting it to a range, and forgets it: after
    /// SetEffectsVolume(0.5f), GetEffectsVolume still returns 0.
    /// </summary>
    public virtual void SetEffectsVolume(float volume) { }
    public virtual void UnloadEffect(string? path) { }
    public virtual void PauseAllEffects() { }
    public virtual void ResumeAllEffects() { }
    public virtual void StopAllEffects() { }
    public virtual void SetAudioFocus(bool isAudioFocus) { }
    public virtual void End() { }
    public virtual int GetDaysByFirstLaunch() => 0;
    /// <summary>
    /// False makes callers treat the program as a release unless a platform says otherwise.
    /// </summary>
    public virtual bool IsDebugVersion() => false;
    public virtual int GetGameBanHaoType() => 0;
    public virtual void ShowGameBanHao() { }
    public virtual string? CreateQRcodeSyncStatic(string? content, int widthPix, int heightPix, int padding) => null;
    /// <summary>
    /// Counterpart of CreateQRcodeSyncStatic with no return value, so an override must announce its
    /// result some other way. The default announces none.
    /// </summary>
    public virtual void CreateQRcodeAsyncStatic(string? content, int widthPix, int heightPix, int padding) { }
    public virtual string? CheckSensitiveWord(string? content) => null;
    public virtual void ShowUnionGameStatic(int gameType, string? gameName) { }
    public virtual void GoUnionGameHomeStatic() { }
    public virtual int GetGameHomePageEngineStatic() => 0;
    public virtual int IsAllowedUserNotificationStatic() => 0;
    public virtual void ShowAllowedUserNotificationStatic() { }
    public virtual void CancelUserNotificationInfoStatic() { }
    public virtual void CreateUserNotificationInfoStatic(string? title, string? content, string? dateStr, int type) { }
    public virtual void CreateBadgeNumberNotificationInfoStatic(string? dateStr) { }
    public virtual string? GetPreviousVersion() => null;
    /// <summary>
    /// A number, while GetNetworkTypeStatic gives text; the two defaults, 0 and null, are
    /// independent and an override of one leaves the other as it is.
    /// </summary>
    public virtual int GetNetworkingStateStatic() => 0;
    public virtual string? GetShiLingTiShiStatic() => null;
    public virtual void SetAppDebugStatic(int debug) { }
    public virtual int GetAppDebugStatic(int debugLevel) => 0;
    public virtual bool CanShowOppoGameCenterStatic() => false;
    public virtual void OpenOppoGameCenterStatic() { }
    public virtual int GetKeyboardHeightStatic() => 0;
    public virtual int GetPhotoCameraAuthorizationStateStatic(int ptype) => 0;
    public virtual void ShowPhotoCameraAuthorizationStatic(int ptype) { }
    /// <summary>
    /// Separate from GetServerTimeStatic: neither default calls the other, so each needs its own
    /// override.
    /// </summary>
    public virtual long GetServerTimeByServerTimeZoneStatic() => 0;
    public virtual int GetAppInfoPageVersion() => 0;
    public virtual void DownloadGoogleAsset(string? moduleName) { }
    /// <summary>
    /// Null also after DownloadGoogleAsset, whose default fetches nothing. Check it before opening
    /// a file, because .NET's file methods throw ArgumentNullException for a null path.
    /// </summary>
    public virtual string? GetGoogleAssetPath(string? moduleName) => null;
    public virtual void GameShowDelayNotify(string? jsonStr) { }
    public virtual void GameClearLocalNotify(string? notifyId) { }
    public virtual bool GameGetNotificationOpenState() => false;
    public virtual string? GetGlobeIntent() => null;
    public virtual bool IsPocoTestStatic() => false;
    public virtual void SetUserProperty(string? jsonString, bool isSaveToLocal) { }
    public virtual void CheckSensitiveWordByUrlStatic(string? value) { }
    /// <summary>
    /// Null joins to a string as empty text, so adding "/a.png" yields "/a.png", a path without a
    /// host. Test for null before building an address.
    /// </summary>
    public virtual string? GetGameCDNDomainStatic(string? key) => null;
    public virtual string? GetGameBizDomainStatic(string? gamename, string? businessName) => null;
    public virtual string? GetGameBizIpStatic(string? gamename, string? businessName) => null;
    public virtual bool CheckCanOpenAppStatic(string? packageName, string? appleUrl) => false;
    public virtual bool OpenJumpAppActionStatic(string? packageName, string? appleUrl) => false;
    public virtual void CheckTestModeStatic() { }
    public virtual string? GetOpenAppUserInfoStatic() => null;
    public virtual bool IsSupportLogStatic() => false;
    public virtual void SetForbiddenBackPressStatic(bool forbidden) { }
    /// <summary>
    /// Opens no dialog and reports no choice by default, so a caller shouldn't lock its screen
    /// until a file arrives.
    /// </summary>
    public virtual void FileSelectorStatic(string? fileFormat) { }
    public virtual long GetServerTimeStatic() => 0;
    public virtual bool IsCurrentVersionOnlineParam() => false;
    public virtual void StartSettingStatic(string? pageTitle) { }
    public virtual bool IsShowMoreSettingStatic() => false;
    public virtual void SetGlobeIntent(string? value) { }
    public virtual void CheckThirdSensitiveInfoStatic(int etype, string? checkInfo, string? scenestr) { }
    public virtual long GetGoogleAssetTotalSize(string? moduleName) => 0;
    public virtual long GetGoogleAssetDownloadSize(string? moduleName) => 0;
    public virtual int GameGetDevicePerformanceScore() => 0;
    public virtual string? GameGetDevicePerformanceJson() => null;
    public virtual string? GetGameNetGroup() => null;
    public virtual void ReportException(int etype, string? ename, string? message, string? stackTrace, bool quitProgram) { }
    public virtual void CleanAllFileCache() { }
}
