/*
 * Declares the neutral defaults for adverts, analytics, device information, platform services and
 * some user operations. A call goes straight to the override of the concrete SDK, or ends here
 * without effect. No method builds on another and the class has no fields, so setters leave no
 * trace, overloads don't forward to each other, and related answers agree only if the
 * implementation makes them agree. Callers have to treat false, 0 and null as possible answers
 * from any SDK.
 */
namespace KVNSDK;

/// <summary>
/// Base class of all SDK implementations, with every operation that an SDK can offer. Implementations override those that they
/// support. The others do nothing and return false, 0 or null.
/// </summary>
public abstract partial class ISDK
{
    // Adverts: videos, interstitials, banners and feed adverts.

    public virtual void ShowBannerStatic(int pos, bool filterHighMemorySDK) { }
    public virtual void HideBannerStatic() { }
    public virtual void ShowInterstitialStatic(string? game) { }
    public virtual bool IsShowVideoStatic() => false;
    public virtual bool IsVideoReadyStatic() => false;
    /// <summary>
    /// Without an override no video appears and nothing tells the caller so; IsVideoReadyStatic,
    /// which is then false, is the way to find out beforehand.
    /// </summary>
    public virtual void ShowVideoStatic(int flag) { }
    public virtual int GetAdsStatusStatic(int scene, int id) => 0;
    /// <summary>
    /// Each array can be null, so an override needs a fallback for a missing rectangle or colour
    /// before it reads any elements.
    /// </summary>
    public virtual int ShowAdsStatic(int scene, int id, int[]? rootRect, int[]? pictureRect, int[]? footerRect, int[]? titleColor,
        int[]? actionBackgroundColor, int[]? actionColor) =>
        0;
    public virtual void RemoveAdsWidgetStatic(int index) { }
    public virtual void SetRemoveAdsStatic() { }
    public virtual int GetRemoveAdsState() => 0;
    public virtual int GetDrawVideoButtonStatusStatic() => 0;
    public virtual void ShowDrawVideoStatic() { }
    public virtual bool IsVideoDefaultShowStatic() => false;
    public virtual void ShowIconAds() { }

    // Analytics events.

    public virtual void OnEvent(string? event_id, string? label) { }
    /// <summary>
    /// Doesn't forward to the overload without n. An SDK that overrides only one of the two
    /// silently loses the events sent through the other.
    /// </summary>
    public virtual void OnEvent(string? event_id, string? label, int n) { }
    public virtual void OnEventDuration(string? event_id, int ms) { }
    /// <summary>
    /// Independent of the overload without a label, so both need an override if both kinds of
    /// duration are to be recorded.
    /// </summary>
    public virtual void OnEventDuration(string? event_id, string? label, int ms) { }
    /// <summary>
    /// The base class keeps no record of sent events, so nothing here enforces the limit to one
    /// report. An override has to remember the events itself or use a platform that does.
    /// </summary>
    public virtual void OnEventOnlyOnce(string? event_id, string? label) { }
    public virtual void OnEventOnlyOnce(string? event_id, string? label, int n) { }
    public virtual void TrackVideoStatic(int type) { }
    public virtual void OnNewEvent(string? eventId, string? jsonProperties) { }
    public virtual void OnNewEventOnlyOnce(string? eventId, string? jsonProperties) { }

    // Information about the program, the device and the distribution channel.

    public virtual string? GetPackageName() => null;
    public virtual string? GetVersionName() => null;
    public virtual string? GetInstallVersion() => null;
    public virtual bool IsInstallVersion() => false;
    public virtual int GetAppChannelId() => 0;
    /// <summary>
    /// Stores nothing. With the defaults, GetAppChannelId still returns 0 after SetAppChannelId(5),
    /// so an SDK that supports changing the channel has to override both.
    /// </summary>
    public virtual void SetAppChannelId(int channelId) { }
    public virtual bool IsFirstStartVer() => false;
    public virtual int GetSystemLanguage() => 0;
    public virtual string? GetDeviceId() => null;
    /// <summary>
    /// Isn't derived from GetNetworkingStateStatic. An implementation that overrides only one of
    /// them can report a connection in one place and deny it in the other.
    /// </summary>
    public virtual bool IsWifi() => false;
    public virtual bool IsRootSystem() => false;
    public virtual string? GetOsCountryCode() => null;
    public virtual void ShowPreferences() { }
    public virtual int GetDesignModeStatic() => 0;
    public virtual bool ShowMoreGameStatic() => false;
    /// <summary>
    /// The default null differs from any expected text, so a test such as result != "1" treats a
    /// missing parameter as switched off.
    /// </summary>
    public virtual string? GetOnlineConfigParams(string? param) => null;
    public virtual void SetGameId(int gameId) { }
    /// <summary>
    /// IDFAHelper, which reads a state of this name through AppInfoManager, takes -1 as not
    /// answered, 1 as allowed and 2 as impossible. The default 0 is none of these; there it would
    /// lead to NoOpenIDFA while the reward is unclaimed.
    /// </summary>
    public virtual int GetATTrackStateStatic() => 0;
    /// <summary>
    /// Has no result, so the player's answer has to be read from the tracking state afterwards, as
    /// IDFAMono does by checking repeatedly.
    /// </summary>
    public virtual void ShowAllowedUserATTrackStatic() { }
    public virtual int GetLocaleLanguageCode() => 0;
    public virtual string? GetUmengAppKey() => null;
    public virtual void OpenPrivacyRecallActStatic() { }
    public virtual bool ShowPrivacyRecallStatic() => false;
    public virtual int GetLocaleCountryCode() => 0;
    public virtual string? GetKvnId() => null;

