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
        var time = new DesktopTime();
        sdk.On("getServerTimeByServerTimeZoneStatic", _ => time.Now is not 0 and var now ? now + SDKToolManager.ServerTimeDifference : 0);
        sdk.On("getServerTimeStatic", _ => time.Now);
        sdk.On("getDurationTimeStatic", _ => (int)Clock.UnscaledTime);
        foreach (var question in (string[])["isSupportLogStatic", "isShowRealNameRegistration", "isShowContactInformation", "canShowOppoGameCenterStatic"])
            sdk.On(question, false);
        // There is no number of approval to show.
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
        // A desktop doesn't shake, and needs no telling that a game begins.
        foreach (var order in (string[])["vibrateStatic", "u3DGameStart", "setGameId"]) sdk.On(order, _ => { });
        sdk.On("checkTestModeStatic", _ => NativeMessages.Send("checkTestModeCallback", """{"code":"0"}"""));
    }

    static void Read(string title, string text) => DesktopScreens.Open<PaperScreen>("Sdk/Paper", paper => paper.Write(title, text));
}
