/*
 * Tests video buttons on widgets and models from their appearance to the reward. The constructor
 * registers the rows that describe the buttons, AddButton creates a button for one row, and the
 * tests click it, let frames pass and answer with SendVideoResult. What the game hears is
 * collected in heard, and what the SDK is told is mostly read with TakeCalls. The frames matter:
 * tracking and the start of a video come some time after the appearance or the click.
 */
using System.Numerics;

namespace Tests.Sdk.Bridge;

public sealed class VideoButtonTests : BridgeGame
{
    /// <summary>
    /// Missing has no row in the constructor's data, to test a button with an unknown id.
    /// </summary>
    const int Reward = 1, Revive = 2, Waiting = 3, Missing = 4;

    readonly List<string> heard = [];

    public VideoButtonTests()
    {
        AppSetting.MineGameName = "Demo";
        ReportManager.useReportType = UseReportType.ALL;
        VideoBtnManager.SetVideoBtnData(new()
        {
            [Reward] = new() { id = Reward, showType = BtnShowType.MultipleShow, AudioId = -1, ReportLable = "coins" },
            [Revive] = new() { id = Revive, showType = BtnShowType.SingleShow, AudioId = -1, VideFlag = 1 },
            [Waiting] = new() { id = Waiting, showType = BtnShowType.Condition, AudioId = -1, ReportLable = "skin" },
        });
        (sdk["isShowVideoStatic"], sdk["isVideoReadyStatic"]) = (true, true);
    }

    T AddButton<T>(int row) where T : Component, IKVNVideoBtn, new()
    {
        // Stays inactive until the id and the listeners are set, so they are in place when the
        // button first becomes active.
        var host = new SceneObject("button", active: false);
        var button = host.Add<T>();
        if (button is UIVideoBtn widget)
        {
            widget.videoID = row;
            widget.AddVideoBtnEvent(active => heard.Add("click " + active));
            widget.AddVideoPlayCallBack(success => heard.Add("video " + success));
        }
        else if (button is ModelVideoBtn model) model.videoID = row;
        host.SetActive(true);
        return button;
    }

    void SendVideoResult(int result) => Receive("afterVideo", $$"""{"videoFlag":"0","result":"{{result}}"}""");

    /// <summary>Returns the analytics events and advert calls since the last call of this method. Typed events are shortened to their names.</summary>
    string TakeCalls()
    {
        // A typed event such as onNewEvent(video_show, ...) becomes video_show; other calls stay
        // whole.
        var told = sdk.Calls.Where(call => call.StartsWith("on") || call.StartsWith("track") || call.StartsWith("show"))
            .Select(call => call.StartsWith("onNewEvent") ? call["onNewEvent(".Length..].Split(',')[0] : call).ToArray();
        // The array is already built at this point. A query still unevaluated would find the
        // cleared list and return nothing.
        sdk.Calls.Clear();
        return string.Join(" ", told);
    }

    [Fact]
    public void Every_step_from_the_appearance_to_the_reward_is_reported()
    {
        var button = AddButton<UIVideoBtn>(Reward);
        game.Step(70);
        Assert.Equal("video_show trackVideoStatic(1) trackVideoStatic(2)", TakeCalls());
        button.OnPointerClick(new());
        game.Step(20);
        Assert.Equal("trackVideoStatic(3) video_click video_play showVideoStatic(0)", TakeCalls());
        SendVideoResult(0);
        Assert.Equal("video_success onEvent(videoreward, Demo, 1) onEvent(videoreward_Demo, coins, 1)", TakeCalls());
        game.Step(70);
        Assert.Equal("trackVideoStatic(1) trackVideoStatic(2)", TakeCalls());
        Assert.Equal(["click True", "video True"], heard);
    }

    [Fact]
    public void A_watched_video_is_rewarded_although_its_window_has_closed()
    {
        var button = AddButton<UIVideoBtn>(Reward);
        game.Step(70);
        button.OnPointerClick(new());
        // Both happen before the video's result arrives. The callback must still be reached,
        // although the button has dropped its listeners and is destroyed.
        button.RemoveVideoBtnListeners();
        button.Object.Destroy();
        game.Step(20);
        SendVideoResult(0);
        Assert.Equal(["click True", "video True"], heard);
    }

