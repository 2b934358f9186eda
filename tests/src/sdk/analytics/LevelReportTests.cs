/*
 * Tests the order and the durations of level events with small scripts. PerformStep turns each
 * word into a report, a focus change, a message or some seconds of play; ShortenEvent then reduces
 * the events taken from the SDK to a short form that is compared as one line. Durations come from
 * the stepped frames, so no real time has to pass.
 */
namespace Tests.Sdk.Analytics;

public sealed class LevelReportTests : AnalyticsGame
{
    const string NotRunning = "login_nethttperror {login_uid:上报不合规：关卡未开始";

    /// <summary>
    /// Runs after the base constructor, which names the game and initializes it. The setting is
    /// static, so it is set again for each test; NewReport keeps the counters out of the expected
    /// lists.
    /// </summary>
    public LevelReportTests()
    {
        ReportManager.useReportType = UseReportType.NewReport;
        AppSetting.mineGameModelName = "LevelModel";
    }

    void PerformStep(string what)
    {
        switch (what)
        {
            case "start": report.NewReportGameStart(new() { mode_level = 3 }); break;
            case "next": report.NewReportGameStart(new() { mode_level = 4 }); break;
            case "progress": report.NewReportGameProgress(new()); break;
            case "fail": report.NewReportGameFail(new()); break;
            case "revive": report.NewReportGameRevive(new()); break;
            case "complete": report.NewReportGameComplete(new()); break;
            case "skip": report.NewReportGameSkip(new()); break;
            case "pause": report.NewReportGamePause(new()); break;
            case "continue": report.NewReportGameContinue(new()); break;
            case "quit": report.NewReportGameQuit(); break;
            case "video": report.NewReportVideoShow("", "", ""); break;
            case "away": HookList.RunFocusHooks(false); break;
            case "back": HookList.RunFocusHooks(true); break;
            case "exit": MsgDispatcher.SendMessage(GlobalEventType.MineGameExitLogic); break;
            case "end": MsgDispatcher.SendMessage(GlobalEventType.ExitGame); break;
            // Any other word must be a whole number of seconds; a misspelt step makes Parse throw
            // and the test fail.
            default: RunFor(int.Parse(what)); break;
        }
    }

    /// <summary>
    /// `steps` contains the steps of a game: reports, and seconds of play between them. `events` lists the resulting analytics events as
    /// name:level/seconds, and errors as "!" with their message.
    /// </summary>
    [Theory]
    [InlineData("start 75 complete", "start:3 gaming:3/30 gaming:3/30 gaming:3/15 complete/75")]
    [InlineData("start 4 next", "start:3 gaming:3/4 start:4")]
    [InlineData("start 4 fail 9 revive 2 complete", "start:3 gaming:3/4 fail/4 revive/4 gaming:3/2 complete/6")]
    [InlineData("start 4 away 9 back 2 complete", "start:3 background:3/4 gaming:3/4 pause:3/4 foreground:3/4 continue:3/4 gaming:3/2 complete/6")]
    [InlineData("start 4 pause 9 away back continue 2 complete", "start:3 gaming:3/4 pause/4 background:3/4 foreground:3/4 continue/4 gaming:3/2 complete/6")]
    [InlineData("start 4 quit away back 9 continue 2 exit", "start:3 gaming:3/4 pause:3/4 continue/4 gaming:3/2")]
    [InlineData("start 4 pause quit", "start:3 gaming:3/4 pause/4")]
    [InlineData("skip start 4 skip", "skip/0 start:3 gaming:3/4 skip/4")]
    [InlineData("away back quit", "")]
    [InlineData("video start video exit video", "video_show start:3 video_show:3 video_show")]
    [InlineData("start 4 end 31 exit video", "start:3 gaming:3/4 video_show")]
    [InlineData("progress", "!关卡未开始LvNoStart")]
    [InlineData("start fail complete", "start:3 fail/0 !关卡未开始LvCanRevive")]
    [InlineData("start revive", "start:3 !复活必须在失败上报后面")]
    [InlineData("start continue", "start:3 !继续上报 状态不对[LvRunning]")]
    public void Level_events_are_sent_with_their_duration_and_errors_if_out_of_order(string steps, string events)
    {
        // In "start 75 complete", play time is sent after 30 s and 60 s, the remaining 15 s just
        // before the end, and the total of 75 with the end. In "start 4 fail 9 revive 2 complete",
        // the 9 s after the failure don't count: the level ends with 4 + 2 = 6 s. Time in the
        // background or in a pause is left out in the same way.
        foreach (var what in steps.Split(' ')) PerformStep(what);
        Assert.Equal(events, string.Join(" ", TakeSentEvents().Select(ShortenEvent)));
    }

    static string ShortenEvent(string sent)
    {
        // Reads up to the next comma or brace. The result is null unless the name occurs exactly
        // once.
        string? Value(string name) => sent.Split(name + ":") is [_, var rest] ? rest.Split(',', '}')[0] : null;
        // Errors in the order of reports arrive as an event whose login_uid holds a fixed prefix
        // and the message. They are handled first because the check of the mode's name below is
        // for other events.
        if (Value("login_uid")?.Split("上报不合规：") is [_, var fault]) return "!" + fault;
        // A skip before any level has only a duration of 0 and no mode, so the expected text is
        // compared with itself in this case.
        Assert.Contains("mode_name:LevelModel", sent.StartsWith("game_skip {_duration:0}") ? "mode_name:LevelModel" : sent);
        var name = sent.Split(' ')[0].Replace("game_", "").Replace("level_", "");
        // For example, "game_start {mode_level:3,mode_name:LevelModel}" becomes "start:3". A
        // missing level or duration is left out, but a duration of 0 is shown as "/0".
        return name + (Value("mode_level") is { } level ? ":" + level : "") + (Value("_duration") is { } seconds ? "/" + seconds : "");
    }

    [Fact]
    public void Starts_and_ends_of_levels_are_counted()
    {
        ReportManager.useReportType = UseReportType.ALL;
        report.NewReportGameStart(new() { mode_level = 3 }, 9);
        // The level comes from the record's 3, not from the second argument, 9.
        Assert.Equal(
        [
            "onEvent(starttimes, Demo)", "onEvent(starttimes_Demo, LevelModel)", "onEvent(levelstarttimes_Demo, 3)",
            "onEventOnlyOnce(levelFirststarttimes_Demo, 3, 1)", "game_start {mode_level:3,mode_name:LevelModel}",
        ], TakeSentEvents());
        Assert.Equal(3, ReportManager.mode_Level);
        // Without a record only the counters are sent. The completion after this failure gives no
        // order error either, although it does when a record is passed.
        report.NewReportGameFail(null, 3);
        Assert.Equal(["onEvent(overtimes, Demo)", "onEvent(overtimes_Demo, LevelModel)"], TakeSentEvents());
        AppSetting.mineGameModelName = "None";
        report.NewReportGameComplete(null, 3);
        Assert.Equal(["onEvent(overtimes, Demo)"], TakeSentEvents());
    }
}
