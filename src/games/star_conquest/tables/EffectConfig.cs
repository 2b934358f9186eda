namespace Proj_rivo;

/// <summary>A visual effect. The effect module reads the same table.</summary>
public sealed class EffectConfig : BaseConfig
{
    public int id;
    public int type;
    public string res = "";
    public double duration;

    public override object UniqueID => id;
}
