namespace Proj_rivo;

/// <summary>A skin for soldiers.</summary>
public sealed class SkinConfig : BaseConfig
{
    /// <summary>The ID is that of the <see cref="SoldierClass"/> times 100, plus a number.</summary>
    public int id;
    public int soldierType;
    [Names<Sprite>("SkinAndToolIcon/")] public string iconName = "";
    [Names<EntityModelConfig>] public int prefabId;
    public int price;
    /// <summary>2 if the player owns the skin from the start.</summary>
    public int lockState;
    public int sortNo;
    /// <summary>1 if the skin is never given as a gift.</summary>
    public int special;

    public override object UniqueID => id;
}
