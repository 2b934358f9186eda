/*
 * Plays levels with a scripted player and checks which battle events end up in the log
 * SDK/Events.jsonl of the player's data folder, and how often. The tests start a level, change its
 * state directly or tap buttons, let game time pass, and then count the log lines that contain an
 * event name in quotes. xUnit creates a new object for each test case, so the cases don't share a
 * player, and Dispose ends him after the case.
 */
using Proj_rivo;
using Proj_rivo.Battle;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest;

/// <summary>Tests the analytics reports about battles.</summary>
public sealed class ReportTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>
    /// The log is read anew on each call, so the count covers everything written up to that moment.
    /// The quotes belong to the search text: "game_fail" wouldn't match a longer name that merely
    /// starts with it.
    /// </summary>
    int Count(string id) => File.ReadLines(player.DataFolder + "/SDK/Events.jsonl").Count(line => line.Contains($"\"{id}\""));

    [Theory]
    [InlineData(PlayStateEnum.Defeat, "game_fail")]
    [InlineData(PlayStateEnum.Victory, "game_complete")]
    public void The_end_of_a_level_is_reported_once_when_it_is_decided(PlayStateEnum result, string report)
    {
        player.Play(5);
        // Zero at this point proves that the report counted below comes from the change of state.
        Assert.Equal(0, Count(report));
        LevelControl.I.SetPlaySate(result, false);
        player.RunFrames();
        Assert.Equal(1, Count(report));
        player.RunSeconds(3.5f);
        player.Tap(result == PlayStateEnum.Defeat ? "btn_showUpgradeUI" : "btn_normalGold2");
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.StartUI);
        // Counted again at home, so that a second report on leaving the result window would be
        // noticed.
        Assert.Equal(1, Count(report));
    }

    [Fact]
    public void The_advert_after_leaving_a_level_is_not_reported_for_the_level()
    {
        player.Play(20);
        player.Tap("Proj_peloPlayUI/PauseBtn");
        player.Tap("Proj_peloPauseUI/btn_home");
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.StartUI, 60);
        Assert.Equal((0, 0), (Count("game_background"), Count("game_foreground")));
    }

    /// <summary>
    /// The three buttons all end the pause, but only RunBtn goes on with the same battle and may
    /// add a game_continue.
    /// </summary>
    [Theory]
    [InlineData("btn_home", 0)]
    [InlineData("btn_again", 0)]
    [InlineData("RunBtn", 1)]
    public void A_paused_level_is_only_reported_as_continued_if_the_player_continues_it(string button, int continued)
    {
        player.Play(20);
        player.Tap("Proj_peloPlayUI/PauseBtn");
        player.WaitFor<Proj_rivo.Home.Proj_peloPauseUI>();
        Assert.Equal((1, 0), (Count("game_pause"), Count("game_continue")));
        player.Tap("Proj_peloPauseUI/" + button);
        // Gives a late report time to appear before the counts are compared.
        player.RunSeconds(5);
        Assert.Equal((1, continued), (Count("game_pause"), Count("game_continue")));
    }

    [Fact]
    public void A_paused_level_that_another_save_ends_is_not_reported_as_continued()
    {
        player.Play(20);
        player.Tap("Proj_peloPlayUI/PauseBtn");
        player.WaitFor<Proj_rivo.Home.Proj_peloPauseUI>();
        LevelControl.I.ReturnHomeForNewSave();
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.StartUI);
        Assert.Equal((1, 0), (Count("game_pause"), Count("game_continue")));
    }

    [Fact]
    public void Gold_is_reported_for_the_level_that_was_won_and_home_page_time_for_no_level()
    {
        player.Play(5);
        LevelControl.I.SetPlaySate(PlayStateEnum.Victory, false);
        player.WaitFor<Proj_peloOverUI>();
        player.Tap("btn_normalGold2");
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.StartUI);
        player.RunSeconds(1);
        var gold = Last("item_get");
        Assert.Contains("\"mode_name\":\"LevelModel\"", gold);
        Assert.Contains("\"mode_level\":5", gold);
        Assert.Contains("None", Last("mode_start"));

        // The second half checks the way out through a defeat, which leads to the upgrade page.
        // Seeing LevelModel in between proves that the None expected at the end is a newer report
        // than the one from the home page.
        player.Play(5);
        Assert.Contains("LevelModel", Last("mode_start"));
        LevelControl.I.SetPlaySate(PlayStateEnum.Defeat, false);
        player.WaitFor<Proj_peloFailUI>();
        player.RunSeconds(1);
        player.Tap("btn_showUpgradeUI");
        player.WaitFor<Proj_rivo.Shop.UpgradeUI>();
        Assert.Contains("None", Last("mode_start"));

        // Throws if no line matches, so a missing report fails the test too.
        string Last(string id) => File.ReadLines(player.DataFolder + "/SDK/Events.jsonl").Last(line => line.Contains($"\"{id}\""));
    }

    [Fact]
    public void Loading_another_save_ends_the_play_time_of_the_level()
    {
        player.Play(5);
        LevelControl.I.ReturnHomeForNewSave();
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.StartUI);
        // Reports made during the level are allowed. Their number is the baseline, and an increase
        // while the player stays at home is the failure.
        var reports = Count("level_gaming");
        player.RunSeconds(31);
        Assert.Equal(reports, Count("level_gaming"));
    }

    [Fact]
    public void Only_visible_video_offers_are_reported()
    {
        // The expected total follows the windows: 0 during the fight, 1 once the defeat window is
        // open, and 2 after its button has opened FailRewardUI.
        player.Play(40);
        player.RunSeconds(2);
        Assert.Equal(0, Count("video_show"));
        LevelControl.I.SetPlaySate(PlayStateEnum.Defeat, false);
        player.WaitFor<Proj_peloFailUI>();
        Assert.Equal(1, Count("video_show"));
        player.RunSeconds(1.2f);
        player.Tap("Proj_peloFailUI/btn_again");
        player.WaitFor<FailRewardUI>();
        Assert.Equal(2, Count("video_show"));
    }
}
