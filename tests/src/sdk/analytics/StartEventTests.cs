/*
 * Plays packed games without a window in a temporary data folder and compares the lines that each
 * run adds to the event file. RunGames starts the program, plays the named games one after the
 * other and returns the lines added by that run, which ShortenLine has stripped of their first
 * member. The test calls RunGames twice with the same folder, so the second run starts with
 * whatever the first one stored.
 */
using System.Text.Json;
using Tests.Framework.Core;

namespace Tests.Sdk.Analytics;

/// <summary>Starts the real program and checks the events that the desktop's SDK has written to its file.</summary>
public sealed class StartEventTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public StartEventTests() => PackedGames.EnsurePacked();

    public void Dispose() => folder.Dispose();

    /// <summary>Starts the program, runs each of these games for five seconds, quits, and returns the new lines of the event file.</summary>
    string[] RunGames(params string[] names)
    {
        var file = folder.Path + "/SDK/Events.jsonl";
        // The file grows across runs, so its length before the start marks where this run's lines
        // begin. Before the first run there is no file and the count is 0.
        var before = File.Exists(file) ? File.ReadAllLines(file).Length : 0;
        using (var game = new HeadlessGame(GameApp.CreateOptions(folder.Path)))
        {
            foreach (var name in names)
            {
                Assert.True(game.StepUntil(() => Scenes.Active.Name == "SampleScene"));
                GameFrameEntry.StartGame(name, Scenes.Active.Name);
                Assert.True(game.StepUntil(() => SmallGame.Running != null));
                // 20 steps of 0.25 s make the five seconds that the expected lines show as 5000 in
                // playtime and as 5 in gaming.
                game.Step(20, 0.25f);
                MsgDispatcher.SendMessage(GlobalEventType.MineGameExitLogic);
                GameFrameEntry.BackToGameGameMenu();
            }
            Assert.True(game.StepUntil(() => Scenes.Active.Name == "SampleScene"));
        }
        // Reading after the using block includes lines that are written while the game is
        // disposed.
        return [.. File.ReadAllLines(file).Skip(before).Select(ShortenLine)];
    }

    static string ShortenLine(string line)
    {
        using var json = JsonDocument.Parse(line);
        // Joins the values after the first member, so an id "playtime", a label "small_game" and
        // an ms of 5000 become "playtime small_game 5000". A nested object keeps its JSON text.
        return string.Join(" ", json.RootElement.EnumerateObject().Skip(1).Select(member => member.Value.ToString()));
    }

    [Fact]
    public void The_event_file_lists_the_events_of_each_game_in_order()
    {
        Assert.Equal(
        [
            """engine_error {"engine_errorid":1001,"engine_errormsg":"文件不存在","game_name":"ToyBattles"}""",
            "playpeople small_game 1",
            """start_first {"game_total":1,"game_name":"small_game"}""",
            """start {"game_name":"small_game"}""",
            "playtime small_game 5000",
            """gaming {"_duration":5,"game_name":"small_game"}""",
            """engine_save_userdata {"engine_data_info":"空","game_name":"small_game"}""",
            "playpeople other_game 1",
            """start_first {"game_total":2,"game_name":"other_game"}""",
            """start {"game_name_last":"small_game","game_name":"other_game"}""",
            "playtime other_game 5000",
            """gaming {"_duration":5,"game_name":"other_game"}""",
        ], RunGames("small_game", "other_game"));

        // The one-time events aren't written again.
        Assert.Equal(
        [
            """start {"game_name_last":"other_game","game_name":"other_game"}""",
            "playtime other_game 5000",
            """gaming {"_duration":5,"game_name":"other_game"}""",
            """engine_save_userdata {"engine_data_info":"空","game_name":"other_game"}""",
        ], RunGames("other_game"));
    }
}
