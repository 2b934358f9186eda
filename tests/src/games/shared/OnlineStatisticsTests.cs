/*
 * Tests how the online statistics combine values from the game server with those counted locally.
 * The constructor starts a game, disposes its statistics and initialises them again in server
 * mode, with ready counting the completed loads. Login then points the HTTP manager at a local
 * test server and returns when the reply has been handled, so tests set the server's data or fault
 * before they call it.
 */
using CommonGameModule;
using CommonGameModule.Activity;
using Serving;

namespace Tests.Games.Shared;

public sealed class OnlineStatisticsTests : IDisposable
{
    const int Key = 4711, Second = 1000;

    /// <summary>
    /// The server's time is fixed, in milliseconds. Any advance seen by a test therefore comes from
    /// the client.
    /// </summary>
    readonly GameServer server = new() { Now = static () => 1_700_000_000 * (long)Second };
    readonly ScriptedPlayer player = new();
    int ready;

    public OnlineStatisticsTests()
    {
        player.Start(nameof(Proj_serka));
        player.Run(1);
        GameStatisticsControl.I.Dispose();
        ActivityControl.I.isUseServer = true;
        GameStatisticsControl.I.OnInit(() => ready++);
    }

    public void Dispose()
    {
        player.Dispose();
        server.Dispose();
    }

    void Login()
    {
        var asked = Asked;
        HttpManager.Instance.Init(server.Address);
        HttpManager.Instance.LoginTransmitter!.Login(new() { userId = "anna" });
        // Waits for a new request for the user data, and also for all requests to finish, because
        // the server counts a request before its reply has been processed.
        player.WaitUntil(() => Asked > asked && WebRequestManager.Instance.WorkingAgentCount == 0);
    }

    int Asked => server.Requests.Count(static request => request == "GET /lobby/user/data");

    static int Count(int key) => GameStatisticsExpansion.EventCount(key);

    [Fact]
    public void Each_login_loads_the_servers_statistics_and_keeps_all_others()
    {
        player.Run(1);
        // Without a login nothing is requested and the statistics are not ready, even after a
        // second.
        Assert.Equal((0, 0), (server.Requests.Length, ready));

        server.PlayerBasic = """{"level":7,"loginDayAcc":3,"gameTimeAcc":600,"payAcc":1,"videoAdsAcc":5,"interstAdsAcc":2}""";
        Login();
        Assert.Equal([1, 7, 3, 1, 600, 1, 5, 2], Enumerable.Range(2, 8).Select(Count));
        Assert.Equal([1, 7, 3, 1, 600, 1, 5, 2], Enumerable.Range(2, 8).Select(static key => GameStatisticsExpansion.GameValue(key)));

        GameStatisticsExpansion.AddEventCount(StatisticsEvent.Chapter, 3);
        GameStatisticsExpansion.AddEventCount(Key, 9);
        server.PlayerBasic = """{"level":8,"videoAdsAcc":0}""";
        Login();
        // Key 2 was raised locally from 1 to 4 and stays. The level becomes 8 and the videos 0, as
        // a sent 0 counts as a value, while fields missing from the reply keep their numbers. A
        // second login does not report ready again.
        Assert.Equal([4, 8, 3, 1, 600, 1, 0, 2], Enumerable.Range(2, 8).Select(Count));
        Assert.Equal((9, 1), (Count(Key), ready));

        ILoginProcedure.accountType = AccountType.Account;
        GameStatisticsControl.I.Dispose();
        GameStatisticsControl.I.OnInit(() => ready++);
        player.WaitUntil(() => ready == 2);
        // Initialising again with an account drops the local counts, so the chapter is back at 1
        // and the test's key at 0, but fetches the server's level 8.
        Assert.Equal((1, 8, 0), (Count(StatisticsEvent.Chapter), Count(StatisticsEvent.Lv), Count(Key)));
    }

    [Fact]
    public void The_servers_time_advances_between_two_requests()
    {
        var told = 0;
        MsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), _ => told++);
        Login();
        var received = Count(StatisticsEvent.Date);
        Assert.InRange(received, 1_700_000_000, 1_700_000_002);
        var before = (told, GameStatisticsExpansion.GameValue(StatisticsEvent.Date));
        player.Run(3.1f);
        // The stored count remains the time received; only the game value moves on. In 3.1 seconds
        // it ticks 3 or 4 times, depending on where the first tick falls, with one message per
        // tick.
        Assert.Equal(received, Count(StatisticsEvent.Date));
        Assert.InRange(GameStatisticsExpansion.GameValue(StatisticsEvent.Date) - before.Item2, 3, 4);
        Assert.InRange(told - before.told, 3, 4);
    }

    [Theory]
    [InlineData(Fault.ErrorCode, "LoginNetAction错误7")]
    [InlineData(Fault.NoData, null)]
    public void A_reply_without_statistics_changes_nothing(Fault fault, string? error)
    {
        if (error != null) player.AllowError(error);
        Login();
        GameStatisticsExpansion.AddEventCount(Key, 9);
        server.InjectFault("/lobby", fault, code: 7);
        Login();
        // The failed reply must neither erase the local 9 nor change the level, nor report ready a
        // second time.
        Assert.Equal((9, 1, 1), (Count(Key), Count(StatisticsEvent.Lv), ready));
    }
}
