using Proj_serka.Battle;
using Proj_serka.Fight;

namespace Proj_serka;

/// <summary>One level: its scene, both grids, and its way through fight and result.</summary>
public sealed class LevelControl : ControlBase<LevelControl>, IControl
{
    /// <summary>A fight runs.</summary>
    public bool ActiveUpdate { get; set; }
    /// <summary>The end of the frame, for routines that make one thing a frame.</summary>
    public Wait LoadWait => Wait.EndOfFrame();

    /// <summary>The row that is played; past the last one that one again.</summary>
    public int ConfigLevelId { get; private set; }
    /// <summary>Seconds.</summary>
    public float ReliveCD { get; private set; }
    /// <summary>Gold that hits have paid in this level.</summary>
    public long LevelHurtToReward { get; private set; }

    public int LevelId => default;
    public long Gold => default;
    /// <summary>The map of the level. Who asks also puts it in the queue of maps to show.</summary>
    public int MapId => default;

    public Camera LevelCamera { get; private set; } = null!;
    public SceneObject Plane { get; private set; } = null!;
    public SceneObject PlayerArea { get; private set; } = null!;
    public SceneObject EnmeyArea { get; private set; } = null!;
    public CharacterInfoUI? characterInfoUI { get; private set; }

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    public void StartLevel() { }

    /// <summary>The middle of a cell, in the world or in its camp's area; the origin for no cell.</summary>
    public Vector3 GetGridPos(CampType camp, GridCell cell, bool local = false) => default;
    /// <summary>The player's cell at a place, or <see cref="FightConst.GridTouched_Empty"/>.</summary>
    public GridCell GetGridIndexByPos(Vector3 worldPos) => FightConst.GridTouched_Empty;
    public GridCell GetGridIndexNearest(Vector3 worldPos) => default;
    /// <summary>Lights one of the player's cells, or none.</summary>
    public void ShowGridHeightLight(GridCell cell) { }

    public void Relax_Start() { }
    public void Relax_LevelPass() { }
    public void Relax_Fail() { }
    public void Relax_ReStart() { }
    public void Relax_Relive() { }
    public void Relax_BackToHome() { }

    /// <summary>Pays the gold of a hit.</summary>
    public void CharacterUnderAttack(CharacterBase target, SkillBase skill) { }
    public Area GetCharacterStar(int characterId) => null!;
}
