using System.Globalization;

namespace Proj_serka.Fight;

/// <summary>Told by <see cref="SkillConfig.type"/>, and made by <see cref="FightConst.GetSkill"/>.</summary>
public enum SkillType { MeleeAttack = 1, FlyAttack }

/// <summary>Names and numbers of the fight, and small questions about it.</summary>
[KnownOutside]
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

    /// <summary>From so many stars on the ground trembles at a hit, by so much for each of them.</summary>
    public const int Shake_Stars = 3;
    public const float Shake_Star = 0.016f;

    // The number that jumps out of a fighter.
    public static readonly Vector3 Hurt_Offset = new(0, 0.3f, 0);
    public static readonly Vector2 Hurt_RandomPos = new(25, 15), Hurt_Anima_Pos = new(0, 40);
    public const float Hurt_Scale = 1.3f, Hurt_Scale_Time = 0.1f, Hurt_Show_Time = 0.5f, Hurt_Move_Time = 0.18f;

    static SettingConfig Setting => ConfigMgr.Instance.settingConfig;
    public static float Character_Rotate_Time => (float)Setting.Character_Rotate_Time;
    public static float Character_Collider_Dis => (float)Setting.Character_Collider_Dis;
    public static float Character_Touch_Time => (float)Setting.Character_Touch_Time;
    public static float Character_AttackTauntMul => (float)Setting.Character_AttackTauntMul;

    // Cells.

    static List<GridCell>? gridIndexOrder;

    static FightConst() => App.Exited += () => gridIndexOrder = null;

    /// <summary>No cell.</summary>
    public static readonly GridCell GridTouched_Empty = new(-1, -1);

    /// <summary>The player's cells in the order in which purchases fill them; empty when the table is wrong.</summary>
    public static List<GridCell> GridIndexOrder => gridIndexOrder ??= ReadGridIndexOrder();

    static List<GridCell> ReadGridIndexOrder()
    {
        var cells = Setting.GridIndexOrder.Replace("\n", "").TrimEnd(';').Trim().Split(';');
        if (cells.Length == GameDefine.AreaSize.x * GameDefine.AreaSize.y) return [.. cells.Select(GetGridIndex)];
        CLog.Error(WrongOrder);
        return [];
    }

    /// <summary>From "row,column". What can't be read is -1.</summary>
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

    /// <summary>The fighter of one star of a kind, which is the one that is sold; 0 for none.</summary>
    public static int GetOriginalCharacterId(CharacterType type)
    {
        foreach (var row in ConfigMgr.Instance.dicCharacter.Values)
            if (row.type == (int)type) return row.id;
        return 0;
    }

    /// <summary>From "x;y;z"; the origin for anything that has not three parts.</summary>
    public static Vector3 GetPos(string? text) =>
        text?.Split(';') is [var x, var y, var z] ? new(Number(x), Number(y), Number(z)) : default;

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    public static bool IsEqualsRotate(float a, float b) => MathF.Abs(a - b) <= 1;

    public static int GetLayerByCamp(CampType camp) => camp switch
    {
        CampType.Player => GameDefine.Layer_Player,
        CampType.Enemy => GameDefine.Layer_Enemy,
        _ => GameDefine.Layer_Default,
    };

    // Arcs.

    const float ArcHeight = 0.2f;

    /// <summary>So many steps from start to end, both included.</summary>
    public static List<Vector3> GetBeizerList(Vector3 start, Vector3 end, int count)
    {
        var points = new List<Vector3> { start };
        var control = GetBeizerControlPoint(start, end, ArcHeight);
        for (var i = 1; i <= count; i++) points.Add(GetBeizerPoint((float)i / count, start, control, end));
        return points;
    }

    /// <summary>Above the middle, seen square to the way.</summary>
    public static Vector3 GetBeizerControlPoint(Vector3 a, Vector3 b, float height)
    {
        var way = b - a;
        var up = Vector3.Cross(way, Vector3.Cross(Vector3.UnitY, way));
        var length = up.Length();
        return (a + b) / 2 + (length > 0.00001f ? up / length : default) * height;
    }

    public static Vector3 GetBeizerPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2) =>
        (1 - t) * (1 - t) * p0 + 2 * (1 - t) * t * p1 + t * t * p2;

    // Fighters and skills.

    public static CharacterBase? GetCharacter(CharacterType type) => CharacterFamily.Find(type)?.Create();

    public static SkillBase? GetSkill(SkillType type) => type switch
    {
        SkillType.MeleeAttack => new MeleeSkill(),
        SkillType.FlyAttack => new FlySkill(),
        _ => null,
    };

    /// <summary>0 when one of them has no model.</summary>
    public static float GetCharacterDis(CharacterBase? a, CharacterBase? b) =>
        a?.CharacterObject is { } one && b?.CharacterObject is { } other ? Vector3.Distance(one.Position, other.Position) : 0;

    public static bool IsLoseCharacter(CharacterBase? character) => character is not { IsDead: false };

    /// <summary>Shows the camp's side of a bar of health; the bar's own material carries the fill.</summary>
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

    /// <summary>Where an assassin lands, in his camp's area: behind the opponent's last row.</summary>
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
