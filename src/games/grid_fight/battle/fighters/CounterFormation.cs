namespace Proj_serka.Fight;

/// <summary>How a line-up is beaten: the rows of one's own melee fighters and shooters, 0 is the front, and the text that says so.</summary>
public sealed record CounterFormation(int MeleeRow, int RangedRow, string Tip)
{
    /// <summary>The parts of the enemy's strength that leap.</summary>
    const double Most = 0.45, Some = 0.1;

    static readonly CounterFormation
        toWalkers = new(0, 2, "Answer.Walkers"),
        toLeapers = new(2, 0, "Answer.Leapers"),
        toBoth = new(2, 1, "Answer.Both");

    public static CounterFormation Against(LevelConfig level)
    {
        var (all, leaping) = (0.0, 0.0);
        foreach (var enemy in LevelConst.GetCharacterGridDatas(level) ?? [])
        {
            var row = ConfigMgr.Instance.dicCharacter[enemy.characterId];
            // Two fighters merge into one with a star more.
            var strength = Math.Pow(2, row.stars);
            all += strength;
            if (row.type == (int)CharacterType.Assassin) leaping += strength;
        }
        return (leaping / all) switch { > Most => toLeapers, > Some => toBoth, _ => toWalkers };
    }

    /// <summary>The player's strongest fighters stand so already.</summary>
    public bool IsInPlace => StandIn(CharacterType.MovableAttacker, MeleeRow) && StandIn(CharacterType.UnMovableAttacker, RangedRow);

    static bool StandIn(CharacterType type, int row)
    {
        var rows = ConfigMgr.Instance.dicCharacter;
        var fighters = FightManager.Instance.CharacterGridDatas.Where(fighter => rows[fighter.characterId].type == (int)type);
        return fighters.MaxBy(fighter => rows[fighter.characterId].stars) is not { } strongest || strongest.gridIndex.x == row;
    }
}
