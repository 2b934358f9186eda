/*
 * Tests ServerClock, which gives the time in milliseconds and advances it in whole seconds while a
 * game runs. Frames are stepped by hand at 0.2 seconds, so elapsed time is exact, while
 * Clock.SetUtcNow moves the device's time separately. The constructor switches the SDK off, which
 * leaves the device as the source of time; only the test with a server switches it on again.
 */
using GameCollection;

namespace Tests.Games.Shared;

public sealed class ServerClockTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("clock").FullName;
    readonly HeadlessGame game;

    public ServerClockTests()
    {
        game = new(new() { DataFolder = folder, BeforeFirstScene = APPInfo.InitializeApp });
        AppSetting.IsIgnoreSDK = true;
    }

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static long Device => TimeHelper.ToTimestampLong(Clock.Now);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_clock_advances_by_seconds_in_every_game_of_a_run(bool asks)
    {
        var clock = new ServerClock { RequestsEverySecond = asks };
        for (var i = 0; i < 2; i++)
        {
            Assert.InRange(clock.Now, Device - 5, Device);
            Assert.True(clock.Start());
            // A second start in the same game is refused. At the end of the loop the game is left,
            // and the same clock must then accept a start again.
            Assert.False(clock.Start());
            var start = clock.Now;
            game.Step(4, 0.2f);
            // 4 * 0.2 = 0.8 seconds do not complete a second, so the time stands still. The next
            // 13 steps bring the total to 3.4, which gives three whole seconds.
            Assert.Equal(start, clock.Now);
            game.Step(13, 0.2f);
            Assert.InRange(clock.Now - start, 2900, 3400);
            MsgDispatcher.SendMessage(GlobalEventType.ExitGame);
            MsgDispatcher.ClearEvent();
            UpdateManager.Instance.Object.Destroy();
            game.Step();
        }
    }

    [Fact]
    public void The_clock_uses_elapsed_time_while_running_and_the_devices_time_after_a_pause()
    {
        var clock = new ServerClock();
        clock.Start();
        var start = clock.Now;
        Clock.SetUtcNow(Clock.UtcNow.AddDays(3));
        game.Step(6, 0.2f);
        // Of the 1.2 seconds only one counts, and the three days are ignored until the game
        // resumes from the pause.
        Assert.Equal(start + 1000, clock.Now);
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, true);
        Assert.Equal(start + 1000, clock.Now);
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, false);
        Assert.InRange(clock.Now, Device - 5, Device);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_time_comes_from_the_server_in_the_settings(bool asks)
    {
        const string Setting = "TOY_BATTLES_TIME_HOST";
        const long There = 1_600_000_000_000;
        using var server = new Serving.GameServer { Now = static () => There };
        // The variable belongs to the whole process, so it is removed in the finally block to keep
        // it from reaching other tests.
        Environment.SetEnvironmentVariable(Setting, server.Address);
        try
        {
            AppSetting.IsIgnoreSDK = false;
            KVNSDKManager.InitSDK();
            var clock = new ServerClock { RequestsEverySecond = asks };
            clock.Start();
            // Until the reply arrives the clock shows the device's much later time, so falling
            // below this bound proves that the server's time is in use.
            Assert.True(game.StepUntil(() => clock.Now < There + 60_000));
            Clock.SetUtcNow(Clock.UtcNow.AddDays(3));
            game.Step(13, 0.2f);
            Assert.InRange(clock.Now, There + 2000, There + 60_000);
        }
        finally { Environment.SetEnvironmentVariable(Setting, null); }
    }

    [Fact]
    public void Differences_of_several_months_are_exact_in_both_directions()
    {
        // The difference is too large for an int in milliseconds, whose limit is 2,147,483,647.
        // Divided by 1000 it gives 9,000,000 seconds, with the odd millisecond dropped, and the
        // result is positive in either order.
        const long Now = 1_790_000_000_123, Months = 9_000_000_001L;
        Assert.Equal(9_000_000, ServerClock.GetSecondsBetween(Now, Now + Months));
        Assert.Equal(9_000_000, ServerClock.GetSecondsBetween(Now + Months, Now));
    }
}
