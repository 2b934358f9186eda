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
    public void It_moves_by_seconds_also_in_the_second_game_of_a_run(bool asks)
    {
        var clock = new ServerClock { AsksEverySecond = asks };
        for (var i = 0; i < 2; i++)
        {
            Assert.InRange(clock.Now, Device - 5, Device);
            Assert.True(clock.Start());
            Assert.False(clock.Start());
            var start = clock.Now;
            game.Step(4, 0.2f);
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
    public void Real_time_counts_between_answers_and_the_device_after_a_pause()
    {
        var clock = new ServerClock();
        clock.Start();
        var start = clock.Now;
        Clock.SetUtcNow(Clock.UtcNow.AddDays(3));
        game.Step(6, 0.2f);
        Assert.Equal(start + 1000, clock.Now);
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, true);
        Assert.Equal(start + 1000, clock.Now);
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, false);
        Assert.InRange(clock.Now, Device - 5, Device);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_server_that_the_settings_name_tells_the_time(bool asks)
    {
        const string Setting = "TOY_BATTLES_TIME_HOST";
        const long There = 1_600_000_000_000;
        using var server = new Serving.GameServer { Now = static () => There };
        Environment.SetEnvironmentVariable(Setting, server.Address);
        try
        {
            AppSetting.IsIgnoreSDK = false;
            KVNSDKManager.InitSDK();
            var clock = new ServerClock { AsksEverySecond = asks };
            clock.Start();
            Assert.True(game.StepUntil(() => clock.Now < There + 60_000));
            Clock.SetUtcNow(Clock.UtcNow.AddDays(3));
            game.Step(13, 0.2f);
            Assert.InRange(clock.Now, There + 2000, There + 60_000);
        }
        finally { Environment.SetEnvironmentVariable(Setting, null); }
    }

    [Fact]
    public void Differences_of_months_are_exact_whichever_comes_first()
    {
        const long Now = 1_790_000_000_123, Months = 9_000_000_001L;
        Assert.Equal(9_000_000, ServerClock.SecondsBetween(Now, Now + Months));
        Assert.Equal(9_000_000, ServerClock.SecondsBetween(Now + Months, Now));
    }
}
