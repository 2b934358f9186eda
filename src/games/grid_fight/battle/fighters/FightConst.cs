using System.Globalization;

namespace Proj_serka.Fight;

/// <summary>Types of skills, as in <see cref="SkillConfig.type"/>. <see cref="FightConst.GetSkill"/> creates the skill for each type.</summary>
public enum SkillType { MeleeAttack = 1, FlyAttack }

/// <summary>Constants of the fight, and helper methods for cells, arcs, fighters and skills.</summary>
public static class FightConst
{
    const string WrongOrder = "系统配置的 怪物依次生成的坐标 错误";

    public const string
        Anima_Idle = "idle", Anima_Move = "run", Anima_Attack = "attack", Anima_Dead = "dead", Anima_Win = "victory",
        SkillPoint = "SkillPoint", ShowPoint = "showPos",
        HP_Pat = "objHP", HP_Player = "objPlayerHP", HP_Enemy = "objEnmeyHP", HP_MatProgress = "_Progress",
        Shader_FlashLight = "_FlashLight";

    /// <summary>Seconds that a fighter flashes when he is hit.</summary>
    public const float Shader_FlashLight_Wait = 0.05f;

    /// <summary>Minimum number of stars of an attacker whose hits shake the camera. The strength is <see cref="Shake_Star"/> for each star.</summary>
    public const int Shake_Stars = 3;
    public const float Shake_Star = 0.016f;

    // Gold number that appears above a fighter when he is hit
    public static readonly Vector3 Hurt_Offset = new(0, 0.3f, 0);
    public static readonly Vector2 Hurt_RandomPos = new(25, 15), Hurt_Anima_Pos = new(0, 40);
    public const float Hurt_Scale = 1.3f, Hurt_Scale_Time = 0.1f, Hurt_Show_Time = 0.5f, Hurt_Move_Time = 0.18f;

    static SettingConfig Setting => ConfigMgr.Instance.settingConfig;
    public static float Character_Rotate_Time => (float)Setting.Character_Rotate_Time;
    public static float Character_Collider_Dis => (float)Setting.Character_Collider_Dis;
    public static float Character_Touch_Time => (float)Setting.Character_Touch_Time;
    public static float Character_AttackTauntMul => (float)Setting.Character_AttackTauntMul;

    // Cells of the grid

    static List<GridCell>? gridIndexOrder;

    static FightConst() => App.Exited += () => gridIndexOrder = null;

    /// <summary>Stands for "no cell", for example if the pointer is outside the grid.</summary>
    public static readonly GridCell GridTouched_Empty = new(-1, -1);

    /// <summary>The player's cells in the order in which purchases fill them. Empty if the setting is invalid.</summary>
    public static List<GridCell> GridIndexOrder => gridIndexOrder ??= ReadGridIndexOrder();

    static List<GridCell> ReadGridIndexOrder()
    {
        var cells = Setting.GridIndexOrder.Replace("\n", "").TrimEnd(';').Trim().Split(';');
        if (cells.Length == GameDefine.AreaSize.x * GameDefine.AreaSize.y) return [.. cells.Select(GetGridIndex)];
        CLog.Error(WrongOrder);
        return [];
    }

    /// <summary>Parses a cell in the form "row,column". A part that isn't a number becomes -1, and an error is logged.</summary>
    public static GridCell GetGridIndex(string text)
    {
        var cell = GridTouched_Empty;
        if (text.Split(',') is [var row, var column])
        {
            var isRow = int.TryParse(row, out var x);
            var isColumn = int.TryParse(column, out var y);
            cell = new(isRow ? x : -1, isColumn ? y : -1);
            if (isRow && isColumn) return cell;
        }
        CLog.Error(WrongOrder);
        return cell;
    }

    /// <summary>Returns the ID of the one-star fighter of this type, which is the one that the player can buy. Returns 0 if there is none.</summary>
    public static int GetOriginalCharacterId(CharacterType type)
    {
        foreach (var row in ConfigMgr.Instance.dicCharacter.Values)
            if (row.type == (int)type) return row.id;
        return 0;
    }

