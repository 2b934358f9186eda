/*
 * Passes each call unchanged to the SDK in use and returns its answer as it is. Sdk is looked up
 * anew on every call, so the choice made by KVNSDKManager at that moment applies. Rules such as
 * the player's settings, default values and conversions belong to the methods elsewhere in the
 * class that call these, often under the same name with _Override or _M added.
 */
namespace KVNSDK;

// Calls that are forwarded to the SDK.
public sealed partial class SDKToolManager
{
    /// <summary>
    /// Doesn't look at the player's vibration setting. VibrateStatic_Override does, and calls this
    /// only if GlobalData.Vibration isn't 0.
    /// </summary>
    public void VibrateStatic(long milliseconds, int shakeLevel) => Sdk.VibrateStatic(milliseconds, shakeLevel);
    public void ShowToast(string? msg) => Sdk.ShowToast(msg);
    public void ShowExitDialog() => Sdk.ShowExitDialog();
    [KnownOutside] public void OpenUrl(string? url) => Sdk.OpenUrl(url);
    [KnownOutside] public void CopyMsgToClipboard(string? msg) => Sdk.CopyMsgToClipboard(msg);
    [KnownOutside] public string? GetClipboardMsg() => Sdk.GetClipboardMsg();
    [KnownOutside] public void GotoAppStore(string? packageName) => Sdk.GotoAppStore(packageName);
    [KnownOutside] public string? GetNetworkTypeStatic() => Sdk.GetNetworkTypeStatic();
    public bool IsShowPolicy() => Sdk.IsShowPolicy();
    public void GotoTermsServiceStatic() => Sdk.GotoTermsServiceStatic();
    public void GotoPrivacyPolicyStatic() => Sdk.GotoPrivacyPolicyStatic();
    [KnownOutside] public void OpenApp(int id) => Sdk.OpenApp(id);
    [KnownOutside] public bool IsAppInstalled(int id) => Sdk.IsAppInstalled(id);
    public bool IsShowRealNameRegistration() => Sdk.IsShowRealNameRegistration();
    public bool IsShowContactInformation() => Sdk.IsShowContactInformation();
    public int GetDurationTimeStatic() => Sdk.GetDurationTimeStatic();
    [KnownOutside] public bool OnlineResStatic() => Sdk.OnlineResStatic();
    /// <summary>
    /// The common target of U3DGameStart_Override, EngineGameStart and EngineGameStart_Override, so
    /// a change here affects all of these names.
    /// </summary>
    public void U3DGameStart() => Sdk.U3DGameStart();
    public int GetDaysByFirstLaunch() => Sdk.GetDaysByFirstLaunch();
    /// <summary>
    /// OnCreated asks this once and keeps the answer in IsDebugVer, unless the SDK is ignored,
    /// which counts as a test build without asking. Code that needs the combined answer reads
    /// IsDebugVer.
    /// </summary>
    public bool IsDebugVersion() => Sdk.IsDebugVersion();
    public int GetGameBanHaoType() => Sdk.GetGameBanHaoType();
    public void ShowGameBanHao() => Sdk.ShowGameBanHao();
    public void ShowUnionGameStatic(int gameType, string? gameName) => Sdk.ShowUnionGameStatic(gameType, gameName);
    public void GoUnionGameHomeStatic() => Sdk.GoUnionGameHomeStatic();
    /// <summary>
    /// IsGameHomeEngine compares this with 1.
    /// </summary>
    public int GetGameHomePageEngineStatic() => Sdk.GetGameHomePageEngineStatic();
    [KnownOutside] public string? GetPreviousVersion() => Sdk.GetPreviousVersion();
    public int GetNetworkingStateStatic() => Sdk.GetNetworkingStateStatic();
    [KnownOutside] public string? GetShiLingTiShiStatic() => Sdk.GetShiLingTiShiStatic();
    [KnownOutside] public void SetAppDebugStatic(int debug) => Sdk.SetAppDebugStatic(debug);
    [KnownOutside] public int GetAppDebugStatic(int debugLevel) => Sdk.GetAppDebugStatic(debugLevel);
    public void OpenOppoGameCenterStatic() => Sdk.OpenOppoGameCenterStatic();
    [KnownOutside] public int GetKeyboardHeightStatic() => Sdk.GetKeyboardHeightStatic();
    /// <summary>
    /// Ahead of UTC by ServerTimeDifference, and 0 while unknown. GetServerTimeByServerTimeZone
    /// subtracts the difference but keeps 0: 28,800,001 becomes 1, while 0 stays 0 and doesn't
    /// become -28,800,000.
    /// </summary>
    public long GetServerTimeByServerTimeZoneStatic() => Sdk.GetServerTimeByServerTimeZoneStatic();
    public int GetAppInfoPageVersion() => Sdk.GetAppInfoPageVersion();
    [KnownOutside] public bool IsPocoTestStatic() => Sdk.IsPocoTestStatic();
    [KnownOutside] public void SetUserProperty(string? jsonString, bool isSaveToLocal) => Sdk.SetUserProperty(jsonString, isSaveToLocal);
    [KnownOutside] public bool CheckCanOpenAppStatic(string? packageName, string? appleUrl) => Sdk.CheckCanOpenAppStatic(packageName, appleUrl);
    [KnownOutside] public bool OpenJumpAppActionStatic(string? packageName, string? appleUrl) => Sdk.OpenJumpAppActionStatic(packageName, appleUrl);
    /// <summary>
    /// The answer arrives later in checkTestModeCallback. IsIntranet clears both result flags
    /// before it calls this; a direct call leaves the previous results in place, and Await may then
    /// return at once.
    /// </summary>
    [KnownOutside] public void CheckTestModeStatic() => Sdk.CheckTestModeStatic();
    [KnownOutside] public string? GetOpenAppUserInfoStatic() => Sdk.GetOpenAppUserInfoStatic();
    public bool IsSupportLogStatic() => Sdk.IsSupportLogStatic();
    [KnownOutside] public void SetForbiddenBackPressStatic(bool forbidden) => Sdk.SetForbiddenBackPressStatic(forbidden);
    [KnownOutside] public long GetServerTimeStatic() => Sdk.GetServerTimeStatic();
    [KnownOutside] public bool IsCurrentVersionOnlineParam() => Sdk.IsCurrentVersionOnlineParam();
    /// <summary>
    /// StartSettingStatic_M comes before this where an empty title needs a default: on a Chinese
    /// phone it fills one in, elsewhere it passes the title on as it is.
    /// </summary>
    [KnownOutside] public void StartSettingStatic(string? pageTitle) => Sdk.StartSettingStatic(pageTitle);
    [KnownOutside] public bool IsShowMoreSettingStatic() => Sdk.IsShowMoreSettingStatic();
    [KnownOutside] public int GameGetDevicePerformanceScore() => Sdk.GameGetDevicePerformanceScore();
    [KnownOutside] public string? GameGetDevicePerformanceJson() => Sdk.GameGetDevicePerformanceJson();
    public string? GetGameNetGroup() => Sdk.GetGameNetGroup();
    [KnownOutside] public void ReportException(int etype, string? ename, string? message, string? stackTrace, bool quitProgram) =>
        Sdk.ReportException(etype, ename, message, stackTrace, quitProgram);
    [KnownOutside] public void Copy2SystemDCIM(string? copyFile) => Sdk.Copy2SystemDCIM(copyFile);
}
