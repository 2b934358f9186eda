/*
 * AddHandlers registers the desktop's answers to the SDK's advert calls by name. Videos and
 * interstitials become screens queued in DesktopScreens, and their results go back to the game
 * through NativeMessages. If SkipsAds is set or a screen can't be queued, the result is sent at
 * once, so the game isn't left waiting.
 */
namespace KVNSDK;

/// <summary>Replaces adverts on the desktop, where there are none, with short scenes that the toys play.</summary>
static class DesktopAds
{
    /// <summary>Minimum time in seconds between two interstitials.</summary>
    const double PlayBetweenBreaks = 600;

    public static void AddHandlers(DesktopSDK sdk)
    {
        var memory = sdk.Memory;
        // Captured by the local functions, so both interstitial handlers share one deadline.
        // Starting at 0, it lets the first break through at once; a break at 100 s makes the next
        // one due at 700 s.
        var nextBreak = 0.0;
        sdk.AddHandler("isShowVideoStatic", true);
        sdk.AddHandler("isVideoReadyStatic", true);
        sdk.AddHandler("showVideoStatic", args => ShowVideo(sdk, args[0]));
        sdk.AddHandler("isInterstitialReadyStatic", _ => IsBreakDue());
        sdk.AddHandler("showInterstitialStatic", _ => TakeBreak());
        sdk.AddHandler("showInterstitialResult", _ => TakeBreak());
        // Icon adverts lead to other games, so show the menu of all games instead.
        sdk.AddHandler("showIconAds", _ => GameFrameEntry.BackToGameGameMenu());
        // The game's name is read at each call, so the answer follows the running game, not the
        // one at registration.
        sdk.AddHandler("getRemoveAdsState", _ => memory.GamesWithoutAds.Contains(AppSetting.MineGameName) ? 1 : 0);
        sdk.AddHandler("setRemoveAdsStatic", _ => memory.ApplyAndSaveChange(() => memory.GamesWithoutAds.Add(AppSetting.MineGameName)));
        sdk.AddHandler("setRestoreAdsStatic", _ => memory.ApplyAndSaveChange(() => memory.GamesWithoutAds.Remove(AppSetting.MineGameName)));
        sdk.AddHandler("getAdsStatusStatic", _ => sdk.Settings.SkipsAds ? 0 : FeedCard.PictureAndFooter);
        sdk.AddHandler("showAdsStatic", args => FeedCard.ShowCard((int[]?)args[2], (int[]?)args[3], (int[]?)args[4], (int[]?)args[5]));
        sdk.AddHandler("removeAdsWidgetStatic", args => FeedCard.RemoveCard((int)args[0]!));
        sdk.AddHandler("setAdsVisibleStatic", args => FeedCard.SetVisible((int)args[0]!, (bool)args[1]!));
        sdk.AddHandler("requestGameOverBigAdsStatic", _ => NativeMessages.SendMessage("requestGameOverBigAdsCallback", """{"result":"1"}"""));
        sdk.AddHandler("delayShowBigAdsStatic", false);
        NativeMessages.SendMessage("setVideoButtonStatus", """{"status":"2"}""");

        bool IsBreakDue() => Clock.UnscaledTime >= nextBreak;

        bool TakeBreak()
        {
            if (!IsBreakDue()) return false;
            // Set before the screen ends, so the wait counts from the start of a break, and also
            // if SkipsAds lets no screen appear.
            nextBreak = Clock.UnscaledTime + PlayBetweenBreaks;
            ShowInterstitial(sdk);
            return true;
        }
    }

    static void ShowVideo(DesktopSDK sdk, object? flag)
    {
        // Without a screen the video counts as watched; otherwise the answer waits for Ended,
        // which tells whether it was.
        if (sdk.Settings.SkipsAds || !DesktopScreens.TryEnqueueScreen<VideoScreen>("Sdk/VideoScreen", screen => screen.Ended += Answer)) Answer(true);

        // The flag is returned unchanged with the result, where 0 means watched: flag 5, watched
        // to the end, gives videoFlag "5" and result "0".
        void Answer(bool isWatched) => NativeMessages.SendMessage("afterVideo", $$"""{"videoFlag":"{{flag}}","result":"{{(isWatched ? 0 : 1)}}"}""");
    }

    static void ShowInterstitial(DesktopSDK sdk)
    {
        if (sdk.Settings.SkipsAds || !DesktopScreens.TryEnqueueScreen<BreakScreen>("Sdk/BreakScreen", screen => screen.Ended += _ => Answer())) Answer();

        static void Answer()
        {
            NativeMessages.SendMessage("showInterstitialResult", """{"result":"1"}""");
            NativeMessages.SendMessage("showInterstitialClose");
        }
    }
}
