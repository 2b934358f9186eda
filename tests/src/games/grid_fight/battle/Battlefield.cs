using Proj_serka;
using Proj_serka.Fight;

namespace Tests.Games.GridFight;

/// <summary>A level of the real game with custom line-ups, in the format of <see cref="GridLevel"/>.</summary>
sealed class Battlefield : IDisposable
{
    /// <summary>The first level in which fighters aren't protected from their first hit.</summary>
    public const int PlainLevel = 4;

    public Battlefield(string mine, string enemies, int level = PlainLevel)
    {
        Player.Start(nameof(Proj_serka));
        WaitForLevel();
        // Players who have already rated the game aren't asked to after a victory.
        GlobalData.SetIsShowEvaluate(1);
        Restart(mine, enemies, level);
    }

    public ScriptedPlayer Player { get; } = new();
    public static FightManager Saved => FightManager.Instance;
    /// <summary>The player's living fighters, in the order of their cells.</summary>
    public static CharacterBase[] PlayerFighters => [.. FightControl.I.GetCharactersByCamp(CampType.Player, true)];
    public static CharacterBase[] Enemies => [.. FightControl.I.GetCharactersByCamp(CampType.Enemy, true)];

    public void Dispose() => Player.Dispose();

    public void Restart(string mine, string enemies, int level = PlainLevel)
    {
        GridLevel.SetLineUps(level, mine, enemies);
        GridLevel.Open();
        WaitForLevel();
    }

    void WaitForLevel() => Player.WaitUntil(static () => GridLevel.IsReady);

    /// <summary>Runs a fight until it is decided. Returns the survivors with their health, and the duration.</summary>
    public (string Survivors, float Seconds) Fight(float seconds = 90)
    {
        GridLevel.StartFight();
        var start = Clock.Time;
        Player.WaitUntil(static () => !LevelControl.I.ActiveUpdate, seconds, "the end of the fight");
        return (string.Join(" ", PlayerFighters.Concat(Enemies).Select(static f => $"{f.CampType}{f.CharacterConfig.id}:{f.HP}")), (float)(Clock.Time - start));
    }
}
