namespace Proj_serka.Fight;

/// <summary>One blow or shot of a fighter. After it has hit or failed, the object is reused for the next one.</summary>
public abstract class SkillBase : IFight
{
    public bool ActiveUpdate { get; set; }
    public CampType CampType { get; set; }
    public SkillConfig skillConfig { get; private set; } = null!;
    /// <summary>Distance to the target, in world units, below which a shot hits.</summary>
    public float SkillHitDis { get; private set; }
    /// <summary>The attacker, or null while the object isn't in use.</summary>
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

    /// <summary>Releases the skill's effect. Called when the object won't be reused.</summary>
    public virtual void Release() => Dispose();

    /// <summary>Plays the skill's sound, but only if the player's side attacks.</summary>
    protected void PlaySoundIfPlayerAttacks()
    {
        if (CampType == CampType.Player && skillConfig.playAID > 0) UIAudioManager.Instance.PlayShort(skillConfig.playAID);
    }
}
