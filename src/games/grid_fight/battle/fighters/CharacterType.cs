namespace Proj_serka.Fight;

/// <summary>Who walks and strikes, who shoots from his place, who leaps behind the enemy. Told by <see cref="CharacterConfig.type"/>.</summary>
public enum CharacterType { MovableAttacker = 1, UnMovableAttacker, Assassin }

/// <summary>
/// What a type of fighters brings along. Another one needs a line in this list, its class, and what the line names; <see cref="LogMissingParts"/>
/// tells what is missing. A fighter's `attackDis` counts for his opponents too, so a long one lets them strike him from afar, and whoever is struck
/// strikes back unless his class has an answer of its own. Skills only take health: one that gives any needs its own <see cref="SkillType"/>.
/// </summary>
public sealed record CharacterFamily(CharacterType Type)
{
    public delegate ref int Counter(FightUserData record);

    public static readonly CharacterFamily[] All =
    [
        new(CharacterType.MovableAttacker)
        {
            Create = static () => new MovableCharacter(),
            Purchases = static record => ref record.movePurchase,
            Button = "btnAddMove", Tab = "objMoveCharacterType", Title = "CharacterListUI.NewReptile", Way = "Way.Melee", EnemyWay = "Way.EnemyMelee",
        },
        new(CharacterType.UnMovableAttacker)
        {
            Create = static () => new UnMovableCharacter(),
            Purchases = static record => ref record.unMovePurchase,
            Button = "btnAddUnMove", Tab = "objUnMoveCharacterType", Title = "CharacterListUI.NewFly", Way = "Way.Ranged", EnemyWay = "Way.EnemyRanged",
        },
        new(CharacterType.Assassin)
        {
            Create = static () => new AssassinCharacter(),
            Purchases = static record => ref record.assassinPurchase,
            Button = "btnAddAssassin", Tab = "objAssassinCharacterType", Title = "CharacterListUI.NewAssassin",
            Way = "Way.Assassin", EnemyWay = "Way.EnemyAssassin",
            IsOpen = static () => ProcessControl.I.IsReachAssassin(), LockTip = static () => ProcessControl.I.GetAssassinTypeTip(),
        },
    ];

    public required Func<CharacterBase> Create { get; init; }
    /// <summary>How many the player has bought with gold, which makes the next one dearer.</summary>
    public required Counter Purchases { get; init; }
    /// <summary>Outlets of the play screen: with "_Gold" the button that sells one, with "_AD" the one that gives him for a video.</summary>
    public required string Button { get; init; }
    /// <summary>An outlet of the collection.</summary>
    public required string Tab { get; init; }
    /// <summary>The key of the text that presents a new one.</summary>
    public required string Title { get; init; }
    /// <summary>The key of the line that says how they fight; for the first enemy of the family with his name.</summary>
    public required string Way { get; init; }
    public required string EnemyWay { get; init; }

    /// <summary>Whether the player has come far enough to buy them.</summary>
    public Func<bool> IsOpen { get; init; } = static () => true;
    /// <summary>What the collection says until then.</summary>
    public Func<string> LockTip { get; init; } = static () => "";

    public static CharacterFamily? Find(CharacterType type) => Array.Find(All, family => family.Type == type);

    /// <summary>One line for each thing without which a family would be there and do nothing.</summary>
    public static void LogMissingParts()
    {
        foreach (var type in Enum.GetValues<CharacterType>())
            if (Find(type) == null) CLog.Error($"The type {type} isn't in CharacterFamily.All.");
        foreach (var family in All) family.LogOwnMissingParts(ConfigMgr.Instance, GameFrameEntry.GetModule<LangModule>());
    }

    void LogOwnMissingParts(ConfigMgr tables, LangModule texts)
    {
        var fighters = tables.dicCharacter.Values.Where(row => row.type == (int)Type).ToList();
        Want(fighters.Count > 0, $"fighters of the type {(int)Type} in CharacterConfig");
        foreach (var key in (string[])[Title, Way, EnemyWay]) Want(texts.Get(key) != key, $"the text '{key}'");
        foreach (var fighter in fighters)
            Want(fighter.skillIds.Any(id => tables.dicSkill.TryGetValue(id, out var skill) && FightConst.GetSkill((SkillType)skill.type) != null),
                $"a skill for {fighter.id} that FightConst.GetSkill knows");

        void Want(bool isThere, string what)
        {
            if (!isThere) CLog.Error($"The family {Type} wants {what}.");
        }
    }
}
