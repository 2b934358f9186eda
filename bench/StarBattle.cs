/*
 * Waits for the home screen, enters a fixed level and then keeps its battle at a steady size.
 * StartLargeFight fills two parallel lists, in which the same index gives a line and the star that
 * sends along it. ReplaceLostTroops reads them, so it has to come later, and it needs repeated
 * calls to build up the crowd, since one call adds at most six ships.
 */
using System.Collections;
using Proj_rivo;

namespace Bench;

/// <summary>A large battle of star-conquest: 12 towers, 300 marching soldiers and 5 effects.</summary>
sealed class StarBattle : IBattle
{
    const int Level = 55, Soldiers = 300, NewSoldiers = 6, Lines = 14, Troops = 60;
    static readonly int[] effects = [104, 105, 301, 304, 404];

    readonly List<WayLineEntity> lines = [];
    readonly List<StarEntity> senders = [];
    readonly HashSet<ShipEntity> soldiers = [];

    public string Name => "star";
    public string Game => nameof(Proj_rivo);
    public bool IsCalm => true;

    public IEnumerator PrepareLevel()
    {
        while (!StarLevel.IsHomeOpen) yield return null;
        for (var i = 0; i < 60; i++) yield return null;
    }

    public void StartLevel() => StarLevel.Enter(Level);
    public bool IsPlaying => StarLevel.IsRunning;

    /// <summary>Stops the computer camps and draws the longest lines. <see cref="ReplaceLostTroops"/> sends soldiers along them.</summary>
    public void StartLargeFight()
    {
        AICampController.I.Clear();
        var towers = LevelControl.I.Stars;
        // A line joins two stars and can turn up under both; Distinct keeps it from being taken
        // twice.
        var ways = towers.SelectMany(static star => WayLineControl.I.GetStarAllLine(star.IndexID)).Distinct();
        foreach (var line in ways.OrderByDescending(static line => line.LineLength).Take(Lines))
        {
            var sender = towers.First(line.IsContainStar);
            line.AddLine(sender, line.GetOtherStarEntity(sender)!);
            lines.Add(line);
            senders.Add(sender);
        }
    }

    public void ReplaceLostTroops()
    {
        foreach (var star in LevelControl.I.Stars) star.ChangeScore(star.CampID, Troops, false, false);
        // Inactive ships stay in the set without being counted, and a ship that is handed out
        // again is still one entry.
        var marching = soldiers.Count(static soldier => soldier.IsActive);
        for (var i = 0; i < NewSoldiers && marching + i < Soldiers; i++)
        {
            var at = (int)((Clock.FrameCount * NewSoldiers + i) % lines.Count);
            var soldier = senders[at].GetShipEntity();
            soldiers.Add(soldier);
            lines[at].AddShip(senders[at], soldier);
        }
        // The effects appear at the first five senders, so there must be at least five lines.
        if (Clock.FrameCount % 60 == 0)
            for (var i = 0; i < effects.Length; i++) GameModule.Effect.Show(effects[i], senders[i].StartPos, null, -1, -1);
    }
}
