using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.Fight;
using Proj_serka.GameState;

namespace Playing;

/// <summary>
/// Starts levels of grid-fight with custom line-ups for tools and tests. Line-ups have the format of the level table: fighter IDs in rows of five,
/// separated by semicolons, with 0 for an empty cell. The player's front row comes first, the enemy's front row last.
/// </summary>
public static class GridLevel
{
    /// <summary>Whether a level is open and its fight can start.</summary>
    public static bool IsReady => GameStateControl.I.gameState == GameState.Ready;

    /// <summary>
    /// Whether the window with the purchases is open, too. It opens slightly later than the fighters appear, and would stay open in a fight that starts
    /// earlier.
    /// </summary>
    public static bool IsCompletelyOpen => IsReady && GameFrameEntry.GetModule<UIModule>().GetUI<GameUI>() is { gameObject: not null };

    /// <summary>Marks all lessons and gifts as done, so that none of them covers the fight.</summary>
    public static void SkipLessons()
    {
        var guide = GuideManager.Instance.guideData;
        (guide.guideStep, guide.isGuideSupply, guide.isGuideBag, guide.isGiveAssassinType) = ((int)GuideStep.End, true, true, true);
    }

    /// <summary>Sets the line-ups of a level. It opens with them when <see cref="Open"/> is called.</summary>
    public static void SetLineUps(int level, string mine, string enemies)
    {
        var fighters = FightManager.Instance.CharacterGridDatas;
        fighters.Clear();
        foreach (var (cell, id) in mine.Split(';').Index())
            if (int.Parse(id) is > 0 and var fighterId) fighters.Add(new(fighterId, new(cell / GameDefine.AreaSize.y, cell % GameDefine.AreaSize.y)));
        // The levels after the last one use its row.
        var levels = ConfigMgr.Instance.dicLevel;
        levels.GetValueOrDefault(level, levels.Values.Last()).enemyConfig = enemies;
        LevelManager.Instance.saveData.levelId = level;
    }

    public static void Open() => LevelControl.I.Relax_ReStart();
    public static void StartFight() => LevelControl.I.Relax_Start();
}
