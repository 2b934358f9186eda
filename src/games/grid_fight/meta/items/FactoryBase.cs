/*
 * Chooses a factory by the item's main type, and that factory chooses the class by subtype; no
 * config or another type gives null.
 */
using ItemModule;

namespace Proj_serka;

/// <summary>Creates the items of the grid-fight game.</summary>
public class FactoryBase(int itemId) : ItemModule.FactoryBase(itemId)
{
    public override ItemBase? Produce() => (ItemType?)ItemConfig?.type1 switch
    {
        ItemType.VirtualItem => new VirtualItem_Factory(ItemConfig.id).Produce(),
        ItemType.PackageItem => new PackageItem_Factory(ItemConfig.id).Produce(),
        _ => null,
    };
}
