/*
 * Starts level 7 through a scripted player and compares what UpgradeControl returns with the
 * upgrade table of the running game. One test covers the rise and spawn rates of both sides, the
 * other the number of soldiers that leave at once.
 */
using Proj_rivo;

namespace Tests.Games.StarConquest;

public sealed class UpgradeTests
{
    [Fact]
    public void Each_class_has_its_own_upgrades_and_enemies_get_a_share_of_them()
    {
        using var player = new ScriptedPlayer();
        player.Play(7);
        var (upgrades, save) = (UpgradeControl.I, GameModule.LocalData);
        // A save may contain a higher level than the table.
        (save.level_normal, save.level_attack, save.level_defense) = (5, 3, 99);
        MsgDispatcher.SendMessage(Proj_rivo.GlobalEventType.Upgrade);
        var rows = GameModule.Config.dicUpgrade;
        // Types and row groups differ: type 2 reads the defense rows from 300 and type 3 the
        // attack rows from 200, so attack level 3 is row 203. The saved 99 is capped at MaxLevel.
        foreach (var (type, row) in ((int, int)[])[(1, 105), (2, 300 + upgrades.MaxLevel), (3, 203)])
        {
            Assert.Equal((float)rows[row].riseRate, upgrades.GetRiseRate(type, isEnemy: false));
            Assert.Equal((float)rows[row].riseRate * 0.7f, upgrades.GetRiseRate(type, isEnemy: true), 0.0001f);
        }
        Assert.Equal(1, upgrades.GetRiseRate(21, isEnemy: true));

        var (own, enemy) = (LevelControl.I.GetCampAllStar(1)[0], LevelControl.I.GetCampAllStar(2)[0]);
        Assert.Equal(0.7f, upgrades.GetSpawnRate(enemy) / upgrades.GetSpawnRate(own), 0.0001f);
        save.AddReplayNum();
        // One replay takes a tenth off the factor: 0.7 * 0.9 = 0.63. Type 21 has no 0.7 share and
        // drops from 1 to 0.9.
        Assert.Equal(0.63f, upgrades.AIFactor, 0.0001f);
        Assert.Equal(0.9f, upgrades.GetRiseRate(21, isEnemy: true), 0.0001f);
    }

    [Fact]
    public void Towers_send_two_or_three_soldiers_at_once_by_chance()
    {
        using var player = new ScriptedPlayer();
        player.Play(7);
        Assert.All(Enumerable.Range(0, 50), static _ => Assert.Equal(1, UpgradeControl.I.GetSpawnNum(1, isEnemy: false)));
        var row = GameModule.Config.dicUpgrade[101];
        (row.SpawnX2, row.SpawnX3) = (100, 0);
        Assert.Equal(2, UpgradeControl.I.GetSpawnNum(1, isEnemy: false));
        // With both chances at 100, three soldiers win over two.
        row.SpawnX3 = 100;
        Assert.Equal(3, UpgradeControl.I.GetSpawnNum(1, isEnemy: false));
    }
}
