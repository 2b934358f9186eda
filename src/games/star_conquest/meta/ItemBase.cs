namespace Proj_rivo;

/// <summary>One item of a reward.</summary>
public class ItemBase
{
    /// <summary>What an unlocked skin's item id begins with.</summary>
    public const int SceneSkinItemBase = 1001000, PlayerSkinItemBase = 2000000;

    public GameItemConfig? ItemConfig { get; }
    public object? ItemParam { get; }

    public ItemBase(int itemId, object? param) => (ItemConfig, ItemParam) = (GameModule.Config.dicGameItem.GetValueOrDefault(itemId), param);

    public virtual void AddItem(int count) { }
    public virtual void UnlockItem() { }
    public void AddItem() => AddItem(1);
}
