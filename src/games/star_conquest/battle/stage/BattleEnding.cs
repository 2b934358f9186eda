namespace Proj_rivo;

/// <summary>Shows how a battle has ended, and then opens the result window. Stops if the player leaves the level before that.</summary>
static class BattleEnding
{
    const float VictoryTime = 0.9f, BossVictoryTime = 2.4f, DefeatTime = 2;
    const int BlastEffect = 304;

    static LevelControl Level => LevelControl.I;

    /// <summary>Lets all of the player's towers jump, one after the other. A beaten boss goes down in flames.</summary>
    public static void ShowVictory(Action openWindow)
    {
        const float between = 0.07f;
        var towers = 0;
        foreach (var star in Level.GetPlayerTower())
            if (star is Tower tower) Level.RunWhileBattleLasts(towers++ * between, tower.Celebrate, tower.StarObj);
        GameModule.PlaySound(AudioDefine.lastTower);
        var beaten = Level.curBoss is { ScoreNum: <= 0 } boss ? boss : null;
        if (beaten == null) GameControl.I.ShakeCamera();
        else ShowFallOfBoss(beaten);
        Level.RunWhileBattleLasts(beaten == null ? VictoryTime : BossVictoryTime, openWindow, UpdateManager.Instance);
    }

    static void ShowFallOfBoss(Boss boss)
    {
        const float height = 0.35f, width = 0.2f;
        GameControl.I.ZoomToBriefly(boss.StartPos, BossVictoryTime);
        // Start with explosions on both sides, so that the smoke doesn't hide the boss's fall.
        Blast(-width, 0);
        Blast(width, 0.2f);
        // The last explosion takes a second. Let it end before an advert can cover it.
        Blast(0, BossVictoryTime - 1);

        void Blast(float side, float time) =>
            Level.RunWhileBattleLasts(time, () => GameModule.Effect.Show(BlastEffect, boss.StartPos + new Vector3(side, height, -width)), boss.StarObj);
    }

    /// <summary>Shows the tower that the player has lost last from close up.</summary>
    public static void ShowDefeat(Action openWindow)
    {
        if (Level.LastLost is { } tower) GameControl.I.ZoomToBriefly(tower.StartPos, DefeatTime - 1);
        Level.RunWhileBattleLasts(DefeatTime, openWindow, UpdateManager.Instance);
    }
}
