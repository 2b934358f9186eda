namespace Proj_rivo;

/// <summary>A value that belongs to no other table. <see cref="ConfigMgr"/> defines the meaning of each ID.</summary>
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
