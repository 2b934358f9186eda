using Proj_serka;
using Proj_serka.Fight;

namespace Balancing.Grid;

/// <summary>
/// The row for each type of fighters, and its columns in the order in which they are filled, strongest fighter first. If the row is full, fighters are
/// placed in the nearest other row.
/// </summary>
sealed record LineUp((int Row, int[] Columns) Melee, (int Row, int[] Columns) Ranged, (int Row, int[] Columns) Assassins)
{
    static readonly int[] inside = [2, 1, 3, 0, 4], outside = [0, 4, 1, 3, 2];

    public static readonly LineUp Usual = new((0, inside), (2, inside), (1, inside));
    static readonly LineUp rangedInFront = new((2, inside), (0, outside), (2, inside));
    static readonly LineUp rangedInMiddle = new((2, inside), (1, outside), (1, outside));

    /// <summary>Returns the line-up that counters the enemy's formation in the current level.</summary>
    public static LineUp GetCounterLineUp() =>
        Proj_serka.Fight.CounterFormation.GetForLevel(ConfigMgr.Instance.dicLevel[LevelControl.I.ConfigLevelId]).RangedRow switch
    {
        0 => rangedInFront,
        1 => rangedInMiddle,
        _ => Usual,
    };

    /// <summary>Returns all cells for a type of fighters in order of preference: first those in its own row, then those in the nearest rows.</summary>
    public IEnumerable<GridCell> GetCellsByPreference(CharacterType type)
    {
        var (own, columns) = type switch { CharacterType.MovableAttacker => Melee, CharacterType.UnMovableAttacker => Ranged, _ => Assassins };
        return from row in Enumerable.Range(0, 3).OrderBy(row => Math.Abs(row - own)) from column in columns select new GridCell(row, column);
    }
}
