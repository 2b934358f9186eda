/*
 * Checks when AdsManager shows interstitials and how it pauses the game meanwhile. Time is read
 * from Clock.TimeScale and advanced by stepping frames, while the scripted SDK supplies the
 * elapsed seconds and records the calls. The results of an advert come back as native messages and
 * are passed on through the manager's events.
 */
namespace Tests.Sdk.Bridge;

public sealed class InterstitialTests : BridgeGame
{
    static AdsManager Ads => AdsManager.Instance!;

    [Fact]
    public void Interstitials_wait_for_their_minimum_time_and_end_with_the_removal_of_adverts()
    {
        // One second short of the minimum of 60: nothing is shown, so the clock keeps running. At
        // exactly 60 the advert is allowed.
        sdk["getDurationTimeStatic"] = 59;
        Ads.SetFirstInterstTimes(60);
        Ads.ShowInterst(true);
        Assert.Equal(1, Clock.TimeScale);
        sdk["getDurationTimeStatic"] = 60;
        Ads.ShowInterst(false);
        Assert.Equal("showInterstitialStatic(SDKTest)", sdk.Calls[^1]);

        Ads.SetRemoveAds_M();
        sdk.Calls.Clear();
        Ads.ShowInterst(true);
        Ads.ShowBanner(1, true);
        Assert.False(Ads.IsCanShowInters());
        // After the removal the manager may still ask for the removal state, but no request to
        // show an advert may get through.
        Assert.All(sdk.Calls, call => Assert.Equal("getRemoveAdsState()", call));
        Ads.SetRestoreAdsStatic_Override();
        Ads.ShowBanner(1, true);
        Assert.Equal("showBannerStatic(1, True)", sdk.Calls[^1]);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0.5)]
    [InlineData(0)]
    public void Overlapping_pauses_restore_the_original_time_scale(float before)
    {
        var input = new SceneObject("input").Add<EventSystem>();
        Clock.TimeScale = before;
        Ads.ShowInterst(true);
        game.Step(20);
        // The second pause begins while the time scale is already 0, and must not take that for
        // the value to restore. Starting from 0.5, the scale is still 0 after 40 frames, because
        // the second pause outlasts the first, and 0.5 again after 60.
        Ads.ShowInterst(true);
        game.Step(20);
        Assert.Equal((0, false), (Clock.TimeScale, input.IsEffectivelyEnabled));
        game.Step(20);
        Assert.Equal((before, true), (Clock.TimeScale, input.IsEffectivelyEnabled));
    }

    [Fact]
    public void A_game_that_is_paused_during_an_interstitial_stays_paused()
    {
        GameFrameWorkMono.Init();
        Ads.ShowInterst(true);
        // The game's own pause starts during the advert's pause, whose end must not set the clock
        // running again.
        GameFrameEntry.PauseGame(true, true);
        game.Step(60);
        Assert.Equal(0, Clock.TimeScale);
    }

    [Fact]
    public void Results_are_reported_and_the_game_pauses_only_if_an_interstitial_is_ready()
    {
        var heard = new List<string>();
        Ads.InterstPlayCallBack += shown => heard.Add("shown " + shown);
        Ads.InterstCloseCallBack += () => heard.Add("closed");
        // The result is requested although no readiness is scripted; the missing answer counts as
        // not ready, so time is not stopped.
        Ads.ShowTimerInterst("level", true);
        Assert.Equal(1, Clock.TimeScale);
        Assert.Equal(["showInterstitialResult(SDKTest, level, 1)", "isInterstitialReadyStatic(SDKTest, 1)"], sdk.Calls[^2..]);
        Receive("showInterstitialResult", """{"result":"1"}""");
        // Text that is not JSON is reported as an advert that was not shown, so the listener still
        // gets an answer.
        Receive("showInterstitialResult", "nothing");
        Receive("showInterstitialClose");
        Assert.Equal(["shown True", "shown False", "closed"], heard);
    }
}
