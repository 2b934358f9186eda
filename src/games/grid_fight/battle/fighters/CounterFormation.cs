namespace Proj_serka.Fight;

/// <summary>
/// The formation that beats an enemy line-up: the rows for the player's melee fighters and for his shooters, where row 0 is the front, and the text key of the
/// advice.
/// </summary>
public sealed record CounterFormation(int MeleeRow, int RangedRow, string Tip)
{
    /// <summary>
    /// Share of assassins in the enemy's strength. Above `Most`, the formation protects only against assassins; above `Some`, against assassins and walking
    /// fighters.
    /// </summary>
    const double Most = 0.45, Some = 0.1;
    /// <summary>Share of the player's strength above which his other types of fighters don't count.</summary>
    const double Single = 0.7;

    static readonly CounterFormation
        toWalkers = new(0, 2, "Answer.Walkers"),
        toLeapers = new(2, 0, "Answer.Leapers"),
        toBoth = new(2, 1, "Answer.Both");

    public static CounterFormation GetForLevel(LevelConfig level)
    {
        var (all, leaping) = (0.0, 0.0);
        foreach (var enemy in LevelConst.GetCharacterGridDatas(level) ?? [])
        {
            var row = ConfigMgr.Instance.dicCharacter[enemy.characterId];
            // Each star doubles the strength, because two equal fighters merge into one with one more star.
            var strength = Math.Pow(2, row.stars);
            all += strength;
            if (row.type == (int)CharacterType.Assassin) leaping += strength;
        }
        return (leaping / all) switch { > Most => toLeapers, > Some => toBoth, _ => toWalkers };
    }

    /// <summary>Whether a fighter in the bag is stronger than all on the field.</summary>
    public static bool IsBestFighterInBag =>
        GetMostStars(LevelManager.Instance.BagCharacterIds)
            > GetMostStars(FightManager.Instance.CharacterGridDatas.Select(static fighter => fighter.characterId));

    static int GetMostStars(IEnumerable<int> fighterIds) => fighterIds.Select(static id => ConfigMgr.Instance.dicCharacter[id].stars).DefaultIfEmpty().Max();

    /// <summary>Whether the player has several fighters on the field, but nearly all of their strength is of one type.</summary>
    public static bool HasSingleFamily =>
        FightManager.Instance.CharacterGridDatas is { Count: > 1 } fighters
            && fighters.GroupBy(static fighter => ConfigMgr.Instance.dicCharacter[fighter.characterId].type).Max(GetStrength) > Single * GetStrength(fighters);

    static double GetStrength(IEnumerable<CharacterGridData> fighters) =>
        fighters.Sum(static fighter => Math.Pow(2, ConfigMgr.Instance.dicCharacter[fighter.characterId].stars));

    /// <summary>Whether the player's strongest melee fighter and strongest shooter already stand in the recommended rows.</summary>
    public bool IsInPlace =>
        IsStrongestPlayerFighterInRow(CharacterType.MovableAttacker, MeleeRow) && IsStrongestPlayerFighterInRow(CharacterType.UnMovableAttacker, RangedRow);

    static bool IsStrongestPlayerFighterInRow(CharacterType type, int row)
    {
        var rows = ConfigMgr.Instance.dicCharacter;
        var fighters = FightManager.Instance.CharacterGridDatas.Where(fighter => rows[fighter.characterId].type == (int)type);
        return fighters.MaxBy(fighter => rows[fighter.characterId].stars) is not { } strongest || strongest.gridIndex.x == row;
    }
}
