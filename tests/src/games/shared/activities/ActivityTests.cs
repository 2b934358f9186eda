/*
 * Takes activities through the phases Close, Notice, Launch and Over in a test game and checks
 * their states, buttons, windows, saves and reports. FestivalGame.Enter starts the game on a day
 * of March 2025, registers the activities and initialises ActivityControl; Bind needs the home
 * window from Enter and so comes after it. SetDate moves the clock and lets time pass, after which
 * StateOf shows the new state. The last tests go online with a local server to see how its list of
 * activities and the local table work together.
 */
using CommonGameModule;
using CommonGameModule.Activity;
using Serving;
using static Tests.Games.Festival.FestivalGame;

namespace Tests.Games.Festival;

public sealed class ActivityTests : IDisposable
{
    readonly FestivalGame game = new();

    ScriptedPlayer Player => game.Player;

    public void Dispose() => game.Dispose();

    /// <summary>Returns the names of the analytics events that were sent for the activity so far.</summary>
    string[] Reports(int id) =>
    [
        .. File.ReadLines(Player.DataFolder + "/SDK/Events.jsonl").Where(line => line.Contains($"\"{id}\""))
            .Select(static line => ((string[])["activity_warmup", "activity_unlock", "activity_complete"]).First(line.Contains)),
    ];

    [Fact]
    public void An_activity_is_announced_runs_ends_and_closes_on_its_dates()
    {
        game.Enter(1);
        game.Bind();
        var phases = new List<string>();
        for (var day = 1; day <= 35; day++)
        {
            game.SetDate(day);
            var phase = $"{StateOf(Spring)} {game.Home.Get("btnSpring").IsActive} {game.Home.Get("springSoon").IsActive}";
            // Only changes are recorded. A day whose phase equals the end of the last entry adds
            // nothing, so day 4 is dropped after "3: Notice True True".
            if (phases.Count == 0 || !phases[^1].EndsWith(phase)) phases.Add($"{day}: {phase}");
        }
        Assert.Equal(["1: Close False False", "3: Notice True True", "10: Launch True False", "24: Over True False", "31: Close False False"], phases);
        Assert.Equal(["activity_warmup", "activity_unlock", "activity_complete"], Reports(Spring));
        Assert.Equal(ActivityState.Launch, StateOf(LateHarvest));
    }

    [Fact]
    public void An_activity_can_depend_on_statistics_and_run_again()
    {
        game.Enter(6);
        Assert.Equal(ActivityState.Notice, StateOf(Harvest));
        // Each count takes effect at once, without a frame in between. Level 3 starts the
        // activity, chapter 10 ends it and chapter 12 closes it.
        Count(StatisticsEvent.Lv, 2, ActivityState.Notice);
        Count(StatisticsEvent.Lv, 3, ActivityState.Launch);
        Count(StatisticsEvent.Chapter, 10, ActivityState.Over);
        Count(StatisticsEvent.Chapter, 12, ActivityState.Close);
        // With the chapter at 0 and the level still at 3, the start condition holds and the end
        // condition doesn't. The activity leaves Close only after some time has passed, hence the
        // wait.
        Count(StatisticsEvent.Chapter, 0, ActivityState.Close);
        Player.RunSeconds(1.5f);
        Assert.Equal(ActivityState.Launch, StateOf(Harvest));
        // In its first run, the activity was announced before it started. In the second run, both were due at the same time.
        Assert.Equal(["activity_warmup", "activity_unlock", "activity_complete", "activity_warmup", "activity_unlock"], Reports(Harvest));

        static void Count(int key, int count, ActivityState expected)
        {
            GameStatisticsExpansion.SetEventCount(key, count);
            Assert.Equal(expected, StateOf(Harvest));
        }
    }

    [Fact]
    public void Conditions_are_met_from_a_date_or_a_value_on()
    {
        game.Enter(12);
        // The clock stands at 13:00 on 12 March and the level at 10. Type 1 compares the date and
        // type 3 the level, and equality is enough: 13:00 and 10 are met, 14:00 and 11 are not.
        // With several types, each takes the parameter at its own position and all must hold.
        // Surplus parameters are ignored.
        GameStatisticsExpansion.SetEventCount(StatisticsEvent.Lv, 10);
        (bool Holds, int[] Types, string[] Parameters)[] cases =
        [
            (true, [], []),
            (true, [1], ["20250312130000"]),
            (false, [1], ["20250312140000"]),
            (false, [1], ["20990101000000"]),
            (true, [3], ["10", "11"]),
            (false, [3], ["11"]),
            (false, [1, 3], ["20250312130000", "11"]),
            // Conditions with an invalid or missing parameter count as met.
            (true, [1], ["2025-03-20 00:00:00"]),
            (true, [3], ["eleven"]),
            (true, [3], []),
        ];
        Assert.All(cases, static c => Assert.Equal(c.Holds, ActivityConditions.CheckConditions(c.Types, c.Parameters)));
    }

