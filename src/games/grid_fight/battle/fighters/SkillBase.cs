namespace Proj_serka.Fight;

/// <summary>One blow or shot, from the strike until it hits or is lost.</summary>
public abstract class SkillBase : IFight
{
    public bool ActiveUpdate { get; set; }
    public CampType CampType { get; set; }
    public SkillConfig skillConfig { get; protected set; } = null!;
    /// <summary>Nearer is a hit.</summary>
    public float SkillHitDis { get; protected set; }
    public CharacterBase? Belong { get; protected set; }
    public CharacterBase? Target { get; protected set; }

    public int Hurt => default;

    public virtual void SetSkillData(CharacterBase belong, CharacterBase? target) { }
    public virtual void Init(int configId, CampType camp) { }
    public virtual void Update() { }
    public virtual void Dispose() { }
}