    // Services of the device and the platform.

    public virtual void VibrateStatic(long milliseconds, int shakeLevel) { }
    public virtual void ShowToast(string? msg) { }
    public virtual void ShowExitDialog() { }
    public virtual bool IsShowPolicy() => false;
    public virtual void GotoTermsServiceStatic() { }
    public virtual void GotoPrivacyPolicyStatic() { }
    public virtual bool IsShowRealNameRegistration() => false;
    public virtual bool IsShowContactInformation() => false;
    public virtual int GetDurationTimeStatic() => 0;
    public virtual void U3DGameStart() { }
    public virtual void PreloadEffect(string? path) { }
    /// <summary>
    /// The result is the only handle a caller gets for a later StopEffect, so an override of one
    /// needs a matching override of the other.
    /// </summary>
    public virtual int PlayEffect(string? path, bool isLoop, float pitch, float pan, float gain) => 0;
    public virtual void StopEffect(int soundId) { }
    public virtual void SetEffectsVolume(float volume) { }
    public virtual void End() { }
    public virtual int GetDaysByFirstLaunch() => 0;
    public virtual bool IsDebugVersion() => false;
    public virtual int GetGameBanHaoType() => 0;
    public virtual void ShowGameBanHao() { }
    /// <summary>
    /// Returns nothing, so an override has to deliver the finished image by some other route than
    /// the result.
    /// </summary>
    public virtual void CreateQRcodeAsyncStatic(string? content, int widthPix, int heightPix, int padding) { }
    public virtual void ShowUnionGameStatic(int gameType, string? gameName) { }
    public virtual void GoUnionGameHomeStatic() { }
    public virtual int GetGameHomePageEngineStatic() => 0;
    public virtual int GetNetworkingStateStatic() => 0;
    public virtual bool CanShowOppoGameCenterStatic() => false;
    public virtual void OpenOppoGameCenterStatic() { }
    /// <summary>
    /// Without an override the answer is 0, which a caller should rule out before computing
    /// differences between times.
    /// </summary>
    public virtual long GetServerTimeByServerTimeZoneStatic() => 0;
    public virtual int GetAppInfoPageVersion() => 0;
    public virtual string? GetGoogleAssetPath(string? moduleName) => null;
    public virtual string? GetGameCDNDomainStatic(string? key) => null;
    public virtual bool IsSupportLogStatic() => false;
    public virtual void FileSelectorStatic(string? fileFormat) { }
    public virtual string? GetGameNetGroup() => null;

    // Login, sharing, reviews and notices.

    public virtual bool IsShowShare() => false;
    public virtual void ShareApp(int Sharetype, string? title, string? content, string? imgFile, string[]? Args, int count) { }
    public virtual bool ShowLogin() => false;
    public virtual void LoginComStatic(int inOrOut) { }
    public virtual bool IsShowFeedback() => false;
    public virtual void ShowFeedback() { }
    public virtual void ShowUpdateDalogStatic() { }
    public virtual bool IsRequestLocationInEeaOrUnknownStatic() => false;
    public virtual void ShowGDPRDialogStatic() { }
    public virtual bool IsShowEvaluate() => false;
    /// <summary>
    /// Gives no result, so a caller can't learn from the call whether a review page appeared.
    /// </summary>
    public virtual void ShowEvaluate() { }
    public virtual int GetUnderAgeLimitLevelStatic() => 0;
    public virtual int GetOrganicInstallStatic() => 0;
    public virtual string? ServerLoginGetUserInfoStatic() => null;
}