    [Fact]
    public void A_reply_is_passed_on_unless_it_is_an_error()
    {
        Player.AllowError("LoginNetAction错误1019");
        Player.AllowError("ServiveActivityData无法读取");
        var days = new List<int>();
        // Only the reply with code 0 reaches the callback, which sees its day as firstLoginDay.
        // The error code and the unreadable text are logged and leave the list alone.
        foreach (var text in (string[])["""{"code":0,"day":7}""", """{"code":1019,"day":8}""", "<html>"])
            new ActivityOffNetStrategy().NetReposnse<ServiveActivityData, ActivityData>(text, data => days.Add(data.firstLoginDay));
        Assert.Equal([7], days);
    }

    [Fact]
    public void Buttons_are_sorted_and_open_the_window_of_the_current_phase()
    {
        game.Enter(3);
        game.Bind();
        Assert.Equal(["Harvest", "Spring"], game.Home.Get("entries").Children.Select(static child => child.Name));
        Assert.Equal("Spring is near", game.Home.Get<Label>("springSoon").Text);
        // Both notice windows open by themselves on day 3, one after the other. They are closed
        // first, so that the next window can only come from the tap on the button.
        game.Close<HarvestNoticeUI>();
        game.Close<SpringNoticeUI>();
        Player.Tap("btnSpring");
        game.Close<SpringNoticeUI>();
        game.SetDate(10);
        Player.Tap("btnSpring");
        game.Close<SpringUI>();
        // On day 10, Spring has launched but Harvest is still in its notice phase, so its button
        // opens the notice window.
        Player.Tap("btnHarvest");
        game.Close<HarvestNoticeUI>();
    }

    [Fact]
    public void Windows_open_one_after_the_other_and_only_once_even_after_a_restart()
    {
        game.Enter(3);
        game.Bind();
        Player.WaitFor<HarvestNoticeUI>();
        Player.RunSeconds(5);
        Assert.False(Player.IsOpen<SpringNoticeUI>());
        game.Close<HarvestNoticeUI>();
        game.Close<SpringNoticeUI>();
        Player.RunSeconds(5);
        // Sent before the kill to let the activities save which windows have been shown.
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, true);
        Player.KillAndRestartProgram();

        game.Enter(4);
        Assert.Equal(ActivityState.Notice, StateOf(Spring));
        game.SetDate(12);
        Assert.Empty(OpenFestivals);
        // The launch window belongs to one pop type, so MainPanel shows nothing and Settle opens
        // it. After that it counts as shown, and the same call on day 13 opens nothing.
        ActivityControl.I.ActivityPopLaunchUI(ActivityPopType.MainPanel);
        Player.RunSeconds(1);
        Assert.Empty(OpenFestivals);
        ActivityControl.I.ActivityPopLaunchUI(ActivityPopType.Settle);
        game.Close<SpringUI>();
        GameFrameEntry.BackToGameGameMenu();
        Player.RunSeconds(3);