    [Fact]
    public void Clicks_show_a_message_until_a_video_is_ready()
    {
        sdk["isVideoReadyStatic"] = false;
        var button = AddButton<UIVideoBtn>(Reward);
        game.Step(70);
        // Without a ready video only the first tracking call is sent; the second follows once the
        // status message makes the button active.
        Assert.Equal((BtnState.ActiveNotClick, "video_noAds trackVideoStatic(1)"), (button.btnstate, TakeCalls()));
        button.OnPointerClick(new());
        button.OnPointerClick(new());
        Assert.Equal($"trackVideoStatic(3) video_click showToast({GameFrameWorkLang.Get("Sdk_NoAdsTips")})", TakeCalls());
        Assert.Equal(["click False"], heard);

        Receive("setVideoButtonStatus", """{"status":"2"}""");
        Assert.Equal((BtnState.Active, "trackVideoStatic(2)"), (button.btnstate, TakeCalls()));
    }

    [Fact]
    public void All_buttons_ignore_clicks_for_five_seconds_after_the_start_of_a_video()
    {
        var (first, second) = (AddButton<UIVideoBtn>(Reward), AddButton<UIVideoBtn>(Revive));
        game.Step();
        first.OnPointerClick(new());
        game.Step(20);
        SendVideoResult(1);
        // This click leaves no trace in heard, although it is on another button and the first
        // video has already ended.
        second.OnPointerClick(new());
        Assert.Equal(["click True", "video False"], heard);
        game.Step(60 * 5);
        second.OnPointerClick(new());
        game.Step(20);
        SendVideoResult(0);
        Assert.Equal(["click True", "video True"], heard[2..]);
        // The row Revive has the flag 1 and no label, so it reports videoalive and no second
        // event.
        Assert.EndsWith("video_success onEvent(videoalive, Demo, 1)", TakeCalls());
    }

    [Fact]
    public void Conditional_buttons_wait_for_the_game_and_buttons_without_a_row_stay_hidden()
    {
        var (waiting, lost) = (AddButton<UIVideoBtn>(Waiting), AddButton<UIVideoBtn>(Missing));
        game.Step(70);
        Assert.False(waiting.Object.IsActive || lost.Object.IsActive || lost.CheckCanShowVideo());
        sdk["isVideoReadyStatic"] = false;
        Assert.False(waiting.CheckCanShowVideo());
        sdk["isVideoReadyStatic"] = true;
        // The check does more than answer: it also makes the waiting button visible when a video
        // is ready.
        Assert.True(waiting.CheckCanShowVideo());
        Assert.True(waiting.Object.IsActive);
        waiting.ResetVideoBtnData(Missing);
        Assert.False(waiting.Object.IsActive);
    }

    [Fact]
    public void A_button_that_disappears_at_once_is_not_tracked()
    {
        var button = AddButton<UIVideoBtn>(Reward);
        button.SetVideoBtnData("shop", "1", "2");
        button.Object.SetActive(false);
        game.Step(70);
        // The button vanished before its tracking was due; only the event of the appearance was
        // sent.
        Assert.Equal("video_show", TakeCalls());
        // The first appearance was reported before the names were set, so a second one is needed
        // to see them.
        button.Object.SetActive(true);
        Assert.Contains("\"video_name\":\"shop\"", sdk.Calls[^1]);
        Assert.Contains("\"video_param1\":\"1\",\"video_param2\":\"2\"", sdk.Calls[^1]);
    }

    [Fact]
    public void A_model_plays_a_video_when_a_click_begins_and_ends_on_it()
    {
        var eye = new SceneObject("eye") { Tag = "MainCamera" }.Add<Camera>();
        eye.Object.Position = new(0, 0, -10);
        eye.Object.Add<EventSystem>();
        var model = AddButton<ModelVideoBtn>(Reward);
        model.Object.Add<BoxCollider>();
        model.AddVideoPlayCallBack(success => heard.Add("video " + success));
        game.Step(2);
        var (on, beside) = (Screen.Size / 2, new Vector2(10, 10));
        // Neither drag is a click: one only ends on the model and the other only begins on it.
        game.Drag(beside, on);
        game.Drag(on, beside);
        Assert.DoesNotContain("trackVideoStatic(3)", sdk.Calls);
        game.Tap(on);
        game.Step(20);
        SendVideoResult(0);
        Assert.Equal(["video True"], heard);
    }
}
