namespace KVNSDK;

/// <summary>
/// Base class of all SDK implementations, with every operation that an SDK can offer. Implementations override those that they
/// support. The others do nothing and return false, 0 or null.
/// </summary>
[KnownOutside]
public abstract class ISDK
{
    protected ISDK() { }

    // Adverts: videos, interstitials, banners and feed adverts.

    public virtual void ShowBannerStatic(int pos) { }
    public virtual void ShowBannerStatic(int pos, bool filterHighMemorySDK) { }
    public virtual void HideBannerStatic() { }
    public virtual void ShowInterstitialStatic(string? game) { }
    public virtual bool IsShowVideoStatic() => false;
    public virtual bool IsVideoReadyStatic() => false;
    public virtual void ShowVideoStatic(int flag) { }
    public virtual int GetAdsStatusStatic(int scene, int id) => 0;
    public virtual int ShowAdsStatic(int scene, int id, int[]? rootRect, int[]? pictureRect, int[]? footerRect, int[]? titleColor,
        int[]? actionBackgroundColor, int[]? actionColor) =>
        0;
    public virtual void RemoveAdsWidgetStatic(int index) { }
    public virtual void SetAdsVisibleStatic(int index, bool visible) { }
    public virtual void SetRemoveAdsStatic() { }
    public virtual int GetRemoveAdsState() => 0;
    public virtual bool IsOpenRemoveAds() => false;
    public virtual void SetRestoreAdsStatic() { }
    public virtual int GetVideoStatus() => 0;
    public virtual float GetBannerSizeScale(int pos) => 0;
    public virtual bool DelayShowBigAdsStatic() => false;
    public virtual void RequestGameOverBigAdsStatic() { }
    public virtual int GetDrawVideoButtonStatusStatic() => 0;
    public virtual void ShowDrawVideoStatic() { }
    public virtual bool ShowInterstitialResult(string? game, string? interName, string? mtype) => false;
    public virtual bool IsInterstitialReadyStatic(string? game, string? mtype) => false;
    public virtual void RequestVideoStatic(int flag) { }
    public virtual bool IsCustomVideoReadyStatic(int flag) => false;
    public virtual void SetRemoveVideoAdsStatic() { }
    public virtual int GetRemoveVideoAdsState() => 0;
    public virtual void SetRestoreVideoAdsStatic() { }
    public virtual bool IsVideoDefaultShowStatic() => false;
    public virtual void ShowIconAds() { }

    // Analytics events.

    public virtual void OnEvent(string? event_id, string? label) { }
    public virtual void OnEvent(string? event_id, string? label, int n) { }
    public virtual void OnEventDuration(string? event_id, int ms) { }
    public virtual void OnEventDuration(string? event_id, string? label, int ms) { }
    public virtual void OnEventOnlyOnce(string? event_id, string? label) { }
    public virtual void OnEventOnlyOnce(string? event_id, string? label, int n) { }
    public virtual void TrackVideoStatic(int type) { }
    public virtual void OnEventHomeApp() { }
    public virtual void OnNewEvent(string? eventId) { }
    public virtual void OnNewEvent(string? eventId, string? jsonProperties) { }
    public virtual void OnNewEventOnlyOnce(string? eventId) { }
    public virtual void OnNewEventOnlyOnce(string? eventId, string? jsonProperties) { }

    // Information about the program, the device and the distribution channel.

    public virtual string? GetPackageName() => null;
    public virtual string? GetVersionName() => null;
    public virtual string? GetInstallVersion() => null;
    public virtual bool IsInstallVersion() => false;
    public virtual string? GetAppChannel() => null;
    public virtual int GetAppChannelId() => 0;
    public virtual void SetAppChannelId(int channelId) { }
    public virtual bool IsFirstStartVer() => false;
    public virtual int GetStartNum() => 0;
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
    public virtual string? GetOnlineConfigParams(string? param) => null;
    public virtual string? GetOnlineConfigParamsByAppVer(string? param) => null;
    public virtual void SetGameId(int gameId) { }
    public virtual int GetATTrackStateStatic() => 0;
    public virtual void ShowAllowedUserATTrackStatic() { }
    public virtual int GetDeviceLocalStatic() => 0;
    public virtual void JumpToAppSetting() { }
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

    // Storage, and operations that no manager uses.

    public virtual void Copy2SystemDCIM(string? copyFile) { }
    public virtual void WebGlSetStringSync(string? key, string? value) { }
    public virtual string? WebGlGetStringSync(string? key, string? defaultValue) => defaultValue;
    public virtual void AppQuit() { }

    // Services of the device and the platform.

