using Proj_serka;
using Proj_serka.Fight;

namespace Balancing.Grid;

/// <summary>The cells of each family, those of its strongest fighters first; the rest stands wherever there is room.</summary>
sealed record LineUp(string Melee, string Ranged, string Assassins)
{
    /// <summary>Melee in front, shooters behind, the strongest in the middle.</summary>
    public static readonly LineUp Usual = new("02 01 03 00 04", "22 21 23 20 24", "12 11 13 10 14");
    /// <summary>Melee awaits behind those who leap.</summary>
    static readonly LineUp turned = new("22 21 23 20 24", "02 01 03 00 04", "12 11 13 10 14");
    /// <summary>Melee in one corner and shooters in the other.</summary>
    static readonly LineUp split = new("20 21 22 10 11", "24 23 14 13 12", "00 04 01 03 02");

    /// <summary>The middle first.</summary>
    static readonly int[] columns = [2, 1, 3, 0, 4];

    /// <summary>Row by row, the front first.</summary>
    public static IEnumerable<GridCell> Cells { get; } = [.. from row in Enumerable.Range(0, 3) from column in columns select new GridCell(row, column)];

    /// <summary>What somebody who looks at the enemy does about him.</summary>
    public static LineUp Answer()
    {
        var enemies = FightControl.I.GetCharactersByCamp(CampType.Enemy, true);
        var leaping = (double)Strength(CharacterType.Assassin) / enemies.Sum(StrengthOf);
        return leaping switch { > 0.45 => turned, > 0.15 => split, _ => Usual };

        int Strength(CharacterType type) => enemies.Where(fighter => fighter.CharacterConfig.type == (int)type).Sum(StrengthOf);
        static int StrengthOf(CharacterBase fighter) => 1 << fighter.CharacterConfig.stars - 1;
    }

    public IEnumerable<GridCell> CellsOf(int type) =>
        (type switch { 1 => Melee, 2 => Ranged, _ => Assassins }).Split(' ').Select(static cell => new GridCell(cell[0] - '0', cell[1] - '0')).Concat(Cells);
}
