/*
 * Holds the fallback behaviour of bridge operations meant for callers outside this program, from
 * adverts and device data to sound, notifications, sharing and login. A platform class overrides
 * what it can do; whatever it leaves out does nothing or returns false, 0 or null.
 * WebGlGetStringSync is the exception, as it hands back the caller's own default. No default calls
 * another or keeps state, so paired operations such as a setter and its getter work together just
 * when a platform overrides both.
 */
namespace KVNSDK;

// Members that only other games need.
public abstract partial class ISDK
{
    [KnownOutside] public virtual void ShowBannerStatic(int pos) { }
    [KnownOutside] public virtual void SetAdsVisibleStatic(int index, bool visible) { }
    /// <summary>
    /// False also means "not supported here", so a caller can't tell a closed feature from a
    /// platform without an override.
    /// </summary>
    [KnownOutside] public virtual bool IsOpenRemoveAds() => false;
    [KnownOutside] public virtual void SetRestoreAdsStatic() { }
    [KnownOutside] public virtual int GetVideoStatus() => 0;
    [KnownOutside] public virtual float GetBannerSizeScale(int pos) => 0;
    [KnownOutside] public virtual bool DelayShowBigAdsStatic() => false;
    [KnownOutside] public virtual void RequestGameOverBigAdsStatic() { }
    /// <summary>
    /// False reports that nothing was shown. A game that waits for an advert to close before it
    /// goes on should wait just when this returns true.
    /// </summary>
    [KnownOutside] public virtual bool ShowInterstitialResult(string? game, string? interName, string? mtype) => false;
    [KnownOutside] public virtual bool IsInterstitialReadyStatic(string? game, string? mtype) => false;
    [KnownOutside] public virtual void RequestVideoStatic(int flag) { }
    [KnownOutside] public virtual bool IsCustomVideoReadyStatic(int flag) => false;
    [KnownOutside] public virtual void SetRemoveVideoAdsStatic() { }
    /// <summary>
    /// Stays 0 after both SetRemoveVideoAdsStatic and SetRestoreVideoAdsStatic, as neither default
    /// records anything.
    /// </summary>
    [KnownOutside] public virtual int GetRemoveVideoAdsState() => 0;
    [KnownOutside] public virtual void SetRestoreVideoAdsStatic() { }
    [KnownOutside] public virtual void OnEventHomeApp() { }
    [KnownOutside] public virtual void OnNewEvent(string? eventId) { }
    [KnownOutside] public virtual void OnNewEventOnlyOnce(string? eventId) { }
    [KnownOutside] public virtual string? GetAppChannel() => null;
    [KnownOutside] public virtual int GetStartNum() => 0;
    [KnownOutside] public virtual long GetFirstInstallTime() => 0;
    /// <summary>
    /// Width and height are both 0 by default. An aspect ratio computed from them in integers
    /// throws DivideByZeroException, and in floating point it becomes NaN, so check for 0 first.
    /// </summary>
    [KnownOutside] public virtual int GetScreenWidth() => 0;
    [KnownOutside] public virtual int GetScreenHeight() => 0;
    [KnownOutside] public virtual string? GetUUID() => null;
    [KnownOutside] public virtual int GetPublishCountryCode() => 0;
    [KnownOutside] public virtual string? GetPhoneInfo() => null;
    [KnownOutside] public virtual string? GetLocalMacAddress() => null;
    [KnownOutside] public virtual string? GetIDFA() => null;
    [KnownOutside] public virtual string? GetAndroidId() => null;
    [KnownOutside] public virtual string? GetIMEI() => null;
    [KnownOutside] public virtual string? GetIMSI() => null;
    [KnownOutside] public virtual long GetAppBuildTime() => 0;
    [KnownOutside] public virtual int GetSDAvailableSizeStatic() => 0;
    /// <summary>
    /// An unknown parameter and a platform without support look the same: both can arrive as null.
    /// </summary>
    [KnownOutside] public virtual string? GetOnlineConfigParamsByAppVer(string? param) => null;
    [KnownOutside] public virtual int GetDeviceLocalStatic() => 0;
    [KnownOutside] public virtual void JumpToAppSetting() { }
    [KnownOutside] public virtual void GetOnlineOsCountryCode() { }
    [KnownOutside] public virtual long GetAppLastLaunchTimeStatic() => 0;
    [KnownOutside] public virtual string? GetAllOnlineConfigParamsStatic() => null;
    [KnownOutside] public virtual void JumpToPermissionSettingStatic() { }
    [KnownOutside] public virtual string? GetChannelInfoStatic() => null;
    [KnownOutside] public virtual string? GetAllOnlineConfigJsonParamsStatic() => null;

