/*
 * Looks up an item's table row on construction and leaves the creation itself to overrides of
 * Produce.
 */
namespace ItemModule;

public interface IFactory<T>
{
    [KnownOutside] T? Produce();
}

/// <summary>Creates items from one row of the item table.</summary>
public class FactoryBase : IFactory<ItemBase>
{
    public GameItemConfig? ItemConfig { get; protected set; }

    public FactoryBase(int itemId)
    {
        // An unknown ID is only logged: construction succeeds and ItemConfig stays null.
        if (ItemConfigMgr.Instance.dicGameItem.TryGetValue(itemId, out var row)) ItemConfig = row;
        else Log.Error("无法创建当前道具 id :" + itemId);
    }

    public virtual ItemBase? Produce() => null;
}
