/*
 * Creates the gold, diamond or skin item that matches the subtype in type2; a missing config or a
 * subtype such as 2 gives null.
 */
using ItemModule;

namespace Proj_serka;

public sealed class VirtualItem_Factory(int itemId) : FactoryBase(itemId)
{
    public override ItemBase? Produce() => (VirtualItem?)ItemConfig?.type2 switch
    {
        VirtualItem.Gold => new VirtualItem_Gold(ItemConfig.id),
        VirtualItem.Diamond => new VirtualItem_Diamond(ItemConfig.id),
        VirtualItem.Skin => new VirtualItem_Skin(ItemConfig.id),
        _ => null,
    };
}
