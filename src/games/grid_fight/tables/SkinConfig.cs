namespace Proj_serka;

public class SkinConfig : BaseConfig
{
    /// <summary>ID of the skin. Its thousands are the type of the skin.</summary>
    public int skinID;
    /// <summary>ID of the item that represents the skin.</summary>
    public int itemID;
    /// <summary>Not used, like <see cref="skinUnlockType"/>.</summary>
    public string skinRes = "";
    /// <summary>Name of the skin's sprite in the atlas "SkinUI".</summary>
    [Names<Sprite>("SkinUI/")] public string icon = "";
    public int skinUnlockType;
    /// <summary>Price of the skin in gold items.</summary>
    public int skinUnlockParam;

    public override object UniqueID => skinID;
}
