namespace Proj_rivo;

/// <summary>A number or name by its id; <see cref="ConfigMgr"/> knows which.</summary>
public sealed class GlobalValueConfig : BaseConfig
{
    public int id;
    public string ValueName = "";
    public int Value1;
    public string Content1 = "";
    public int Value2;
    public string Content2 = "";
    public int EffectID;
    [Names<Material>("Materials/")] public string Content3 = "";

    public override object UniqueID => id;
}
