using Proj_serka;
using Proj_serka.Fight;

namespace Balancing.Grid;

/// <summary>The row of each family, and whether its strongest fighters stand inside or outside. Who finds no room there stands in the next one.</summary>
sealed record LineUp((int Row, int[] Columns) Melee, (int Row, int[] Columns) Ranged, (int Row, int[] Columns) Assassins)
{
    static readonly int[] inside = [2, 1, 3, 0, 4], outside = [0, 4, 1, 3, 2];

    public static readonly LineUp Usual = new((0, inside), (2, inside), (1, inside));
    static readonly LineUp turned = new((2, inside), (0, outside), (2, inside)), between = new((2, inside), (1, outside), (1, outside));

    /// <summary>What somebody who looks at the enemy does about him.</summary>
    public static LineUp Answer() => Proj_serka.Fight.CounterFormation.GetForLevel(ConfigMgr.Instance.dicLevel[LevelControl.I.ConfigLevelId]).RangedRow switch
    {
        0 => turned,
        1 => between,
        _ => Usual,
    };

    /// <summary>His own row first, then the next ones.</summary>
    public IEnumerable<GridCell> CellsOf(CharacterType type)
    {
        var (own, columns) = type switch { CharacterType.MovableAttacker => Melee, CharacterType.UnMovableAttacker => Ranged, _ => Assassins };
        return from row in Enumerable.Range(0, 3).OrderBy(row => Math.Abs(row - own)) from column in columns select new GridCell(row, column);
    }
}