    [KnownOutside] public virtual void Copy2SystemDCIM(string? copyFile) { }
    /// <summary>
    /// Drops the value. An override has to store it where its WebGlGetStringSync looks, or the pair
    /// loses data.
    /// </summary>
    [KnownOutside] public virtual void WebGlSetStringSync(string? key, string? value) { }
    /// <summary>
    /// Acts as if the key were absent. After WebGlSetStringSync("level", "7"), a call with "level"
    /// and "1" returns "1" here, and a null default comes back as null.
    /// </summary>
    [KnownOutside] public virtual string? WebGlGetStringSync(string? key, string? defaultValue) => defaultValue;
    /// <summary>
    /// Returns to the caller and leaves the program running, so code after the call is still
    /// reached.
    /// </summary>
    [KnownOutside] public virtual void AppQuit() { }

    [KnownOutside] public virtual void OpenUrl(string? url) { }
    [KnownOutside] public virtual void CopyMsgToClipboard(string? msg) { }
    /// <summary>
    /// Null even straight after CopyMsgToClipboard, because that default copies nothing.
    /// </summary>
    [KnownOutside] public virtual string? GetClipboardMsg() => null;
    [KnownOutside] public virtual void GotoAppStore(string? packageName) { }
    [KnownOutside] public virtual string? GetNetworkTypeStatic() => null;
    [KnownOutside] public virtual void OpenApp(int id) { }
    [KnownOutside] public virtual bool IsAppInstalled(int id) => false;
    [KnownOutside] public virtual bool OnlineResStatic() => false;
    /// <summary>
    /// Plays nothing and returns 0. Passing that 0 on to PauseEffect or ResumeEffect is harmless
    /// with the defaults, which ignore the number.
    /// </summary>
    [KnownOutside] public virtual int PlayEffect(string? path, bool isLoop) => 0;
    [KnownOutside] public virtual void PauseEffect(int soundId) { }
    [KnownOutside] public virtual void ResumeEffect(int soundId) { }
    [KnownOutside] public virtual float GetEffectsVolume() => 0;
    [KnownOutside] public virtual void UnloadEffect(string? path) { }
    [KnownOutside] public virtual void PauseAllEffects() { }
    [KnownOutside] public virtual void ResumeAllEffects() { }
    [KnownOutside] public virtual void StopAllEffects() { }
    [KnownOutside] public virtual void SetAudioFocus(bool isAudioFocus) { }
    [KnownOutside] public virtual string? CreateQRcodeSyncStatic(string? content, int widthPix, int heightPix, int padding) => null;
    /// <summary>
    /// Returns null and not the checked text, so a caller that displays the result must fall back
    /// on its own copy of `content`.
    /// </summary>
    [KnownOutside] public virtual string? CheckSensitiveWord(string? content) => null;
    [KnownOutside] public virtual int IsAllowedUserNotificationStatic() => 0;
    [KnownOutside] public virtual void ShowAllowedUserNotificationStatic() { }
    [KnownOutside] public virtual void CancelUserNotificationInfoStatic() { }
    /// <summary>
    /// Takes the date as text and neither parses nor checks it here, so a malformed date raises no
    /// error with the default.
    /// </summary>
    [KnownOutside] public virtual void CreateUserNotificationInfoStatic(string? title, string? content, string? dateStr, int type) { }
    [KnownOutside] public virtual void CreateBadgeNumberNotificationInfoStatic(string? dateStr) { }
    [KnownOutside] public virtual string? GetPreviousVersion() => null;
    [KnownOutside] public virtual string? GetShiLingTiShiStatic() => null;
    [KnownOutside] public virtual void SetAppDebugStatic(int debug) { }
    /// <summary>
    /// Ignores `debugLevel` and doesn't echo it: GetAppDebugStatic(3) gives 0, also after
    /// SetAppDebugStatic(1).
    /// </summary>
    [KnownOutside] public virtual int GetAppDebugStatic(int debugLevel) => 0;
    [KnownOutside] public virtual int GetKeyboardHeightStatic() => 0;
    [KnownOutside] public virtual int GetPhotoCameraAuthorizationStateStatic(int ptype) => 0;
    [KnownOutside] public virtual void ShowPhotoCameraAuthorizationStatic(int ptype) { }
    [KnownOutside] public virtual void DownloadGoogleAsset(string? moduleName) { }
    [KnownOutside] public virtual void GameShowDelayNotify(string? jsonStr) { }
    [KnownOutside] public virtual void GameClearLocalNotify(string? notifyId) { }
    [KnownOutside] public virtual bool GameGetNotificationOpenState() => false;
    /// <summary>
    /// Remains null after SetGlobeIntent, whose default discards its value.
    /// </summary>
    [KnownOutside] public virtual string? GetGlobeIntent() => null;
    [KnownOutside] public virtual bool IsPocoTestStatic() => false;
    [KnownOutside] public virtual void SetUserProperty(string? jsonString, bool isSaveToLocal) { }
    /// <summary>
    /// Has no return value, unlike CheckSensitiveWord. With the default no verdict follows, so a
    /// caller mustn't block until one comes.
    /// </summary>
    [KnownOutside] public virtual void CheckSensitiveWordByUrlStatic(string? value) { }
    [KnownOutside] public virtual string? GetGameBizDomainStatic(string? gamename, string? businessName) => null;
    [KnownOutside] public virtual string? GetGameBizIpStatic(string? gamename, string? businessName) => null;
    /// <summary>
    /// Answers false for both identifiers, which sends a caller that asks before it jumps down its
    /// path for an app that can't be opened.
    /// </summary>
    [KnownOutside] public virtual bool CheckCanOpenAppStatic(string? packageName, string? appleUrl) => false;
    [KnownOutside] public virtual bool OpenJumpAppActionStatic(string? packageName, string? appleUrl) => false;
    [KnownOutside] public virtual void CheckTestModeStatic() { }
    [KnownOutside] public virtual string? GetOpenAppUserInfoStatic() => null;
    [KnownOutside] public virtual void SetForbiddenBackPressStatic(bool forbidden) { }
    /// <summary>
    /// The default 0 isn't a usable time. Compared with a real deadline it always lies before it,
    /// so a time limit checked against it would not run out.
    /// </summary>
    [KnownOutside] public virtual long GetServerTimeStatic() => 0;
    [KnownOutside] public virtual bool IsCurrentVersionOnlineParam() => false;
    [KnownOutside] public virtual void StartSettingStatic(string? pageTitle) { }
    [KnownOutside] public virtual bool IsShowMoreSettingStatic() => false;
    [KnownOutside] public virtual void SetGlobeIntent(string? value) { }
    [KnownOutside] public virtual void CheckThirdSensitiveInfoStatic(int etype, string? checkInfo, string? scenestr) { }
    [KnownOutside] public virtual long GetGoogleAssetTotalSize(string? moduleName) => 0;
    /// <summary>
    /// Total and downloaded size are both 0 by default. Comparing them for equality therefore looks
    /// like a finished download, and dividing one by the other as integers throws
    /// DivideByZeroException. Test the total for 0 first.
    /// </summary>
    [KnownOutside] public virtual long GetGoogleAssetDownloadSize(string? moduleName) => 0;
    [KnownOutside] public virtual int GameGetDevicePerformanceScore() => 0;
    [KnownOutside] public virtual string? GameGetDevicePerformanceJson() => null;
    /// <summary>
    /// Does nothing even when `quitProgram` is true: the exception isn't reported and the program
    /// keeps running.
    /// </summary>
    [KnownOutside] public virtual void ReportException(int etype, string? ename, string? message, string? stackTrace, bool quitProgram) { }
    [KnownOutside] public virtual void CleanAllFileCache() { }

