using static Proj_rivo.Constant.Global;

namespace Proj_rivo;

/// <summary>
/// A class of soldiers, with its towers, skins and upgrades. The tables, the save and the scenes number the classes differently, and only <see cref="All"/>
/// contains these numbers.
/// </summary>
public sealed class SoldierClass
{
    const int IdsPerClass = 100;

    public static readonly SoldierClass General = new()
    {
        Id = 1, UpgradeNumber = 1, Name = "normal", Icon = "DecoIcon1", IconFrame = "icon_1",
        Skin = static save => ref save.skinNo_normal, Level = static save => ref save.level_normal,
        EnemySkins = static level => level.curEnemySkin_normal,
        Stand = static (scene, hasEyes) => hasEyes ? scene.NormalGroupWithEye : scene.NormalGroup,
        TowerEntity = GeneralIslandID, HasFlags = true, Hat = 2, IceHeights = [0.893f, 1.07f, 1.48f], IceOffsetX = -0.02f,
    };

    public static readonly SoldierClass Defense = new()
    {
        Id = 2, UpgradeNumber = 3, Name = "defense", Icon = "DecoIcon2", IconFrame = "icon_2",
        Skin = static save => ref save.skinNo_defense, Level = static save => ref save.level_defense,
        EnemySkins = static level => level.curEnemySkin_defense,
        Stand = static (scene, hasEyes) => hasEyes ? scene.DefenseGroupWithEye : scene.DefenseGroup,
        TowerEntity = DefenseIslandID, HasFlags = false, Hat = 1, IceHeights = [0.893f, 1, 1.17f], IceOffsetX = 0,
    };

    public static readonly SoldierClass Attack = new()
    {
        Id = 3, UpgradeNumber = 2, Name = "attack", Icon = "DecoIcon3", IconFrame = "icon_3",
        Skin = static save => ref save.skinNo_attack, Level = static save => ref save.level_attack,
        EnemySkins = static level => level.curEnemySkin_attack,
        Stand = static (scene, hasEyes) => hasEyes ? scene.AttackGroupWithEye : scene.AttackGroup,
        TowerEntity = ReinforceIslandID, HasFlags = false, Hat = 0, IceHeights = [0.893f, 1, 1.24f], IceOffsetX = 0,
    };

    /// <summary>All classes, in the order in which a finger turns them in the skin shop.</summary>
    public static readonly SoldierClass[] All = [General, Defense, Attack];

    /// <summary>ID of the class in layouts, in the tables of soldiers and skins, and in messages.</summary>
    public required int Id { get; init; }
    /// <summary>Position of the class in the table of upgrades, starting from 1.</summary>
    public required int UpgradeNumber { get; init; }
    /// <summary>Index of the class in the show room behind the upgrades.</summary>
    public int RoomIndex => UpgradeNumber - 1;
    /// <summary>Name of the class in widgets, scenes and analytics reports.</summary>
    public required string Name { get; init; }
    /// <summary>Image of the class in the small circles below a tower, and the circle itself.</summary>
    public required string Icon { get; init; }
    public required string IconFrame { get; init; }

    /// <summary>ID of the skin that the player's soldiers wear.</summary>
    public required SavedNumber Skin { get; init; }
    /// <summary>Level of the upgrades, starting from 1.</summary>
    public required SavedNumber Level { get; init; }
    /// <summary>The skins of the computer's soldiers, one for each of its camps.</summary>
    public required Func<LevelControl, int[]> EnemySkins { get; init; }
    /// <summary>The stand on which the home page shows a soldier of the class, for models with or without eyes.</summary>
    public required Func<GameSceneMono, bool, SceneObject?> Stand { get; init; }

    /// <summary>Entity ID of the towers' model.</summary>
    public required int TowerEntity { get; init; }
    public required bool HasFlags { get; init; }
    /// <summary>Index of the decoration that towers wear on some islands.</summary>
    public required int Hat { get; init; }
    /// <summary>Height of the ice around a frozen tower, for each of its sizes.</summary>
    public required float[] IceHeights { get; init; }
    /// <summary>Local x position of the ice.</summary>
    public required float IceOffsetX { get; init; }

    /// <summary>ID of the skin that every player has.</summary>
    public int PlainSkin => Id * IdsPerClass;

    /// <summary>Returns the class with this ID, or null for other numbers.</summary>
    public static SoldierClass? Find(int id)
    {
        foreach (var soldierClass in All)
            if (soldierClass.Id == id) return soldierClass;
        return null;
    }

    /// <summary>Returns the ID of the class that a tower or a soldier shows. Types 11 to 13 look like 1 to 3, but upgrades don't change them.</summary>
    public static int GetShownClassId(int type) => type % 10;

    /// <summary>Returns the row of an upgrade level, which also contains the price of the next level. Returns null if there is no such level.</summary>
    public UpgradeConfig? FindUpgrade(int level) => GameModule.Config.dicUpgrade.GetValueOrDefault(UpgradeNumber * IdsPerClass + level);
}
