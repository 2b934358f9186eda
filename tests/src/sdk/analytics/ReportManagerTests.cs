/*
 * Tests what ReportManager sends to the SDK for games, modes, videos, logins and network requests.
 * A test calls a report method or sends a message, steps frames where time matters, and compares
 * the recorded calls. TakeSentEvents also empties the record, so it is called first to drop start
 * events that a test isn't about.
 */
using KVNSDK.NewReport.JsonProperties;

namespace Tests.Sdk.Analytics;

public sealed class ReportManagerTests : AnalyticsGame
{
    [Theory]
    [InlineData(UseReportType.OldReport, "onEvent(a, b)", "onEvent(a, b, 2)", "onEventDuration(a, 5)", "trackVideoStatic(1)")]
    [InlineData(UseReportType.NewReport, "onNewEvent(engine_error, {\"engine_errorid\":1,\"engine_errormsg\":\"m\",\"game_name\":\"Demo\"})",
        "trackVideoStatic(1)")]
    public void Counters_and_typed_events_can_be_switched_off(UseReportType wanted, params string[] calls)
    {
        ReportManager.useReportType = wanted;
        report.ReportEvent("a", "b", 0);
        report.ReportEvent("a", "b", 2);
        report.ReportGameTimes("a", 5, "");
        report.Reportclient_error(1, "m");
        report.TrackVideo(1);
        // Compares the raw calls, because TakeSentEvents would drop trackVideoStatic, which is
        // sent with either setting. A count of 0 and an empty parameter are left out of the call.
        Assert.Equal(calls, sdk.Calls);
    }

    [Fact]
    public void Each_event_type_has_one_record_that_keeps_its_values()
    {
        var record = report.GetNewReportJsonData<item_get>(true);
        record.item_id = 3;
        Assert.Same(record, report.GetNewReportJsonData<item_get>(false));
        Assert.Equal((3, "Demo"), (record.item_id, record.game_name));
        // A new record is separate and doesn't replace the shared one, which still holds 3.
        // Passing true as the first argument returns the shared record with its values cleared.
        var fresh = report.GetNewReportJsonData<item_get>(false, IsNew: true);
        Assert.Equal((null, 3), (fresh.item_id, record.item_id));
        Assert.Same(record, report.GetNewReportJsonData<item_get>(true));
        Assert.Null(record.item_id);
    }

    [Fact]
    public void Mode_events_contain_the_name_of_the_mode()
    {
        report.StartGameModel("Puzzle");
        // A name that is not one of the built-in modes selects Customize, and the name itself is
        // kept for the events.
        Assert.Equal(MineGameModel.Customize, AppSetting.mineGameModel);
        TakeSentEvents();
        report.NewReport_item_get(new() { item_id = 3 });
        report.NewReport_item_get(null);
        report.NewReport_login_bind(new() { login_uid = "7" });
        Assert.Equal(["item_get {mode_name:Puzzle,item_id:3}", "login_bind {login_uid:7}"], TakeSentEvents());
    }

    [Fact]
    public void The_start_and_the_play_time_of_a_game_are_reported()
    {
        report.StartMineGame();
        Assert.Equal(["onEventOnlyOnce(playpeople, Demo, 1)", "onNewEventOnlyOnce(start_first, {game_total:1})", "start {}"], TakeSentEvents());
        RunFor(31);
        HookList.RunFocusHooks(false);
        RunFor(50);
        HookList.RunFocusHooks(true);
        RunFor(5);
        MsgDispatcher.SendMessage(GlobalEventType.MineGameExitLogic);
        RunFor(50);
        // The first 31 s are sent as 30 when that interval is full and as 1 when the focus is
        // lost. The 50 s in the background and the 50 s after the exit don't count, which leaves
        // 5. The counter is in milliseconds, the event in seconds.
        string[] steps = ["30", "1", "5"];
        Assert.Equal(steps.SelectMany(step => new[] { $"onEventDuration(playtime, Demo, {step}000)", $"gaming {{_duration:{step}}}" }), TakeSentEvents());

        AppSetting.MineGameName = "Other";
        report.StartMineGame();
        // Uses the raw call because TakeSentEvents removes only the name Demo.
        Assert.Equal("""onNewEvent(start, {"game_name_last":"Demo","game_name":"Other"})""", sdk.Calls[^1]);
        Assert.Contains("\"game_total\":2", sdk.Calls[^2]);
    }

