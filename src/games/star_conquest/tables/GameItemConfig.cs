namespace Proj_rivo;

/// <summary>Something that rewards and products give.</summary>
public sealed class GameItemConfig : BaseConfig
{
    public int id;
    /// <summary>0 and 1 are counted, 5 unlocks.</summary>
    public int funType;
    /// <summary>What is unlocked: 0 an island, 1 a soldier skin.</summary>
    public int itemType;
    public string atlasName = "", ItemIcon = "", item_game = "";
    [Names<Sprite>] string IconPath => $"{atlasName}/{ItemIcon}";
    public Lang name = new(), detail = new();

    public override object UniqueID => id;
}