    public virtual void VibrateStatic(long milliseconds, int shakeLevel) { }
    public virtual void ShowToast(string? msg) { }
    public virtual void ShowExitDialog() { }
    public virtual void OpenUrl(string? url) { }
    public virtual void CopyMsgToClipboard(string? msg) { }
    public virtual string? GetClipboardMsg() => null;
    public virtual void GotoAppStore(string? packageName) { }
    public virtual string? GetNetworkTypeStatic() => null;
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
    public virtual int PlayEffect(string? path, bool isLoop, float pitch, float pan, float gain) => 0;
    public virtual void PauseEffect(int soundId) { }
    public virtual void ResumeEffect(int soundId) { }
    public virtual void StopEffect(int soundId) { }
    public virtual float GetEffectsVolume() => 0;
    public virtual void SetEffectsVolume(float volume) { }
    public virtual void UnloadEffect(string? path) { }
    public virtual void PauseAllEffects() { }
    public virtual void ResumeAllEffects() { }
    public virtual void StopAllEffects() { }
    public virtual void SetAudioFocus(bool isAudioFocus) { }
    public virtual void End() { }
    public virtual int GetDaysByFirstLaunch() => 0;
    public virtual bool IsDebugVersion() => false;
    public virtual int GetGameBanHaoType() => 0;
    public virtual void ShowGameBanHao() { }
    public virtual string? CreateQRcodeSyncStatic(string? content, int widthPix, int heightPix, int padding) => null;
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
    public virtual int GetNetworkingStateStatic() => 0;
    public virtual string? GetShiLingTiShiStatic() => null;
    public virtual void SetAppDebugStatic(int debug) { }
    public virtual int GetAppDebugStatic(int debugLevel) => 0;
    public virtual bool CanShowOppoGameCenterStatic() => false;
    public virtual void OpenOppoGameCenterStatic() { }
    public virtual int GetKeyboardHeightStatic() => 0;
    public virtual int GetPhotoCameraAuthorizationStateStatic(int ptype) => 0;
    public virtual void ShowPhotoCameraAuthorizationStatic(int ptype) { }
    public virtual long GetServerTimeByServerTimeZoneStatic() => 0;
    public virtual int GetAppInfoPageVersion() => 0;
    public virtual void DownloadGoogleAsset(string? moduleName) { }
    public virtual string? GetGoogleAssetPath(string? moduleName) => null;
    public virtual void GameShowDelayNotify(string? jsonStr) { }
    public virtual void GameClearLocalNotify(string? notifyId) { }
    public virtual bool GameGetNotificationOpenState() => false;
    public virtual string? GetGlobeIntent() => null;
    public virtual bool IsPocoTestStatic() => false;
    public virtual void SetUserProperty(string? jsonString, bool isSaveToLocal) { }
    public virtual void CheckSensitiveWordByUrlStatic(string? value) { }
    public virtual string? GetGameCDNDomainStatic(string? key) => null;
    public virtual string? GetGameBizDomainStatic(string? gamename, string? businessName) => null;
    public virtual string? GetGameBizIpStatic(string? gamename, string? businessName) => null;
    public virtual bool CheckCanOpenAppStatic(string? packageName, string? appleUrl) => false;
    public virtual bool OpenJumpAppActionStatic(string? packageName, string? appleUrl) => false;
    public virtual void CheckTestModeStatic() { }
    public virtual string? GetOpenAppUserInfoStatic() => null;
    public virtual bool IsSupportLogStatic() => false;
    public virtual void SetForbiddenBackPressStatic(bool forbidden) { }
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

    // Login, sharing, reviews and notices.

    public virtual bool IsShowShare() => false;
    public virtual int GetShareMode() => 0;
    public virtual void ShareImage(string? title, string? content, string? url, string? imgFile) { }
    public virtual void ShareText(string? title, string? content, string? url) { }
    public virtual string? GetShareUrl() => null;
    public virtual void ShareApp(int Sharetype, string? title, string? content, string? imgFile, string[]? Args, int count) { }
    public virtual bool ShowLogin() => false;
    public virtual void LoginComStatic(int inOrOut) { }
    public virtual bool IsShowFeedback() => false;
    public virtual void ShowFeedback() { }
    public virtual void ShowUpdateDalogStatic() { }
    public virtual bool IsRequestLocationInEeaOrUnknownStatic() => false;
    public virtual void ShowGDPRDialogStatic() { }
    public virtual bool IsShowEvaluate() => false;
    public virtual int GetEvaluateMode() => 0;
    public virtual void ShowEvaluate() { }
    public virtual void CheckNeedCertification() { }
    public virtual void ShowCertification() { }
    public virtual int LoginServerStateStatic() => 0;
    public virtual void LoginAppServerStatic() { }
    public virtual void LoginUploadUserDataStatic(string? keyInfo, string? valueInfo) { }
    public virtual void LoginGetUserDataStatic(string? keyInfo) { }
    public virtual string? LoginGetCurrentUserInfo() => null;
    public virtual void LoginDismissDialog() { }
    public virtual int GetUnderAgeLimitLevelStatic() => 0;
    public virtual void ShowEligibleAgeAlertStatic() { }
    public virtual int GetOrganicInstallStatic() => 0;
    public virtual void GameServiceUnlockAchievements(int atype, string? achievementId, int increment) { }
    public virtual void GameServiceShowAchievements() { }
    public virtual bool GameServiceIsShowAchievements() => false;
    public virtual void GameShareDynamicLinks(string? aJson) { }
    public virtual string? GameGetCurDynamicLinks() => null;
    public virtual bool IsShowForeignPolicy() => false;
    public virtual void GotoPrivacyPolicyForeignStatic() { }
    public virtual void GotoTermsServiceForeignStatic() { }
    public virtual void DoAccountLoginOffStatic() { }
    public virtual void DoAccountLoginOffSuccessStatic() { }
    public virtual void ServerLoginShowUserCenterStatic() { }
    public virtual void ServerLoginAppStatic() { }
    public virtual void ServerLoginAppOtherTypeStatic(int atype) { }
    public virtual string? ServerLoginSupportItemInfoStatic() => null;
    public virtual void ServerNoUiLoginAppStatic(string? atype, string? openId, string? unionPassword) { }
    public virtual void ServerLoginGetUnionCodeStatic(string? atype, string? enumber) { }
    public virtual void ServerLoginExitStatic() { }
    public virtual int ServerLoginStateStatic() => 0;
    public virtual string? ServerLoginGetUserInfoStatic() => null;
    public virtual void SetFirebaseUserPropertyStatic(string? key, string? value) { }
    public virtual void SetUserPropertyStatic(string? ekey, string? evalue) { }
    public virtual void ServerNoUiLoginSwitchAccount(string? atype, string? openId, string? unionPassword) { }
}
