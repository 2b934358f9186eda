namespace KVNSDK;

/// <summary>Replaces adverts on the desktop, where there are none, with short scenes that the toys play.</summary>
static class DesktopAds
{
    /// <summary>Minimum time in seconds between two interstitials.</summary>
    const double PlayBetweenBreaks = 180;

    public static void Add(DesktopSDK sdk)
    {
        var memory = sdk.Memory;
        var nextBreak = 0.0;
        sdk.On("isShowVideoStatic", true);
        sdk.On("isVideoReadyStatic", true);
        sdk.On("showVideoStatic", args => ShowVideo(sdk, args[0]));
        sdk.On("isInterstitialReadyStatic", _ => IsBreakDue());
        sdk.On("showInterstitialStatic", _ => TakeBreak());
        sdk.On("showInterstitialResult", _ => TakeBreak());
        // Icon adverts lead to other games, so show the menu of all games instead.
        sdk.On("showIconAds", _ => GameFrameEntry.BackToGameGameMenu());
        sdk.On("getRemoveAdsState", _ => memory.GamesWithoutAds.Contains(AppSetting.MineGameName) ? 1 : 0);
        sdk.On("setRemoveAdsStatic", _ => memory.Change(() => memory.GamesWithoutAds.Add(AppSetting.MineGameName)));
        sdk.On("setRestoreAdsStatic", _ => memory.Change(() => memory.GamesWithoutAds.Remove(AppSetting.MineGameName)));
        sdk.On("getAdsStatusStatic", _ => sdk.Settings.SkipsAds ? 0 : FeedCard.PictureAndFooter);
        sdk.On("showAdsStatic", args => FeedCard.Show((int[]?)args[2], (int[]?)args[3], (int[]?)args[4], (int[]?)args[5]));
        sdk.On("removeAdsWidgetStatic", args => FeedCard.Remove((int)args[0]!));
        sdk.On("setAdsVisibleStatic", args => FeedCard.SetVisible((int)args[0]!, (bool)args[1]!));
        sdk.On("requestGameOverBigAdsStatic", _ => NativeMessages.Send("requestGameOverBigAdsCallback", """{"result":"1"}"""));
        sdk.On("delayShowBigAdsStatic", false);
        NativeMessages.Send("setVideoButtonStatus", """{"status":"2"}""");

        bool IsBreakDue() => Clock.UnscaledTime >= nextBreak;

        bool TakeBreak()
        {
            if (!IsBreakDue()) return false;
            nextBreak = Clock.UnscaledTime + PlayBetweenBreaks;
            ShowInterstitial(sdk);
            return true;
        }
    }

    static void ShowVideo(DesktopSDK sdk, object? flag)
    {
        if (sdk.Settings.SkipsAds || !DesktopScreens.Open<VideoScreen>("Sdk/VideoScreen", screen => screen.Ended += Answer)) Answer(true);

        void Answer(bool isWatched) => NativeMessages.Send("afterVideo", $$"""{"videoFlag":"{{flag}}","result":"{{(isWatched ? 0 : 1)}}"}""");
    }

    static void ShowInterstitial(DesktopSDK sdk)
    {
        if (sdk.Settings.SkipsAds || !DesktopScreens.Open<BreakScreen>("Sdk/BreakScreen", screen => screen.Ended += _ => Answer())) Answer();

        static void Answer()
        {
            NativeMessages.Send("showInterstitialResult", """{"result":"1"}""");
            NativeMessages.Send("showInterstitialClose");
        }
    }
}