        game.Enter(13);
        Assert.Equal(ActivityState.Launch, StateOf(Spring));
        var frames = ActivityControl.I.GetActivity<SpringFair>(Spring)!.Frames;
        Player.RunSeconds(1);
        Assert.True(ActivityControl.I.GetActivity<SpringFair>(Spring)!.Frames > frames);
        ActivityControl.I.ActivityPopLaunchUI(ActivityPopType.Settle);
        Player.RunSeconds(1);
        Assert.Empty(OpenFestivals);
    }

    static IEnumerable<string> OpenFestivals => GameFrameEntry.GetModule<UIModule>().UIList.Keys.Where(static name => name != nameof(HomeUI));

    [Fact]
    public void A_queued_window_does_not_open_after_the_end_of_the_activity()
    {
        game.Enter(12);
        game.SetDate(25);
        ActivityControl.I.ActivityPopLaunchUI(ActivityPopType.Settle);
        Player.RunSeconds(1);
        Assert.DoesNotContain(nameof(SpringUI), OpenFestivals);
    }

    /// <summary>Loads the file of an older version, which contains an activity that no longer exists, but not a newer one.</summary>
    [Theory]
    [InlineData("""{"firstLoginDay":5,"datas":[{"id":101001,"state":4,"noticePop":true,"launchPop":true},{"id":77,"state":2}]}""", 5, 12, ActivityState.Launch)]
    [InlineData("""{"firstLoginDay":5,"datas":[{"id":101001,"state":3}]}""", 5, 4, ActivityState.Notice)]
    [InlineData("""{"firstLoginDay":5,"datas":[{"id":101001,"state":9}]}""", 5, 1, ActivityState.Close)]
    [InlineData("""{"firstLoginDay":"yes"}""", -1, 12, ActivityState.Launch)]
    public void Saves_of_older_versions_can_be_loaded(string file, int firstLogin, int day, ActivityState expected)
    {
        Player.Start("festival_game");
        FileManager.Instance.SaveFileByEncrypt(ActivityConst.activityDataPath, file);
        GameFrameEntry.BackToGameGameMenu();
        Player.RunSeconds(3);
        // A firstLogin of -1 marks the row with the unreadable file. There the data starts afresh:
        // firstLoginTime becomes a large new value instead of 5, and the bad file is kept as a
        // copy.
        if (firstLogin < 0)
        {
            Player.AllowError("活动数据无法读取");
            Player.AllowError("已保留");
        }
        game.Enter(day);
        Assert.Equal(expected, StateOf(Spring));
        Assert.Equal(day < 3 ? ActivityState.Close : ActivityState.Notice, StateOf(Harvest));
        Assert.Equal(firstLogin < 0, ActivityControl.I.firstLoginTime > 1_000_000);
        Assert.Equal(firstLogin < 0, File.Exists(ActivityConst.activityDataPath + ".damaged"));
    }

    [Fact]
    public void Data_managers_of_activities_are_saved_together_with_them()
    {
        game.Enter(1);
        var barn = ActivityManagerPool.Instance.GetModel<HarvestBarn>(Harvest)!;
        var paused = new List<object?>();
        MsgDispatcher.AddEventListener(ActivityEventType.Activity_GamePause, args => paused.Add(args![0]));
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, true);
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, false);
        Assert.Equal([true, false], paused);
        ActivityControl.I.Dispose();
        // The pause messages and Dispose lead to two saves in all. The release comes after the
        // last save, so that nothing is dropped unsaved.
        Assert.Equal("init save save release ", barn.Calls);
    }

    [Fact]
    public void The_servers_list_overrides_the_local_table()
    {
        using var server = new GameServer
        {
            Now = Now,
            Activities = """
                [{"id":101001,"open":0,"noticeType":[1],"noticeParams":["20250401000000"],"launchType":[1],"launchParams":["20250402000000"],
                  "overType":[1],"overParams":["20250408000000"],"closeType":[1],"closeParams":["20990101000000"]},
                 {"id":102003,"open":1}]
                """,
        };
        Player.AllowError("本地活动配置不包含服务端配置的id, 102003");
        Player.AllowError("无法创建活动[102003]");
        Player.AllowError("活动映射中不包含id：, 102003");
        EnterOnline(server);
        game.Bind();
        // Harvest isn't in the server's list and keeps its local dates. Spring would have launched
        // by day 12 but is closed, because the server moved its start to April. Its btnPriority
        // comes from the local table, as the server's row has none, so a server row replaces only
        // the values it contains.
        Player.WaitUntil(static () => StateOf(Harvest) == ActivityState.Notice);
        Assert.Equal(ActivityState.Close, StateOf(Spring));
        Assert.Equal((0, 5), (RowOf(Spring).open, RowOf(Spring).btnPriority));
        // Day 32 is 1 April and day 33 is 2 April. Day 300 is in December, long after the end on 8
        // April, but the closing date in 2099 keeps the state at Over.
        foreach (var (day, state) in ((int, ActivityState)[])[(32, ActivityState.Notice), (33, ActivityState.Launch), (300, ActivityState.Over)])
        {
            game.SetDate(day);
            HttpManager.Instance.RequestServerTime();
            Player.WaitUntil(() => StateOf(Spring) == state);
        }

        GameFrameEntry.BackToGameGameMenu();
        Player.RunSeconds(3);
        Assert.False(ActivityControl.I.isUseServer);
    }

    static long Now() => TimeHelper.ToTimestampLong(Clock.Now);

    /// <summary>Enters the game online. The server provides the time, the player's level and the activities.</summary>
    void EnterOnline(GameServer server)
    {
        // The address must be set before anything is requested. A positive firstLoginTime then
        // serves as the sign that the login data has arrived.
        HttpManager.Instance.Init(server.Address);
        game.Enter(12, withServers: true);
        HttpManager.Instance.LoginTransmitter!.Login(new() { userId = "anna" });
        Player.WaitUntil(static () => ActivityControl.I.firstLoginTime > 0);
    }

    static ActivityConfig RowOf(int id) => ActivityConfigMgr.I.GetActivityConfig(id)!;

    [Theory]
    [InlineData(Fault.Stall)]
    [InlineData(Fault.BreakOff)]
    [InlineData(Fault.Nonsense)]
    [InlineData(Fault.HttpError)]
    [InlineData(Fault.ErrorCode)]
    [InlineData(Fault.NoData)]
    public void If_the_servers_list_is_missing_the_local_table_is_used(Fault fault)
    {
        using var server = new GameServer { Now = Now };
        // Only the request for the activities fails. By the local table, Spring has been running
        // since day 10, so Launch on day 12 shows that this table is in use.
        server.InjectFault("/lobby/activity", fault);
        Player.AllowError("ActivityConfigData错误1");
        // A stalled request ends only by its timeout, which therefore has to be shortened before
        // the first request.
        if (fault == Fault.Stall) WebRequestManager.Instance.Timeout = 2;
        EnterOnline(server);
        Player.WaitUntil(static () => StateOf(Spring) == ActivityState.Launch);
    }
}
