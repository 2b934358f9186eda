/*
 * Kills the program at chosen moments, restarts it and compares what the player owns before and
 * after. Belongings turns the saved level and fight data into one string; KillAndCompare kills,
 * calls Start to get back to a ready level, and builds the string again from the loaded data. One
 * test covers a fight and its reward, the other purchases and merges.
 */
using System.Numerics;
using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.Fight;
using Proj_serka.GameState;

namespace Tests.Games.GridFight;

/// <summary>After a crash at any moment, the game continues with the result of the last fight: nothing is paid twice or lost.</summary>
public sealed class CrashTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>
    /// The fighters are sorted because their order in the list has no meaning, whereas the bag
    /// keeps its order. A fighter 101 in cell 0,1 becomes "101@0,1".
    /// </summary>
    static string Belongings
    {
        get
        {
            var (level, fight) = (LevelManager.Instance.saveData, FightManager.Instance.fightUserData);
            return $"level {level.levelId}, gold {level.gold}, bag {string.Join(" ", level.BagCharacterIds)}, " +
                $"bought {fight.movePurchase} {fight.unMovePurchase} {fight.assassinPurchase}, " +
                $"fighters {string.Join(" ", fight.characterGridDatas.Select(static one => $"{one.characterId}@{one.gridIndex.x},{one.gridIndex.y}").Order())}";
        }
    }

    void Start()
    {
        player.Start(nameof(Proj_serka));
        player.WaitUntil(static () => GameStateControl.I.gameState == GameState.Ready);
        player.WaitFor<GameUI>();
    }

    /// <summary>
    /// Callers pass Belongings as the argument, so it is read before the kill. The moment is part
    /// of both strings only to show up in a failure message.
    /// </summary>
    void KillAndCompare(string expected, string moment)
    {
        player.KillAndRestartProgram();
        Start();
        Assert.Equal($"{moment}: {expected}", $"{moment}: {Belongings}");
    }

    [Fact]
    public void A_fight_and_its_gold_survive_a_crash_at_any_moment()
    {
        Start();
        var before = Belongings;
        LevelControl.I.Relax_Start();
        // Waits until a reward has been earned but not paid. The comparison with the state before
        // the fight then shows that an unfinished fight leaves no trace.
        player.WaitUntil(static () => LevelControl.I.LevelHurtToReward > 0, 30, "the first hit");
        KillAndCompare(before, "in the fight");

        // Number of frames between the press on "next" and the crash. Negative values crash earlier: right after the last blow, or when the result window
        // opens.
        const int lastBlow = -2, window = -1;
        foreach (var frames in (int[])[lastBlow, window, 1, 15, 40, 90])
        {
            // Each round starts from level 1 again, so a victory must lead to level 2 whatever the
            // previous round left behind.
            LevelManager.Instance.SetLevelId(1);
            LevelControl.I.Relax_ReStart();
            player.WaitUntil(static () => GameStateControl.I.gameState == GameState.Ready);
            player.RunSeconds(0.5f);
            LevelControl.I.Relax_Start();
            player.WaitUntil(static () => !LevelControl.I.ActiveUpdate, 60, "the last blow");
            // The result is read as soon as the fight stops, before any window opens: level and
            // gold must be booked by then. The later comparison would fail if the result window
            // paid them again.
            var result = Belongings;
            Assert.StartsWith("level 2,", result);
            // For -2 the crash comes without waiting for the window, for -1 as soon as it is open,
            // and for positive values after the press.
            if (frames != lastBlow) player.WaitFor<VictoryUI>();
            Assert.Equal(result, Belongings);
            if (frames > 0)
            {
                player.Tap("VictoryUI/btnNext");
                player.RunFrames(frames);
            }
            KillAndCompare(result, $"{frames} frames after the press");
        }
    }

    [Fact]
    public void Purchases_moves_and_merges_survive_a_crash_at_any_moment()
    {
        const int dino = 101;
        Start();
        foreach (var frames in (int[])[1, 10, 30, 70])
        {
            LevelManager.Instance.ChangeGold(1000);
            FightManager.Instance.PurchasePlayerCharacterByGold(CharacterType.MovableAttacker);
            // No frame runs between the purchase and the kill, so the purchase itself must save.
            KillAndCompare(Belongings, "a purchase");

            var pair = FightManager.Instance.CharacterGridDatas.Where(static one => one.characterId == dino).Take(2).ToArray();
            // Bought fighters stay from round to round. A round without two fighters 101 has
            // nothing to merge and tests only the purchase.
            if (pair.Length < 2) continue;
            player.RunSeconds(1);
            player.Drag(At(pair[0].gridIndex), At(pair[1].gridIndex));
            player.RunFrames(frames);
            // The merged fighter must be in the data even one frame after the drop, while the
            // merge is still being shown.
            Assert.Contains("102@", Belongings);
            KillAndCompare(Belongings, $"{frames} frames into a merge");
        }
    }

    static Vector3 At(GridCell cell) => LevelControl.I.GetGridPos(CampType.Player, cell);
}
