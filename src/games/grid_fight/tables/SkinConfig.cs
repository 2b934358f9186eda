namespace Proj_serka;

public class SkinConfig : BaseConfig
{
    /// <summary>Its thousands are the kind.</summary>
    public int skinID;
    /// <summary>The item that stands for the skin.</summary>
    public int itemID;
    public string skinRes = "";
    /// <summary>A sprite of the atlas "SkinUI".</summary>
    [Names<Sprite>("SkinUI/")] public string icon = "";
    public int skinUnlockType;
    /// <summary>The price in gold.</summary>
    public int skinUnlockParam;

    public override object UniqueID => skinID;
}
