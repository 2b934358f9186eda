namespace KVNSDK;

/// <summary>Services of device and platform.</summary>
static class DesktopTools
{
    public static void Add(DesktopSDK sdk)
    {
        sdk.On("isDebugVersion", sdk.Settings.IsDebugVersion);
        // This program draws the menu of games itself.
        sdk.On("getGameHomePageEngineStatic", 1);
        // The servers' zone is eight hours ahead of the time that games count by.
        sdk.On("getServerTimeByServerTimeZoneStatic", _ => TimeHelper.ToTimestampLong(Clock.Now) + SDKToolManager.ServerTimeDifference);
        sdk.On("getServerTimeStatic", _ => TimeHelper.ToTimestampLong(Clock.Now));
        sdk.On("getDurationTimeStatic", _ => (int)Clock.UnscaledTime);
        sdk.On("getNetworkingStateStatic", 1);
        sdk.On("getNetworkTypeStatic", "wifi");
        sdk.On("getGameNetGroup", "O");
        // 0 would ask for the button of a notice that isn't here.
        sdk.On("getGameBanHaoType", 1);
        sdk.On("openUrl", args => App.OpenUrl((string?)args[0] ?? ""));
        sdk.On("copyMsgToClipboard", args => Clipboard.Text = (string?)args[0] ?? "");
        sdk.On("getClipboardMsg", _ => Clipboard.Text);
        // A desktop doesn't shake.
        sdk.On("vibrateStatic", _ => { });
        sdk.On("checkTestModeStatic", _ => NativeMessages.Send("checkTestModeCallback", """{"code":"0"}"""));
    }
}
