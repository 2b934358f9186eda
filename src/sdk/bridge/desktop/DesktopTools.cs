namespace KVNSDK;

/// <summary>Handles the SDK's services of the device and the platform, such as the clipboard, links and the server's time.</summary>
static class DesktopTools
{
    public static void AddHandlers(DesktopSDK sdk)
    {
        sdk.AddHandler("isDebugVersion", sdk.Settings.IsDebugVersion);
        // The result 1 means that this program, not the SDK, shows the menu of games.
        sdk.AddHandler("getGameHomePageEngineStatic", 1);
        // This method returns the time in the servers' time zone, which is eight hours ahead of the games' timestamps.
        var time = new DesktopTime();
        sdk.AddHandler("getServerTimeByServerTimeZoneStatic", _ => time.GetTimestamp() is not 0 and var now ? now + SDKToolManager.ServerTimeDifference : 0);
        sdk.AddHandler("getServerTimeStatic", _ => time.GetTimestamp());
        sdk.AddHandler("getDurationTimeStatic", _ => (int)Clock.UnscaledTime);
        foreach (var method in (string[])["isSupportLogStatic", "isShowRealNameRegistration", "isShowContactInformation", "canShowOppoGameCenterStatic"])
            sdk.AddHandler(method, false);
        // The result 0 would show a button with the game's licence number, but the desktop version has none.
        sdk.AddHandler("getGameBanHaoType", 1);
        sdk.AddHandler("getNetworkingStateStatic", 1);
        sdk.AddHandler("getNetworkTypeStatic", "wifi");
        sdk.AddHandler("getGameNetGroup", "O");
        sdk.AddHandler("getGameCDNDomainStatic", _ => ServerAddress.ContentHost);
        sdk.AddHandler("CheckAssetExist", args => File.Exists(Path.Combine(App.ContentFolder, $"{args[0]}")));
        sdk.AddHandler("openUrl", args => App.OpenUrl((string?)args[0] ?? ""));
        sdk.AddHandler("copyMsgToClipboard", args => Clipboard.Text = (string?)args[0] ?? "");
        sdk.AddHandler("getClipboardMsg", _ => Clipboard.Text);
        sdk.AddHandler("isShowPolicy", true);
        sdk.AddHandler("gotoPrivacyPolicyStatic", _ => OpenTextScreen("Sdk_Policy", ServerAddress.IsAnySet ? "Sdk_ServerPolicyText" : "Sdk_PolicyText"));
        sdk.AddHandler("gotoTermsServiceStatic", _ => OpenTextScreen("Sdk_UserProtocol", "Sdk_TermsText"));
        sdk.AddHandler("reportException", args =>
        {
            CrashReports.WriteReport($"{args[1]}: {args[2]}\n{args[3]}");
            if (args[4] is true) App.Quit();
        });
        // Calls without effect: a desktop can't vibrate, and doesn't need to know which game has started.
        foreach (var method in (string[])["vibrateStatic", "u3DGameStart", "setGameId"]) sdk.AddHandler(method, _ => { });
        sdk.AddHandler("checkTestModeStatic", _ => NativeMessages.SendMessage("checkTestModeCallback", """{"code":"0"}"""));
    }

    static void OpenTextScreen(string title, string text) =>
        DesktopScreens.TryEnqueueScreen<PaperScreen>("Sdk/Paper", paper => paper.SetTranslatedTexts(title, text));
}
