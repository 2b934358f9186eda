namespace Proj_serka.Fight;

/// <summary>One blow or shot, from the strike until it hits or is lost. Its fighter uses it again then.</summary>
public abstract class SkillBase : IFight
{
    public bool ActiveUpdate { get; set; }
    public CampType CampType { get; set; }
    public SkillConfig skillConfig { get; private set; } = null!;
    /// <summary>Nearer is a hit.</summary>
    public float SkillHitDis { get; private set; }
    /// <summary>None while nobody uses it.</summary>
    public CharacterBase? Belong { get; private set; }
    public CharacterBase? Target { get; protected set; }

    public int Hurt => (int)(skillConfig.attackPercent * 0.0001 * Belong!.Attack);

    public virtual void Init(int configId, CampType camp)
    {
        ActiveUpdate = false;
        CampType = camp;
        skillConfig = ConfigMgr.Instance.dicSkill[configId];
        SkillHitDis = (float)skillConfig.hitDis;
    }

    public virtual void SetSkillData(CharacterBase belong, CharacterBase? target) => (Belong, Target) = (belong, target);

    public virtual void Update() { }

    public virtual void Dispose()
    {
        ActiveUpdate = false;
        (Belong, Target) = (null, null);
    }

    /// <summary>For good: nobody will use it again.</summary>
    public virtual void Release() => Dispose();

    /// <summary>The enemy's blows are seen and not heard.</summary>
    protected void PlaySound()
    {
        if (CampType == CampType.Player && skillConfig.playAID > 0) UIAudioManager.Instance.PlayShort(skillConfig.playAID);
    }
}