    /// <summary>Parses a position in the form "x;y;z". Returns the origin if the text doesn't have three parts.</summary>
    public static Vector3 GetPos(string? text) =>
        text?.Split(';') is [var x, var y, var z] ? new(ParseNumberOrThrow(x), ParseNumberOrThrow(y), ParseNumberOrThrow(z)) : default;

    static float ParseNumberOrThrow(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    [KnownOutside] public static bool IsEqualsRotate(float a, float b) => MathF.Abs(a - b) <= 1;

    public static int GetLayerByCamp(CampType camp) => camp switch
    {
        CampType.Player => GameDefine.Layer_Player,
        CampType.Enemy => GameDefine.Layer_Enemy,
        _ => GameDefine.Layer_Default,
    };

    // Arcs, as quadratic Bézier curves

    const float ArcHeight = 0.2f;

    /// <summary>Returns the points of an arc that is divided into `count` steps, including start and end.</summary>
    [KnownOutside] public static List<Vector3> GetBeizerList(Vector3 start, Vector3 end, int count)
    {
        var points = new List<Vector3> { start };
        var control = GetBeizerControlPoint(start, end, ArcHeight);
        for (var i = 1; i <= count; i++) points.Add(GetBeizerPoint((float)i / count, start, control, end));
        return points;
    }

    /// <summary>Returns the control point of an arc: `height` above the middle between a and b, at a right angle to the line between them.</summary>
    [KnownOutside] public static Vector3 GetBeizerControlPoint(Vector3 a, Vector3 b, float height)
    {
        var way = b - a;
        var up = Vector3.Cross(way, Vector3.Cross(Vector3.UnitY, way));
        var length = up.Length();
        return (a + b) / 2 + (length > 0.00001f ? up / length : default) * height;
    }

    public static Vector3 GetBeizerPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2) =>
        (1 - t) * (1 - t) * p0 + 2 * (1 - t) * t * p1 + t * t * p2;

    // Fighters and skills

    public static CharacterBase? GetCharacter(CharacterType type) => CharacterFamily.Find(type)?.Create();

    public static SkillBase? GetSkill(SkillType type) => type switch
    {
        SkillType.MeleeAttack => new MeleeSkill(),
        SkillType.FlyAttack => new FlySkill(),
        _ => null,
    };

    /// <summary>Returns the distance between two fighters, or 0 if one of them is null.</summary>
    public static float GetCharacterDis(CharacterBase? a, CharacterBase? b) =>
        a != null && b != null ? Vector3.Distance(a.CharacterObject.Position, b.CharacterObject.Position) : 0;

    /// <summary>Returns whether a fighter is null or dead.</summary>
    public static bool IsLoseCharacter(CharacterBase? character) => character is not { IsDead: false };

    /// <summary>
    /// Shows the part of a health bar that belongs to the camp. Returns its material, which is a copy, so that every bar has its own fill level.
    /// </summary>
    public static Material? SetCharacterHP(CampType camp, SceneObject bar)
    {
        var side = camp switch { CampType.Player => bar.Find(HP_Player), CampType.Enemy => bar.Find(HP_Enemy), _ => null };
        if (side == null) return null;
        side.SetActive(true);
        if (side.Children[^1].Get<Renderer>() is not { Material: { } shared } fill) return null;
        fill.Material = shared.Copy();
        fill.Material.SetFloat(HP_MatProgress, 1);
        return fill.Material;
    }

    const float BehindTheLastRow = 1.25f;

    /// <summary>Returns the position behind the opponents' last row where an assassin lands, relative to the area of his camp.</summary>
    public static Vector3 GetAssassinEndPos(CampType camp, GridCell cell)
    {
        var level = LevelControl.I;
        var behind = new Vector3(0, 0, BehindTheLastRow);
        return camp switch
        {
            CampType.Player => level.PlayerArea.ToLocal(level.GetGridPos(CampType.Enemy, new(0, cell.y)) + behind),
            CampType.Enemy => level.EnmeyArea.ToLocal(level.GetGridPos(CampType.Player, new(GameDefine.AreaSize.x - 1, cell.y)) - behind),
            _ => default,
        };
    }
}
