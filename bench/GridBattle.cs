/*
 * Lets BattleBenchmark drive a level of grid-fight through GridLevel. The benchmark runs
 * PrepareLevel to its end, calls StartLevel, waits for IsPlaying and then calls StartLargeFight.
 * PrepareLevel raises the health in the shared character table before the level opens.
 */
using System.Collections;
using Proj_serka;
using Proj_serka.Fight;

namespace Bench;

/// <summary>A large battle of grid-fight: 15 fighters on each side, who can't be defeated.</summary>
sealed class GridBattle : IBattle
{
    const int Level = 30, Endless = 100_000_000;
    const string Enemies = "203;203;203;203;203;303;103;303;103;303;103;103;103;103;103";
    const string Mine = "103;103;103;103;103;303;103;303;103;303;203;203;203;203;203";

    int health;

    public string Name => "grid";
    public string Game => nameof(Proj_serka);

    /// <summary>Whether no fighter was hit since this property was last read.</summary>
    public bool IsCalm
    {
        // Reading this has a side effect: it stores the new sum of both sides' health for the next
        // comparison. The first read compares with 0, so it isn't calm while fighters have health.
        get
        {
            var before = health;
            health = 0;
            foreach (var fighter in FightControl.I.GetCharactersByCamp(CampType.Player, true)) health += fighter.HP;
            foreach (var fighter in FightControl.I.GetCharactersByCamp(CampType.Enemy, true)) health += fighter.HP;
            return health == before;
        }
    }

    public IEnumerator PrepareLevel()
    {
        while (!GridLevel.IsReady) yield return null;
        for (var i = 0; i < 60; i++) yield return null;
        foreach (var row in ConfigMgr.Instance.dicCharacter.Values) row.HP = Endless / 10;
        GridLevel.SkipLessons();
        GridLevel.SetLineUps(Level, Mine, Enemies);
    }

    public void StartLevel() => GridLevel.Open();
    public bool IsPlaying => GridLevel.IsCompletelyOpen;
    public void StartLargeFight() => GridLevel.StartFight();
    /// <summary>
    /// Nothing to replace, as each character starts with 10,000,000 health.
    /// </summary>
    public void ReplaceLostTroops() { }
}
