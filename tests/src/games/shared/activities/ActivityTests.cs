using CommonGameModule;
using CommonGameModule.Activity;
using static Tests.Games.Festival.FestivalGame;

namespace Tests.Games.Festival;

public sealed class ActivityTests : IDisposable
{
    readonly FestivalGame game = new();

    ScriptedPlayer Player => game.Player;

    public void Dispose() => game.Dispose();

    /// <summary>The activity's reports so far.</summary>
    string[] Reports(int id) =>
    [
        .. File.ReadLines(Player.DataFolder + "/SDK/Events.jsonl").Where(line => line.Contains($"\"{id}\""))
            .Select(static line => ((string[])["activity_warmup", "activity_unlock", "activity_complete"]).First(line.Contains)),
    ];

    [Fact]
    public void A_fair_is_announced_runs_ends_and_closes_by_the_calendar()
    {
        game.Enter(1);
        game.Bind();
        var phases = new List<string>();
        for (var day = 1; day <= 35; day++)
        {
            game.GoTo(day);
            var phase = $"{StateOf(Spring)} {game.Home.Get("btnSpring").IsActive} {game.Home.Get("springSoon").IsActive}";
            if (phases.Count == 0 || !phases[^1].EndsWith(phase)) phases.Add($"{day}: {phase}");
        }
        Assert.Equal(["1: Close False False", "3: Notice True True", "10: Launch True False", "24: Over True False", "31: Close False False"], phases);
        Assert.Equal(["activity_warmup", "activity_unlock", "activity_complete"], Reports(Spring));
    }
}
