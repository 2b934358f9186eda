using static KVNSDK.AndroidClass;

namespace KVNSDK;

/// <summary>Forwards calls of device and platform services to the phone's SDK, or to <see cref="DesktopSDK"/> on the desktop.</summary>
public sealed class SDKToolAndroid() : AndroidBridge(LogTAG.SDK)
{
    public override void VibrateStatic(long milliseconds, int shakeLevel) =>
        Call(GameActHelper, "vibrateStatic", ("milliseconds", milliseconds), ("shakeLevel", shakeLevel));
    public override void ShowToast(string? msg) => Call(GameActHelper, "showToast", ("msg", msg));
    public override void ShowExitDialog() => Call(GameActHelper, "showExitDialog");
    public override void OpenUrl(string? url) => Call(GameActHelper, "openUrl", ("url", url));
    public override void CopyMsgToClipboard(string? msg) => Call(GameActHelper, "copyMsgToClipboard", ("msg", msg));
    public override string? GetClipboardMsg() => Call<string>(GameActHelper, "getClipboardMsg");
    public override void Copy2SystemDCIM(string? copyFile) => Call(GameActHelper, "copy2SystemDCIM", ("copyFile", copyFile));
    public override void GotoAppStore(string? packageName) => Call(GameActHelper, "gotoAppStore", ("packageName", packageName));
    public override string? GetNetworkTypeStatic() => Call<string>(GameActHelper, "getNetworkTypeStatic");
    public override bool IsShowPolicy() => Call<bool>(GameActHelper, "isShowPolicy");
    public override void GotoTermsServiceStatic() => Call(GameActHelper, "gotoTermsServiceStatic");
    public override void GotoPrivacyPolicyStatic() => Call(GameActHelper, "gotoPrivacyPolicyStatic");
    public override void OpenApp(int id) => Call(GameActHelper, "openApp", ("id", id));
    public override bool IsAppInstalled(int id) => Call<bool>(GameActHelper, "isAppInstalled", ("id", id));
    public override bool IsShowRealNameRegistration() => Call<bool>(GameActHelper, "isShowRealNameRegistration");
    public override bool IsShowContactInformation() => Call<bool>(GameActHelper, "isShowContactInformation");
    public override int GetDurationTimeStatic() => Call<int>(GameActHelper, "getDurationTimeStatic");
    public override bool OnlineResStatic() => Call<bool>(GameActHelper, "onlineResStatic");
    public override void U3DGameStart() => Call(GameActHelper, "u3DGameStart");
    public override int GetDaysByFirstLaunch() => Call<int>(GameActHelper, "getDaysByFirstLaunch");
    public override bool IsDebugVersion() => Call<bool>(GameActHelper, "isDebugVersion");
    public override int GetGameBanHaoType() => Call<int>(GameActHelper, "getGameBanHaoType");
    public override void ShowGameBanHao() => Call(GameActHelper, "showGameBanHao");
    public override void ShowUnionGameStatic(int gameType, string? gameName) =>
        Call(GameActHelper, "showUnionGameStatic", ("gameType", gameType), ("gameName", gameName));
    public override void GoUnionGameHomeStatic() => Call(GameActHelper, "goUnionGameHomeStatic");
    public override int GetGameHomePageEngineStatic() => Call<int>(GameActHelper, "getGameHomePageEngineStatic");
    public override string? GetPreviousVersion() => Call<string>(GameActHelper, "getPreviousVersion");
    public override int GetNetworkingStateStatic() => Call<int>(GameActHelper, "getNetworkingStateStatic");
    public override string? GetShiLingTiShiStatic() => Call<string>(GameActHelper, "getShiLingTiShiStatic");
    public override void SetAppDebugStatic(int debug) => Call(BaseActivityHelper, "setAppDebugStatic", ("debug", debug));
    public override int GetAppDebugStatic(int debugLevel) => Call<int>(BaseActivityHelper, "getAppDebugStatic", ("debugLevel", debugLevel));
    public override bool CanShowOppoGameCenterStatic() => Call<bool>(GameActHelper, "canShowOppoGameCenterStatic");
    public override void OpenOppoGameCenterStatic() => Call(GameActHelper, "openOppoGameCenterStatic");
    public override int GetKeyboardHeightStatic() => Call<int>(GameActHelper, "getKeyboardHeightStatic");
    public override long GetServerTimeByServerTimeZoneStatic() => GameActHelper.Call<long>("getServerTimeByServerTimeZoneStatic");
    public override int GetAppInfoPageVersion() => Call<int>(GameActHelper, "getAppInfoPageVersion");
    public override bool IsPocoTestStatic() => Call<bool>(GameActHelper, "IsPocoTestStatic");
    public override void SetUserProperty(string? jsonString, bool isSaveToLocal) =>
        Call(GameActHelper, "setUserProperty", ("jsonString", jsonString), ("isSaveToLocal", isSaveToLocal));
    public override bool CheckCanOpenAppStatic(string? packageName, string? appleUrl) =>
        Call<bool>(GameActHelper, "checkCanOpenAppStatic", ("packageName", packageName), ("appleUrl", appleUrl));
    public override bool OpenJumpAppActionStatic(string? packageName, string? appleUrl) =>
        Call<bool>(GameActHelper, "openJumpAppActionStatic", ("packageName", packageName), ("appleUrl", appleUrl));
    public override void CheckTestModeStatic() => Call(GameActHelper, "checkTestModeStatic");
    public override bool IsSupportLogStatic() => Call<bool>(GameActHelper, "isSupportLogStatic");
    public override void SetForbiddenBackPressStatic(bool forbidden) => Call(GameActHelper, "setForbiddenBackPressStatic", ("forbidden", forbidden));
    public override long GetServerTimeStatic() => Call<long>(GameActHelper, "getServerTimeStatic");
    public override bool IsCurrentVersionOnlineParam() => Call<bool>(GameActHelper, "isCurrentVersionOnlineParam");
    public override void StartSettingStatic(string? pageTitle) => Call(GameActHelper, "startSettingStatic", ("pageTitle", pageTitle));
    public override bool IsShowMoreSettingStatic() => Call<bool>(GameActHelper, "isShowMoreSettingStatic");
    public override int GameGetDevicePerformanceScore() => Call<int>(GameActHelper, "gameGetDevicePerformanceScore");
    public override string? GameGetDevicePerformanceJson() => Call<string>(GameActHelper, "gameGetDevicePerformanceJson");
    public override string? GetGameNetGroup() => Call<string>(GameActHelper, "getGameNetGroup");
    public override void ReportException(int etype, string? ename, string? message, string? stackTrace, bool quitProgram) =>
        Call(GameActHelper, "reportException", ("etype", etype), ("ename", ename), ("message", message), ("stackTrace", stackTrace),
            ("quitProgram", quitProgram));
    public override string? GetGameCDNDomainStatic(string? key) => Call<string>(GameActHelper, "getGameCDNDomainStatic", ("key", key));
    public override string? GetGameBizDomainStatic(string? gamename, string? businessName) =>
        Call<string>(GameActHelper, "getGameBizDomainStatic", ("gamename", gamename), ("businessName", businessName));
    public override string? GetGameBizIpStatic(string? gamename, string? businessName) =>
        Call<string>(GameActHelper, "getGameBizIpStatic", ("gamename", gamename), ("businessName", businessName));
    public override void DownloadGoogleAsset(string? moduleName) => Call(GameActHelper, "downloadGoogleAsset", ("moduleName", moduleName));
    public override string? GetGoogleAssetPath(string? moduleName) => Call<string>(GameActHelper, "getGoogleAssetPath", ("moduleName", moduleName));
    public override long GetGoogleAssetTotalSize(string? moduleName) => Call<long>(GameActHelper, "getGoogleAssetTotalSize", ("moduleName", moduleName));
    public override long GetGoogleAssetDownloadSize(string? moduleName) => Call<long>(GameActHelper, "getGoogleAssetDownloadSize", ("moduleName", moduleName));
    public override void PreloadEffect(string? path) => Call(GameActHelper, "preloadEffect", ("path", path));
    public override int PlayEffect(string? path, bool isLoop) => GameActHelper.Call<int>("playEffect", path, isLoop);
    public override int PlayEffect(string? path, bool isLoop, float pitch, float pan, float gain) =>
        GameActHelper.Call<int>("playEffect", path, isLoop, pitch, pan, gain);
    public override void PauseEffect(int soundId) => Call(GameActHelper, "pauseEffect", ("soundId", soundId));
    public override void ResumeEffect(int soundId) => Call(GameActHelper, "resumeEffect", ("soundId", soundId));
    public override void StopEffect(int soundId) => GameActHelper.Call("stopEffect", soundId);
    public override float GetEffectsVolume() => Call<float>(GameActHelper, "getEffectsVolume");
    public override void SetEffectsVolume(float volume) => Call(GameActHelper, "setEffectsVolume", ("volume", volume));
    public override void UnloadEffect(string? path) => Call(GameActHelper, "unloadEffect", ("path", path));
    public override void PauseAllEffects() => Call(GameActHelper, "pauseAllEffects");
    public override void ResumeAllEffects() => Call(GameActHelper, "resumeAllEffects");
    public override void StopAllEffects() => Call(GameActHelper, "stopAllEffects");
    public override void SetAudioFocus(bool isAudioFocus) => Call(GameActHelper, "setAudioFocus", ("isAudioFocus", isAudioFocus));
    public override void End() => Call(GameActHelper, "end");
    public override void GameShowDelayNotify(string? jsonStr) => Call(GameActHelper, "gameShowDelayNotify", ("jsonStr", jsonStr));
    public override void GameClearLocalNotify(string? notifyId) => Call(GameActHelper, "gameClearLocalNotify", ("notifyId", notifyId));
    public override bool GameGetNotificationOpenState() => Call<bool>(GameActHelper, "gameGetNotificationOpenState");
    public override string? GetGlobeIntent() => Call<string>(GameActHelper, "getGlobeIntent");
    public override void SetGlobeIntent(string? value) => Call(GameActHelper, "setGlobeIntent", ("value", value));
    public override string? CreateQRcodeSyncStatic(string? content, int widthPix, int heightPix, int padding) =>
        Call<string>(GameActHelper, "createQRcodeSyncStatic", ("content", content), ("widthPix", widthPix), ("heightPix", heightPix), ("padding", padding));
    public override void CreateQRcodeAsyncStatic(string? content, int widthPix, int heightPix, int padding) =>
        Call(GameActHelper, "createQRcodeAsyncStatic", ("content", content), ("widthPix", widthPix), ("heightPix", heightPix), ("padding", padding));
    public override string? CheckSensitiveWord(string? content) => Call<string>(GameActHelper, "checkSensitiveWord", ("content", content));
    public override void CheckSensitiveWordByUrlStatic(string? value) => Call(GameActHelper, "checkSensitiveWordByUrlStatic", ("value", value));
    public override void CheckThirdSensitiveInfoStatic(int etype, string? checkInfo, string? scenestr) =>
        Call(GameActHelper, "checkThirdSensitiveInfoStatic", ("etype", etype), ("checkInfo", checkInfo), ("scenestr", scenestr));
    public override int GetPhotoCameraAuthorizationStateStatic(int ptype) =>
        Call<int>(GameActHelper, "getPhotoCameraAuthorizationStateStatic", ("ptype", ptype));
    public override void ShowPhotoCameraAuthorizationStatic(int ptype) => Call(GameActHelper, "showPhotoCameraAuthorizationStatic", ("ptype", ptype));
    public override void FileSelectorStatic(string? fileFormat) => Call(GameActHelper, "fileSelectorStatic", ("fileFormat", fileFormat));
}
