namespace Proj_rivo;

/// <summary>One item of a reward.</summary>
public class ItemBase
{
    /// <summary>The item ID of a skin is the skin's ID plus this number.</summary>
    public const int SceneSkinItemBase = 1001000, PlayerSkinItemBase = 2000000;
    const int Unlocks = 5;

    readonly int itemId;

    /// <summary>The item's row in the tables, or null for an unknown item, which grants nothing.</summary>
    public GameItemConfig? ItemConfig { get; }
    [KnownOutside] public object? ItemParam { get; }

    public ItemBase(int itemId, object? param) =>
        (this.itemId, ItemConfig, ItemParam) = (itemId, GameModule.Config.dicGameItem.GetValueOrDefault(itemId), param);

    public virtual void AddItem(int count)
    {
        if (ItemConfig?.funType is 0 or 1) ItemBagControl.I.ChangeItemCount(itemId, count);
        else if (ItemConfig?.funType == Unlocks) UnlockItem();
    }

    public virtual void UnlockItem()
    {
        if (ItemConfig?.itemType == 0) ItemBagControl.I.UnlockSkinScene(itemId - SceneSkinItemBase);
        else if (ItemConfig?.itemType == 1) ItemBagControl.I.UnlockPlayerSkin(itemId - PlayerSkinItemBase);
    }

    [KnownOutside] public void AddItem() => AddItem(1);
}
