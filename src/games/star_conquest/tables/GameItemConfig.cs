namespace Proj_rivo;

/// <summary>An item in rewards and products.</summary>
public sealed class GameItemConfig : BaseConfig
{
    public int id;
    /// <summary>What happens when the player gets the item: with 0 and 1 its count in the bag rises, with 5 it unlocks something.</summary>
    public int funType;
    /// <summary>What the item unlocks: 0 is an island, 1 a soldier skin.</summary>
    public int itemType;
    public string atlasName = "", ItemIcon = "", item_game = "";
    [Names<Sprite>] string IconPath => $"{atlasName}/{ItemIcon}";
    public Lang name = new(), detail = new();

    public override object UniqueID => id;
}