    [Fact]
    public void The_play_time_of_a_mode_is_reported_until_the_mode_ends()
    {
        report.StartGameModel(MineGameModel.LevelModel);
        Assert.Equal(["onEventOnlyOnce(playpeople_Demo, LevelModel, 1)", "mode_start {mode_name:LevelModel}"], TakeSentEvents());
        RunFor(3);
        report.StartGameModel(MineGameModel.None);
        Assert.Equal(["mode_gaming {mode_name:LevelModel,_duration:3}", "onEventDuration(playtime_Demo, LevelModel, 3000)"], TakeSentEvents()[..2]);
        // Longer than the 30 s interval, so a timer that was still running would have sent
        // something.
        RunFor(40);
        Assert.Empty(TakeSentEvents());

        using var log = new LogLines();
        report.StartGameModel("");
        Assert.EndsWith("切换模式失败，模式名称为空字符串", Assert.Single(log));
        Assert.Equal("None", AppSetting.mineGameModelName);
    }

    /// <summary>Some games remove all listeners when they end, and some send a message. All combinations must work.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false)]
    public void The_next_game_is_reported_once_no_matter_how_the_last_one_ended(bool removesListeners, bool sendsMessage)
    {
        if (sendsMessage) MsgDispatcher.SendMessage(GlobalEventType.MineGameExitLogic);
        if (removesListeners) MsgDispatcher.ClearEvent();
        // Has to work whether or not the listeners were removed. With none the focus change below
        // would send nothing, and with two sets it could send the play time twice.
        KVNSDKManager.InitSDK();
        report.StartMineGame();
        RunFor(5);
        TakeSentEvents();
        HookList.RunFocusHooks(false);
        Assert.Equal(["onEventDuration(playtime, Demo, 5000)", "gaming {_duration:5}"], TakeSentEvents());
    }

    [Fact]
    public void Video_events_contain_the_level_and_are_counted_by_type()
    {
        report.StartGameModel("LevelModel");
        report.NewReportGameStart(new() { mode_level = 4 }, 4);
        TakeSentEvents();
        report.NewReportVideoClick("double", "p1", "p2");
        report.NewReportVideoNoAds("double");
        report.ReportVideo("1");
        report.ReportVideo("Flag3");
        report.ReportVideo("7");
        // A type can be given as a number or as a name, and each known one raises a counter for
        // the game and one for the mode. The unknown "7" sends nothing.
        Assert.Equal(
        [
            "video_click {mode_level:4,mode_name:LevelModel,video_name:double,video_param1:p1,video_param2:p2}",
            "video_noAds {mode_level:4,mode_name:LevelModel,video_name:double}",
            "onEvent(videoalive, Demo)", "onEvent(videoalive_Demo, LevelModel)",
            "onEvent(videounlock, Demo)", "onEvent(videounlock_Demo, LevelModel)",
        ], TakeSentEvents());
    }

    [Fact]
    public void Network_requests_are_reported_at_most_every_ten_seconds()
    {
        void End(string url) => report.ReportGameNetInfo(0, url, "1", 0, "", 12);
        End("file:///x");
        // Sent at once, so the ignored file URL before it didn't start the interval. The request
        // after 3 s is dropped without restarting it, and the one at 3 + 7 = 10 s is sent again.
        End("http://a");
        RunFor(3);
        End("http://b");
        RunFor(7);
        End("http://c");
        // Relies on login_url being the last member once the game's name is removed.
        Assert.Equal(["http://a", "http://c"], TakeSentEvents().Select(call => call.Split("login_url:")[1].TrimEnd('}')));
    }

    [Fact]
    public void A_changed_user_ID_is_reported_and_an_unchanged_one_is_not()
    {
        report.ReportLoginUserIDChange("", "7");
        report.ReportLoginUserIDChange("7", "7");
        // Null and an empty ID count as different, so this is reported, although both are written
        // as 空.
        report.ReportLoginUserIDChange(null, "");
        Assert.Equal(["login_userid_change {login_uid:7,login_lastuid:空}", "login_userid_change {login_uid:空,login_lastuid:空}"], TakeSentEvents());
    }

    [Fact]
    public void One_time_events_are_remembered_for_platforms_that_do_not_track_them()
    {
        Assert.False(report.CheckWebGLEventOnce("first"), "the event can't be remembered yet");
        CashDataUtility.LoadCashData();
        Assert.True(report.CheckWebGLEventOnce("first"));
        // Loads the data again, so the mark must have been stored and not just kept in memory. The
        // call before the first load returned false without using up the event.
        CashDataUtility.LoadCashData();
        Assert.False(report.CheckWebGLEventOnce("first"));
    }

    [Fact]
    public void Secrets_in_events_are_not_logged()
    {
        using var log = new LogLines();
        report.Reportclient_error(1, "token=abc123 password: abc123");
        // Proves that the event is logged at all; without this the next check would also pass on
        // an empty log.
        Assert.Contains(log.All, line => line.Contains("engine_error"));
        Assert.DoesNotContain(log.All, line => line.Contains("abc123"));
    }
}
