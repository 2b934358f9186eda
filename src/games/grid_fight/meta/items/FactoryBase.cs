using ItemModule;

namespace Proj_serka;

/// <summary>Makes this game's items.</summary>
public class FactoryBase(int itemId) : ItemModule.FactoryBase(itemId)
{
    public override ItemBase? Produce() => (ItemType?)ItemConfig?.type1 switch
    {
        ItemType.VirtualItem => new VirtualItem_Factory(ItemConfig.id).Produce(),
        ItemType.PackageItem => new PackageItem_Factory(ItemConfig.id).Produce(),
        _ => null,
    };
}
