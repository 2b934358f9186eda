/*
 * Fills ten lines with thirty soldiers each, after clearing the computer's camps, and checks that
 * further steps of the program allocate no managed memory.
 */
using Proj_rivo;

namespace Tests.Games.StarConquest;

public sealed class CrowdTests
{
    [Fact]
    public void Three_hundred_soldiers_move_without_allocating_memory()
    {
        using var player = new ScriptedPlayer();
        player.Play(29);
        AICampController.I.Clear();
        var stars = LevelControl.I.Stars;
        var soldiers = new List<ShipEntity>();
        // A line is found from the towers at both of its ends, so duplicates go before the ten
        // longest are taken.
        var lines = stars.SelectMany(static star => WayLineControl.I.GetStarAllLine(star.IndexID)).Distinct()
            .OrderByDescending(static line => line.LineLength).Take(10).ToList();
        foreach (var line in lines)
        {
            var sender = stars.First(line.IsContainStar);
            line.AddLine(sender, line.GetOtherStarEntity(sender)!);
            for (var i = 0; i < 30; i++)
            {
                soldiers.Add(sender.GetShipEntity());
                line.AddShip(sender, soldiers[^1]);
            }
        }
        Assert.Equal(300, soldiers.Count(static soldier => soldier.IsActive));
        // Whatever is allocated in this first half second isn't counted.
        player.RunSeconds(0.5f);
        Assert.Equal(0, Garbage.CountBytes(() => player.Program.Step(5)));
    }
}
