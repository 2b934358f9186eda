namespace Proj_serka;

public class SkillConfig : BaseConfig
{
    public int id;
    /// <summary>Milliseconds from the beginning of the movement to the hit.</summary>
    public int playDelay;
    /// <summary>A <see cref="Fight.SkillType"/>.</summary>
    public int type;
    /// <summary>Milliseconds.</summary>
    public int CD;
    /// <summary>10000 is the fighter's whole attack.</summary>
    public int attackPercent;
    /// <summary>Of what flies: units a second, and how near is a hit.</summary>
    public double moveSpeed, hitDis;
    /// <summary>What flies.</summary>
    [Names<EffectData>] public int playEID;
    [Names<AudioData>] public int playAID;

    public override object UniqueID => id;
}
