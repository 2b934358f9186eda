namespace Proj_serka.Fight;

/// <summary>
/// Everything that differs between the types of fighters. A new type needs an entry in <see cref="All"/>, a class, and the buttons, texts and table rows that
/// the entry refers to; <see cref="LogMissingData"/> logs missing texts and rows. A fighter's `attackDis` is also added to the reach of his opponents, so with
/// a large value they can hit him from afar. Fighters attack the opponent who hits them, unless their class overrides
/// <see cref="CharacterBase.TargetAttackerIfClose"/>. Skills can only do damage: a skill that heals needs a new <see cref="SkillType"/>.
/// </summary>
public sealed record CharacterFamily(CharacterType Type)
{
    public delegate ref int PurchaseCounter(FightUserData record);

    public static readonly CharacterFamily[] All =
    [
        new(CharacterType.MovableAttacker)
        {
            Create = static () => new MovableCharacter(),
            Purchases = static record => ref record.movePurchase,
            Button = "btnAddMove", Tab = "objMoveCharacterType", TitleKey = "CharacterListUI.NewReptile",
            StyleKey = "Way.Melee", EnemyStyleKey = "Way.EnemyMelee",
        },
        new(CharacterType.UnMovableAttacker)
        {
            Create = static () => new UnMovableCharacter(),
            Purchases = static record => ref record.unMovePurchase,
            Button = "btnAddUnMove", Tab = "objUnMoveCharacterType", TitleKey = "CharacterListUI.NewFly",
            StyleKey = "Way.Ranged", EnemyStyleKey = "Way.EnemyRanged",
        },
        new(CharacterType.Assassin)
        {
            Create = static () => new AssassinCharacter(),
            Purchases = static record => ref record.assassinPurchase,
            Button = "btnAddAssassin", Tab = "objAssassinCharacterType", TitleKey = "CharacterListUI.NewAssassin",
            StyleKey = "Way.Assassin", EnemyStyleKey = "Way.EnemyAssassin",
            IsOpen = static () => ProcessControl.I.IsReachAssassin(), LockTip = static () => ProcessControl.I.GetAssassinTypeTip(),
        },
    ];

    public required Func<CharacterBase> Create { get; init; }
    /// <summary>Number of fighters of this type that the player has bought with gold. It raises the price of the next one.</summary>
    public required PurchaseCounter Purchases { get; init; }
    /// <summary>
    /// Name of the type's buttons on the play screen. The one with the suffix "_Gold" sells a fighter for gold, the one with "_AD" gives him for a video.
    /// </summary>
    public required string Button { get; init; }
    /// <summary>Name of the type's tab in the collection window.</summary>
    public required string Tab { get; init; }
    /// <summary>Text key of the title that presents a new fighter of this type.</summary>
    public required string TitleKey { get; init; }
    /// <summary>Text key of the line that says how fighters of this type fight.</summary>
    public required string StyleKey { get; init; }
    public required string EnemyStyleKey { get; init; }

    /// <summary>Whether the player has reached the level from which fighters of this type are sold.</summary>
    public Func<bool> IsOpen { get; init; } = static () => true;
    /// <summary>Text that the collection shows until fighters of this type are sold.</summary>
    public Func<string> LockTip { get; init; } = static () => "";

    public static CharacterFamily? Find(CharacterType type) => Array.Find(All, family => family.Type == type);

    /// <summary>Logs an error for each text and table row that a type of fighters needs and doesn't have.</summary>
    public static void LogMissingData()
    {
        foreach (var type in Enum.GetValues<CharacterType>())
            if (Find(type) == null) CLog.Error($"The type {type} isn't in CharacterFamily.All.");
        foreach (var family in All) family.LogMissingDataOfFamily(ConfigMgr.Instance, GameModule.Lang);
    }

    void LogMissingDataOfFamily(ConfigMgr tables, LangModule texts)
    {
        var fighters = tables.dicCharacter.Values.Where(row => row.type == (int)Type).ToList();
        Require(fighters.Count > 0, $"fighters of the type {(int)Type} in CharacterConfig");
        foreach (var key in (string[])[TitleKey, StyleKey, EnemyStyleKey]) Require(texts.Get(key) != key, $"the text '{key}'");
        foreach (var fighter in fighters)
            Require(fighter.skillIds.Any(id => tables.dicSkill.TryGetValue(id, out var skill) && FightConst.GetSkill((SkillType)skill.type) != null),
                $"a skill for {fighter.id} that FightConst.GetSkill knows");

        void Require(bool isThere, string what)
        {
            if (!isThere) CLog.Error($"The fighter type {Type} is missing {what}.");
        }
    }
}