    [KnownOutside] public virtual int GetShareMode() => 0;
    [KnownOutside] public virtual void ShareImage(string? title, string? content, string? url, string? imgFile) { }
    [KnownOutside] public virtual void ShareText(string? title, string? content, string? url) { }
    [KnownOutside] public virtual string? GetShareUrl() => null;
    [KnownOutside] public virtual int GetEvaluateMode() => 0;
    [KnownOutside] public virtual void CheckNeedCertification() { }
    [KnownOutside] public virtual void ShowCertification() { }
    /// <summary>
    /// Stays 0 after LoginAppServerStatic, so polling it for a change never ends on a platform that
    /// overrides neither.
    /// </summary>
    [KnownOutside] public virtual int LoginServerStateStatic() => 0;
    [KnownOutside] public virtual void LoginAppServerStatic() { }
    [KnownOutside] public virtual void LoginUploadUserDataStatic(string? keyInfo, string? valueInfo) { }
    /// <summary>
    /// Returns no data itself; an override has to hand the stored value over separately. With the
    /// default, nothing comes back for a key that LoginUploadUserDataStatic was given.
    /// </summary>
    [KnownOutside] public virtual void LoginGetUserDataStatic(string? keyInfo) { }
    [KnownOutside] public virtual string? LoginGetCurrentUserInfo() => null;
    [KnownOutside] public virtual void LoginDismissDialog() { }
    [KnownOutside] public virtual void ShowEligibleAgeAlertStatic() { }
    [KnownOutside] public virtual void GameServiceUnlockAchievements(int atype, string? achievementId, int increment) { }
    [KnownOutside] public virtual void GameServiceShowAchievements() { }
    [KnownOutside] public virtual bool GameServiceIsShowAchievements() => false;
    [KnownOutside] public virtual void GameShareDynamicLinks(string? aJson) { }
    [KnownOutside] public virtual string? GameGetCurDynamicLinks() => null;
    [KnownOutside] public virtual bool IsShowForeignPolicy() => false;
    [KnownOutside] public virtual void GotoPrivacyPolicyForeignStatic() { }
    [KnownOutside] public virtual void GotoTermsServiceForeignStatic() { }
    [KnownOutside] public virtual void DoAccountLoginOffStatic() { }
    [KnownOutside] public virtual void DoAccountLoginOffSuccessStatic() { }
    [KnownOutside] public virtual void ServerLoginShowUserCenterStatic() { }
    [KnownOutside] public virtual void ServerLoginAppStatic() { }
    /// <summary>
    /// The login type is a number here but text in ServerNoUiLoginAppStatic, so a value for one
    /// can't be passed to the other unchanged.
    /// </summary>
    [KnownOutside] public virtual void ServerLoginAppOtherTypeStatic(int atype) { }
    [KnownOutside] public virtual string? ServerLoginSupportItemInfoStatic() => null;
    [KnownOutside] public virtual void ServerNoUiLoginAppStatic(string? atype, string? openId, string? unionPassword) { }
    [KnownOutside] public virtual void ServerLoginGetUnionCodeStatic(string? atype, string? enumber) { }
    [KnownOutside] public virtual void ServerLoginExitStatic() { }
    /// <summary>
    /// No default login or exit method changes this 0.
    /// </summary>
    [KnownOutside] public virtual int ServerLoginStateStatic() => 0;
    [KnownOutside] public virtual void SetFirebaseUserPropertyStatic(string? key, string? value) { }
    [KnownOutside] public virtual void SetUserPropertyStatic(string? ekey, string? evalue) { }
    [KnownOutside] public virtual void ServerNoUiLoginSwitchAccount(string? atype, string? openId, string? unionPassword) { }
}
