namespace Proj_rivo;

/// <summary>The look of a soldier.</summary>
public sealed class SkinConfig : BaseConfig
{
    /// <summary>The class times 100, and a number.</summary>
    public int id;
    public int soldierType;
    [Names<Sprite>("SkinAndToolIcon/")] public string iconName = "";
    [Names<EntityModelConfig>] public int prefabId;
    public int price;
    /// <summary>2 is owned from the start.</summary>
    public int lockState;
    public int sortNo;
    /// <summary>1 is never a gift.</summary>
    public int special;

    public override object UniqueID => id;
}
