namespace KVNSDK;

/// <summary>Handles the SDK's services of the device and the platform, such as the clipboard, links and the server's time.</summary>
static class DesktopTools
{
    public static void Add(DesktopSDK sdk)
    {
        sdk.On("isDebugVersion", sdk.Settings.IsDebugVersion);
        // 1 means that this program shows the menu of games itself.
        sdk.On("getGameHomePageEngineStatic", 1);
        // This method returns the time in the servers' time zone, which is eight hours ahead of the games' timestamps.
        var time = new DesktopTime();
        sdk.On("getServerTimeByServerTimeZoneStatic", _ => time.Now is not 0 and var now ? now + SDKToolManager.ServerTimeDifference : 0);
        sdk.On("getServerTimeStatic", _ => time.Now);
        sdk.On("getDurationTimeStatic", _ => (int)Clock.UnscaledTime);
        foreach (var question in (string[])["isSupportLogStatic", "isShowRealNameRegistration", "isShowContactInformation", "canShowOppoGameCenterStatic"])
            sdk.On(question, false);
        // 0 would show a button with the game's licence number, which there is none of here.
        sdk.On("getGameBanHaoType", 1);
        sdk.On("getNetworkingStateStatic", 1);
        sdk.On("getNetworkTypeStatic", "wifi");
        sdk.On("getGameNetGroup", "O");
        sdk.On("getGameCDNDomainStatic", _ => ServerAddress.ContentHost);
        sdk.On("CheckAssetExist", args => File.Exists(Path.Combine(App.ContentFolder, $"{args[0]}")));
        sdk.On("openUrl", args => App.OpenUrl((string?)args[0] ?? ""));
        sdk.On("copyMsgToClipboard", args => Clipboard.Text = (string?)args[0] ?? "");
        sdk.On("getClipboardMsg", _ => Clipboard.Text);
        sdk.On("isShowPolicy", true);
        sdk.On("gotoPrivacyPolicyStatic", _ => Read("Sdk_Policy", "Sdk_PolicyText"));
        sdk.On("gotoTermsServiceStatic", _ => Read("Sdk_UserProtocol", "Sdk_TermsText"));
        sdk.On("reportException", args =>
        {
            CrashReports.Write($"{args[1]}: {args[2]}\n{args[3]}");
            if (args[4] is true) App.Quit();
        });
        // Calls without effect: a desktop can't vibrate, and doesn't need to know which game has started.
        foreach (var order in (string[])["vibrateStatic", "u3DGameStart", "setGameId"]) sdk.On(order, _ => { });
        sdk.On("checkTestModeStatic", _ => NativeMessages.Send("checkTestModeCallback", """{"code":"0"}"""));
    }

    static void Read(string title, string text) => DesktopScreens.Open<PaperScreen>("Sdk/Paper", paper => paper.Write(title, text));
}
