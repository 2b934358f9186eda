/*
 * Tests AdsManager's video requests, of which one can be open at a time. RequestVideo opens a
 * request and notes its answer in heard; the SDK's result comes in as an afterVideo message. Until
 * then the game's input is blocked and GlobalData.IsLookVideo becomes true, so the tests also
 * cover results that are unreadable, repeated or missing. CountPresses measures the block by how
 * many simulated presses reach the game.
 */
namespace Tests.Sdk.Bridge;

public sealed class VideoRequestTests : BridgeGame
{
    readonly List<string> heard = [];
    static AdsManager Ads => AdsManager.Instance!;

    /// <summary>
    /// Notes the name, the flag and the success. Flag1 is reported as 0, so a watched video gives
    /// "first 0 True".
    /// </summary>
    void RequestVideo(string name, VideFlag flag = VideFlag.Flag1) => Ads.ShowVide(flag, (f, success) => heard.Add($"{name} {f} {success}"));
    void SendVideoResult(string json) => Receive("afterVideo", json);

    [Fact]
    public void A_second_request_fails_and_a_repeated_result_is_ignored()
    {
        RequestVideo("first");
        game.Step(60);
        // Fails at once, without a call to the SDK, because the first request is still open.
        RequestVideo("second");
        Assert.Equal(["showVideoStatic(0)"], sdk.Calls);
        Assert.True(GlobalData.IsLookVideo);
        SendVideoResult("""{"videoFlag":"0","result":"0"}""");
        SendVideoResult("""{"videoFlag":"0","result":"0"}""");
        Assert.Equal(["second 0 False", "first 0 True"], heard);
        Assert.False(GlobalData.IsLookVideo);

        game.Step(60 * 3);
        RequestVideo("third", VideFlag.Flag3);
        game.Step(20);
        Assert.Equal("showVideoStatic(2)", sdk.Calls[^1]);
    }

    /// <summary>
    /// Only 0 itself counts, as a text or a number; 00 does not. An array has no flag, which leaves
    /// two spaces in the answer.
    /// </summary>
    [Theory]
    [InlineData("""{"videoFlag":"1","result":"1"}""", "a 1 False")]
    [InlineData("""{"videoFlag":"1","result":"00"}""", "a 1 False")]
    [InlineData("""{"videoFlag":1,"result":0}""", "a 1 True")]
    [InlineData("[]", "a  False")]
    public void Only_the_result_0_counts_as_watched(string result, string answer)
    {
        MsgDispatcher.AddEventListener(GlobalEventType.AdsPlayCallBack, args => heard.Add("told " + args![0]));
        RequestVideo("a", VideFlag.Flag2);
        SendVideoResult(result);
        // Listeners of the event hear the result before the callback of the request.
        Assert.Equal(["told " + answer.Split(' ')[^1], answer], heard);
    }

    [Theory]
    [InlineData("""{"videoFlag":"0","result":"0"}""", "first 0 True")]
    [InlineData("""{"result":"0","title":"half an emoji"}""", "first  False")]
    public void Input_is_blocked_until_the_video_has_ended(string result, string answer)
    {
        RequestVideo("first");
        Assert.Equal(0, CountPresses());
        game.Step(20);
        Assert.Equal(0, CountPresses());
        // The row holds a marker because attribute texts are stored as UTF-8, which cannot hold
        // half a surrogate pair. With it the message is unreadable, so its result 0 does not
        // count, but the input is released.
        SendVideoResult(result.Replace("half an emoji", "\ud83d"));
        Assert.Equal((2, answer), (CountPresses(), Assert.Single(heard)));
    }

    [Fact]
    public void An_SDK_that_fails_or_never_replies_does_not_block_the_game()
    {
        RequestVideo("first");
        game.Step(60 * 11);
        // After 11 seconds without a reply, input works again; the callback of the first request
        // is not called at all.
        Assert.Equal(2, CountPresses());
        sdk["showVideoStatic"] = new InvalidOperationException("no activity");
        RequestVideo("second", VideFlag.Flag2);
        game.Step(20);
        Assert.Equal(["second  False"], heard);
        Assert.Equal(2, CountPresses());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Losing_the_focus_pauses_games_again_after_a_request_without_a_result(bool isCancelled)
    {
        RequestVideo("first");
        game.Step(20);
        Assert.True(GlobalData.IsLookVideo);
        if (isCancelled) Ads.CancelVideoRequest();
        else game.Step(60 * 10);
        Assert.False(GlobalData.IsLookVideo);
    }

    /// <summary>Presses the screen and a key, and returns how many of both presses the game has received.</summary>
    int CountPresses()
    {
        var presses = 0;
        game.Touch.Press(new(10, 10));
        game.Touch.HoldKey(Key.Escape);
        // Each press counts in the frame it begins, so holding both for three frames gives at most
        // 2.
        for (var frame = 0; frame < 3; frame++)
        {
            game.Step();
            if (Input.WasPointerPressed) presses++;
            if (Input.WasKeyPressedThisFrame(Key.Escape)) presses++;
        }
        game.Touch.Release(new(10, 10));
        game.Touch.ReleaseKey(Key.Escape);
        game.Step();
        return presses;
    }

    [Fact]
    public void Builds_without_videos_return_a_result_themselves()
    {
        AppSetting.IsIgnoreSDK = true;
        RequestVideo("ignored");
        game.Step(20);
        AppSetting.IsIgnoreSDK = false;

        AppSetting.IsVersionPackage = true;
        game.Step(60 * 4);
        RequestVideo("version");
        game.Step(20);
        RequestVideo("again");
        game.Step(20);
        // Ignoring the SDK gives a failure, a version package gives successes, and neither calls
        // the SDK.
        Assert.Equal(["ignored 0 False", "version 0 True", "again 0 True"], heard);
        Assert.Empty(sdk.Calls);
        Assert.False(GlobalData.IsLookVideo);
    }

    [Fact]
    public void No_video_is_ready_during_a_stores_review()
    {
        sdk["getDesignModeStatic"] = 1;
        sdk["isVideoReadyStatic"] = true;
        Assert.False(Ads.isVideoReady());
        // The review mode decides alone; the SDK is not asked for a video.
        Assert.Equal(["getDesignModeStatic()"], sdk.Calls);
        MsgDispatcher.AddEventListener(GlobalEventType.VideoButtonStatus, args => heard.Add((string)args![0]!));
        Receive("setVideoButtonStatus", """{"status":"2"}""");
        Assert.Empty(heard);

        sdk["getDesignModeStatic"] = 0;
        SDKExtension.IsOpen(SDKOpenFunction.DesignMode, true);
        Assert.True(Ads.isVideoReady());
        Receive("setVideoButtonStatus", """{"status":"2"}""");
        Assert.Equal(["2"], heard);
    }
}
