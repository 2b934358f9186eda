/*
 * Tests the counters and registered values of the game statistics: the messages that changes send,
 * the choice of the value function, the switch between accounts and the recovery from a damaged
 * file. The statistics are reached through static members, so tests that need a fresh load dispose
 * the control and initialise it again.
 */
using CommonGameModule;

namespace Tests.Games.Shared;

public sealed class StatisticsTests : IDisposable
{
    const int Key = 4711;

    readonly ScriptedPlayer player = new();

    public StatisticsTests()
    {
        player.Start(nameof(Proj_serka));
        player.Run(1);
    }

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_change_sends_a_message_with_the_key_of_the_statistic()
    {
        var told = new List<object?>();
        MsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(Key), args => told.Add(Assert.Single(args!)));
        GameStatisticsExpansion.AddEventCount(Key, 2);
        GameStatisticsExpansion.AddEventCount(Key, -3);
        Assert.Equal(-1, GameStatisticsExpansion.EventCount(Key));
        GameStatisticsExpansion.ResetEventCount(Key);
        Assert.Equal(["statisticsEvent4711", "statisticsEvent4711", "statisticsEvent4711"], told);
    }

    [Fact]
    public void Values_come_from_the_function_that_was_registered_first()
    {
        player.AllowError("重复注册ValueFunc函数");
        Assert.Equal(0, GameStatisticsExpansion.GameValue(Key));
        GameStatisticsExpansion.RegisteredValueFunc(Key, static args => args.Length);
        // The second registration only logs the allowed error. The result below is therefore 2,
        // the number of arguments, and not 99.
        GameStatisticsExpansion.RegisteredValueFunc(Key, static _ => 99);
        Assert.Equal(2, GameStatisticsExpansion.GameValue(Key, 1, 2));

        GameStatisticsExpansion.AddEventCount(CommonGameModule.StatisticsEvent.Chapter, 4);
        Assert.Equal(4, GameStatisticsExpansion.GameValue(CommonGameModule.StatisticsEvent.Chapter));
    }

    [Fact]
    public void Statistics_from_before_the_login_belong_to_the_first_account()
    {
        GameStatisticsExpansion.SetEventCount(Key, 5);
        // The elements are evaluated from left to right. Anna takes over the 5 without adding to
        // it, Bob starts at 0, and each later visit finds what that user's previous one left
        // behind.
        Assert.Equal([5, 0, 5, 6, 1], [CountOf("anna", 0), CountOf("bob"), CountOf("anna"), CountOf("anna"), CountOf("bob")]);

        static int CountOf(string user, int more = 1)
        {
            // Dispose comes first, while the path still belongs to the previous user. OnInit comes
            // last, because it loads from the path that was found for the new one.
            GameStatisticsControl.I.Dispose();
            GlobalData.LoginUserID = user;
            GamePath.Instance.FindMineGamePath();
            GameStatisticsControl.I.OnInit();
            var count = GameStatisticsExpansion.EventCount(Key);
            if (more > 0) GameStatisticsExpansion.AddEventCount(Key, more);
            return count;
        }
    }

    [Fact]
    public void A_damaged_file_is_kept_as_a_copy()
    {
        GameStatisticsExpansion.SetEventCount(Key, 5);
        GameStatisticsControl.I.Save();
        var file = Assert.Single(Directory.GetFiles(player.DataFolder, "GameStatistics.txt", SearchOption.AllDirectories));
        // Disposing before the file is overwritten keeps a later save from replacing the nonsense.
        GameStatisticsControl.I.Dispose();
        File.WriteAllText(file, "nonsense");
        player.AllowError("游戏统计数据无法读取");
        player.AllowError("已保留");
        GameStatisticsControl.I.OnInit();
        Assert.Equal(0, GameStatisticsExpansion.EventCount(Key));
        Assert.Contains(Directory.GetFiles(Path.GetDirectoryName(file)!), other => File.ReadAllText(other) == "nonsense");
    }
}
