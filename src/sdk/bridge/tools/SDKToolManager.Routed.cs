namespace KVNSDK;

// Calls that are forwarded to the SDK.
public sealed partial class SDKToolManager
{
    public void VibrateStatic(long milliseconds, int shakeLevel) => Sdk.VibrateStatic(milliseconds, shakeLevel);
    public void ShowToast(string? msg) => Sdk.ShowToast(msg);
    public void ShowExitDialog() => Sdk.ShowExitDialog();
    public void OpenUrl(string? url) => Sdk.OpenUrl(url);
    public void CopyMsgToClipboard(string? msg) => Sdk.CopyMsgToClipboard(msg);
    public string? GetClipboardMsg() => Sdk.GetClipboardMsg();
    public void GotoAppStore(string? packageName) => Sdk.GotoAppStore(packageName);
    public string? GetNetworkTypeStatic() => Sdk.GetNetworkTypeStatic();
    public bool IsShowPolicy() => Sdk.IsShowPolicy();
    public void GotoTermsServiceStatic() => Sdk.GotoTermsServiceStatic();
    public void GotoPrivacyPolicyStatic() => Sdk.GotoPrivacyPolicyStatic();
    public void OpenApp(int id) => Sdk.OpenApp(id);
    public bool IsAppInstalled(int id) => Sdk.IsAppInstalled(id);
    public bool IsShowRealNameRegistration() => Sdk.IsShowRealNameRegistration();
    public bool IsShowContactInformation() => Sdk.IsShowContactInformation();
    public int GetDurationTimeStatic() => Sdk.GetDurationTimeStatic();
    public bool OnlineResStatic() => Sdk.OnlineResStatic();
    public void U3DGameStart() => Sdk.U3DGameStart();
    public int GetDaysByFirstLaunch() => Sdk.GetDaysByFirstLaunch();
    public bool IsDebugVersion() => Sdk.IsDebugVersion();
    public int GetGameBanHaoType() => Sdk.GetGameBanHaoType();
    public void ShowGameBanHao() => Sdk.ShowGameBanHao();
    public void ShowUnionGameStatic(int gameType, string? gameName) => Sdk.ShowUnionGameStatic(gameType, gameName);
    public void GoUnionGameHomeStatic() => Sdk.GoUnionGameHomeStatic();
    public int GetGameHomePageEngineStatic() => Sdk.GetGameHomePageEngineStatic();
    public string? GetPreviousVersion() => Sdk.GetPreviousVersion();
    public int GetNetworkingStateStatic() => Sdk.GetNetworkingStateStatic();
    public string? GetShiLingTiShiStatic() => Sdk.GetShiLingTiShiStatic();
    public void SetAppDebugStatic(int debug) => Sdk.SetAppDebugStatic(debug);
    public int GetAppDebugStatic(int debugLevel) => Sdk.GetAppDebugStatic(debugLevel);
    public void OpenOppoGameCenterStatic() => Sdk.OpenOppoGameCenterStatic();
    public int GetKeyboardHeightStatic() => Sdk.GetKeyboardHeightStatic();
    public long GetServerTimeByServerTimeZoneStatic() => Sdk.GetServerTimeByServerTimeZoneStatic();
    public int GetAppInfoPageVersion() => Sdk.GetAppInfoPageVersion();
    public bool IsPocoTestStatic() => Sdk.IsPocoTestStatic();
    public void SetUserProperty(string? jsonString, bool isSaveToLocal) => Sdk.SetUserProperty(jsonString, isSaveToLocal);
    public bool CheckCanOpenAppStatic(string? packageName, string? appleUrl) => Sdk.CheckCanOpenAppStatic(packageName, appleUrl);
    public bool OpenJumpAppActionStatic(string? packageName, string? appleUrl) => Sdk.OpenJumpAppActionStatic(packageName, appleUrl);
    public void CheckTestModeStatic() => Sdk.CheckTestModeStatic();
    public string? GetOpenAppUserInfoStatic() => Sdk.GetOpenAppUserInfoStatic();
    public bool IsSupportLogStatic() => Sdk.IsSupportLogStatic();
    public void SetForbiddenBackPressStatic(bool forbidden) => Sdk.SetForbiddenBackPressStatic(forbidden);
    public long GetServerTimeStatic() => Sdk.GetServerTimeStatic();
    public bool IsCurrentVersionOnlineParam() => Sdk.IsCurrentVersionOnlineParam();
    public void StartSettingStatic(string? pageTitle) => Sdk.StartSettingStatic(pageTitle);
    public bool IsShowMoreSettingStatic() => Sdk.IsShowMoreSettingStatic();
    public int GameGetDevicePerformanceScore() => Sdk.GameGetDevicePerformanceScore();
    public string? GameGetDevicePerformanceJson() => Sdk.GameGetDevicePerformanceJson();
    public string? GetGameNetGroup() => Sdk.GetGameNetGroup();
    public void ReportException(int etype, string? ename, string? message, string? stackTrace, bool quitProgram) =>
        Sdk.ReportException(etype, ename, message, stackTrace, quitProgram);
    public void Copy2SystemDCIM(string? copyFile) => Sdk.Copy2SystemDCIM(copyFile);
}
