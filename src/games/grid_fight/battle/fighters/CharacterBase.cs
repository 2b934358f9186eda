namespace Proj_serka.Fight;

/// <summary>One use of a fighter's ability, with its pause.</summary>
public class CharacterSkill
{
    public int skillConfigId;
    /// <summary>Seconds since the last use, and how many it takes.</summary>
    public float CDTimer, CD;
}

/// <summary>A fighter on the field. His kind decides how he behaves.</summary>
public abstract class CharacterBase : IFight
{
    public bool ActiveUpdate { get; set; }
    public CampType CampType { get; set; }
    public GridCell GridIndex { get; protected set; }
    /// <summary>None until the model is there.</summary>
    public SceneObject? CharacterObject { get; protected set; }
    public string CharacterName { get; protected set; } = "";
    public CharacterConfig CharacterConfig { get; protected set; } = null!;
    public bool IsDead { get; protected set; }
    public int Attack { get; protected set; }
    public int HP { get; protected set; }
    /// <summary>Opponents may choose him.</summary>
    public bool CanbeAttacked { get; set; }
    /// <summary>A friend stands in his way.</summary>
    public bool IsInCollide { get; set; }
    public CharacterBase? TargetCharacter { get; set; }
    /// <summary>Attackers who hit him from close by, the latest last.</summary>
    public List<CharacterBase> TargetCharacterCache { get; } = [];

    /// <summary>His reach and his target's together.</summary>
    public float AttackDistance => default;
    public Vector3 PhysicPoint => default;
    public Vector3 ShowPoint => default;

    public virtual void Init(int configId, CampType camp) { }
    public virtual void SetActive(bool active) { }
    protected virtual void InitCharacterFsm() { }
    public virtual void Update() { }
    public virtual Task PlaySkill(int skillId, CharacterBase? target) => Task.CompletedTask;
    public virtual CharacterBase? GetTargetCharacter() => null;
    public virtual void Dispose() { }

    /// <summary>Takes a cell and stands on it.</summary>
    public void SetCharacterPos(GridCell cell) { }
    /// <summary>Stands at a place of his camp's area.</summary>
    public void SetCharacterPos(Vector3 localPos) { }
    public void RotateToTarget(CharacterBase? target, bool smooth) { }
    public void PlayAnima(string name) { }
    /// <summary>The first skill that is ready, or -1.</summary>
    public int GetPlaySkill() => -1;
    public void ResetSkillCD() { }
    public void UnderAttack(SkillBase skill) { }
    public void CharacterDead() { }
}
