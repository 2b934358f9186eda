namespace Proj_serka;

public class SkillConfig : BaseConfig
{
    public int id;
    /// <summary>Milliseconds from the start of the attack animation to the blow or shot.</summary>
    public int playDelay;
    /// <summary>Type of the skill, a <see cref="Fight.SkillType"/>.</summary>
    public int type;
    /// <summary>Cooldown in milliseconds.</summary>
    public int CD;
    /// <summary>Damage in ten-thousandths of the fighter's attack: 10000 does the full damage.</summary>
    public int attackPercent;
    /// <summary>For shots: speed in world units per second, and distance to the target from which the shot hits.</summary>
    public double moveSpeed, hitDis;
    /// <summary>ID of the effect that shows a flying shot.</summary>
    [Names<EffectData>] public int playEID;
    [Names<AudioData>] public int playAID;

    public override object UniqueID => id;
}
