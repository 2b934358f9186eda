/*
 * Drives the gallery game through the overlays that the desktop's SDK puts above it. The
 * constructor opens the gallery's page of buttons and connects the video button to the rewards
 * list, so each test starts with that page open and reads the outcome of its videos from the list.
 * Tap, WaitFor and WatchToEnd advance the game by frames, and nothing moves between these calls.
 * Some tests also move the clock to reach times that would take minutes or days.
 */
using System.Globalization;
using Gallery;

namespace Tests.Sdk.Bridge;

/// <summary>Tests the screens that the desktop's SDK shows above a game: videos, interstitials, questions, notifications and toasts.</summary>
public sealed class DesktopScreenTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly HeadlessGame game;
    /// <summary>
    /// Receives one value for each finished video: true if it was watched to its end, false if it
    /// was closed early.
    /// </summary>
    readonly List<bool> rewards = [];

    public DesktopScreenTests()
    {
        PackedGames.EnsurePacked();
        game = new(GalleryGame.Options(folder.Path));
        WaitFor("Buttons");
        // The menu exists by now, and these frames let it settle before the tap that opens the
        // page with the video button.
        game.Step(60);
        Tap("Buttons");
        Find("Video").Get<UIVideoBtn>()!.AddVideoPlayCallBack(rewards.Add);
    }

    public void Dispose()
    {
        game.Dispose();
        folder.Dispose();
    }

    static SceneObject Find(string name) => Scenes.Find(name)!;
    void WaitFor(string name) => Assert.True(game.StepUntil(() => Scenes.Find(name) != null), name);

    void Tap(string name)
    {
        game.Tap(Find(name));
        // Leaves time for a screen or question to open or close, so the next tap can find its
        // target.
        game.Step(45);
    }

    void WatchToEnd() => Assert.True(game.StepUntil(() => Scenes.Find("VideoScreen") == null, 8));

    [Fact]
    public void A_watched_video_is_rewarded_and_pauses_the_game()
    {
        Tap("Video");
        Assert.NotNull(Scenes.Find("VideoScreen"));
        // Taken while the video is already showing. The game's clock must still have this value
        // when the video ends, because the video pauses the game.
        var before = Clock.Time;
        game.Step(60 * 4);
        Assert.Empty(rewards);
        WatchToEnd();
        Assert.Equal(before, Clock.Time);
        // The reward is delivered in the frames after the screen has gone, not at the moment it
        // closes.
        game.Step(2);
        Assert.Equal([true], rewards);
    }

    [Fact]
    public void Closing_a_video_early_gives_no_reward_and_asks_for_confirmation_once()
    {
        Tap("Video");
        Tap("Close");
        // BtnTrue continues the video. The next tap on Close then ends it without another
        // question, and the callback gets false.
        Tap("BtnTrue");
        Assert.NotNull(Scenes.Find("VideoScreen"));
        Tap("Close");
        Assert.Null(Scenes.Find("VideoScreen"));
        Assert.Equal([false], rewards);

        game.Step(60 * 5);
        Tap("Video");
        // A new video asks again, so the confirmation counts for one video only. Here BtnFalse
        // leaves at once, which adds the second false.
        Tap("Close");
        Tap("BtnFalse");
        Assert.Equal([false, false], rewards);
    }

    [Fact]
    public void Two_quick_clicks_are_rewarded_once()
    {
        game.Tap(Find("Video"));
        game.Tap(Find("Video"));
        WaitFor("VideoScreen");
        WatchToEnd();
        // A second video caused by the second click would have time to appear here.
        game.Step(60 * 5);
        Assert.Null(Scenes.Find("VideoScreen"));
        Assert.Equal([true], rewards);
    }

    [Fact]
    public void A_paused_game_stays_paused_after_a_video()
    {
        var heard = new List<object?>();
        // The listener is added before the game is paused, so the empty list checked at the end
        // covers the pause itself as well as the video.
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, args => heard.Add(args![0]));
        GameFrameEntry.PauseGame(true, true);
        Tap("Video");
        WatchToEnd();
        game.Step(2);
        Assert.Equal([true], rewards);
        // The video must restore the state it found, so the time scale stays 0 instead of
        // returning to 1.
        Assert.Equal((0, true), (Clock.TimeScale, GameFrameEntry.IsPauseGame()));
        Assert.Empty(heard);
    }

    [Fact]
    public void A_tap_closes_an_interstitial()
    {
        AdsManager.Instance!.ShowInterst(false);
        WaitFor("BreakScreen");
        game.Step(20);
        Assert.NotNull(Scenes.Find("BreakScreen"));
        // The tap lands on a plain point of the screen and not on a named button.
        game.Tap(new System.Numerics.Vector2(360, 900));
        game.Step(2);
        Assert.Null(Scenes.Find("BreakScreen"));
    }

    [Fact]
    public void Videos_count_as_watched_at_once_if_the_settings_skip_adverts()
    {
        // With this setting no video screen has to be watched, and the frames within Tap are
        // enough for the reward to arrive.
        DesktopSDK.Current!.Settings.SkipsAds = true;
        Tap("Video");
        Assert.Equal([true], rewards);
    }

    [Fact]
    public void A_button_sells_its_product()
    {
        Tap("BtnClose");
        Tap("Services");
        var button = Find("Buy").Get<IAPButton>()!;
        Assert.Equal("¥6.00", button.m_PriceText!.Text);
        Tap("Buy");
        Tap("BtnTrue");
        Assert.Equal("Gold", HomeUI.Happened);
        // An unknown product leaves the price empty, and the label shows the button's default
        // price instead.
        button.ResetIapBtnData("Unknown", null, 0);
        Assert.Equal(("", button.m_DefaultPrice), (button.Price, button.m_PriceText.Text));

        IapManager.Instance!.UnregisterProducts();
        // A copy made while no products are registered has nothing to sell and must hide itself
        // within one frame.
        var later = button.Object.Clone(button.Object.Parent!);
        game.Step();
        Assert.False(later.IsActive);
    }

    [Fact]
    public void An_interstitial_closes_by_itself_and_the_game_continues()
    {
        // Kept to check that the same event system is current again after the interstitial, since
        // otherwise the tap on "Fight" could not reach the menu.
        var input = EventSystem.Current;
        AdsManager.Instance!.ShowInterst(true);
        game.Step(60);
        Assert.NotNull(Scenes.Find("BreakScreen"));
        Assert.True(game.StepUntil(() => Scenes.Find("BreakScreen") == null, 4));
        game.Step(2);
        Assert.Equal((1, input), (Clock.TimeScale, EventSystem.Current));
        Tap("Fight");
        Assert.Equal("Fight", HomeUI.Happened);

        // The next interstitial is shown after ten minutes.
        const float frame = 0.25f;
        // 590 s in steps of 0.25 s are 2360 steps, which is still within the ten minutes, so the
        // next request must show nothing. The 40 steps further down add the missing 10 s.
        game.Step((int)(590 / frame), frame);
        AdsManager.Instance!.ShowInterst(true);
        game.Step(60);
        Assert.Null(Scenes.Find("BreakScreen"));
        game.Step((int)(10 / frame), frame);
        AdsManager.Instance!.ShowInterst(true);
        game.Step(60);
        Assert.NotNull(Scenes.Find("BreakScreen"));
    }

    /// <summary>
    /// Escape opens a question in which BtnTrue stays and BtnFalse quits. Escape also closes an
    /// open question, so two presses in a row leave neither a question nor a quitting program.
    /// </summary>
    [Fact]
    public void The_back_key_asks_before_the_program_ends()
    {
        PressEscape();
        Tap("BtnTrue");
        PressEscape();
        PressEscape();
        Assert.Null(Scenes.Find("BtnFalse"));
        Assert.False(App.IsQuitting);
        PressEscape();
        Tap("BtnFalse");
        Assert.True(App.IsQuitting);
    }

    void PressEscape()
    {
        game.Touch.PressAndReleaseKey(Key.Escape);
        game.Step(45);
    }

    [Fact]
    public void Notifications_are_shown_on_time_and_missed_ones_are_dropped()
    {
        ScheduleNotification("soon", 3);
        ScheduleNotification("taken back", 3);
        ScheduleNotification("daily", 5, repeatType: 1);
        SDKToolManager.Instance!.ClearNotify("taken back");
        // Still before the first start time, so even the object that holds the toasts must not
        // exist yet. The cleared notification would be due together with "soon".
        game.Step(60 * 2);
        Assert.Null(Scenes.Find("Toasts"));
        Assert.True(game.StepUntil(() => ToastText == "Come back\nsoon", 2));
        Assert.True(game.StepUntil(() => ToastText == "Come back\ndaily", 4));

        ScheduleNotification("missed", 60);
        // "missed" was due after a minute and is long past, so it is dropped. "daily" repeats and
        // moves to its next occurrence, which must lie within the coming 24 hours.
        Clock.SetUtcNow(Clock.UtcNow.AddDays(2.5));
        var next = new DesktopSDK().Memory.Notifications;
        Assert.Equal(["daily"], next.Select(planned => planned.notifyId));
        Assert.InRange(DateTime.Parse(next[0].startTimeStr!, CultureInfo.InvariantCulture) - Clock.Now, TimeSpan.Zero, TimeSpan.FromDays(1));
    }

    /// <summary>
    /// Null until the first toast has created its container.
    /// </summary>
    static string? ToastText => Scenes.Find("Toasts")?.Find("Toast")!.Find("Text")!.Get<Label>()!.Text;

    static void ScheduleNotification(string id, int seconds, int repeatType = 0) => SDKToolManager.Instance!.CreateNotify(new()
    {
        notifyId = id, title = "Come back", content = id, repeatType = repeatType,
        startTimeStr = Clock.Now.AddSeconds(seconds).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture),
    });

    [Fact]
    public void Toasts_are_shown_one_after_the_other_and_repeated_ones_only_once()
    {
        foreach (var text in (string[])["one", "two", "two"]) SDKToolManager.Instance!.ShowToast(text);
        var toast = Scenes.Find("Toasts")!.Find("Toast")!;
        var (look, words) = (toast.Get<CanvasGroup>()!, toast.GetInDescendants<Label>(inactiveToo: true)!);
        var seen = new List<string>();
        for (var i = 0; i < 60 * 6; i++)
        {
            game.Step();
            // A toast counts as seen only while it is active and not fully transparent, so a text
            // that is merely prepared is not recorded.
            if (toast.IsActive && look.Alpha > 0 && !seen.Contains(words.Text)) seen.Add(words.Text);
        }
        Assert.Equal(["one", "two"], seen);
        // After these 360 frames no toast may still be visible.
        Assert.Equal(0, look.Alpha);
    }
}
