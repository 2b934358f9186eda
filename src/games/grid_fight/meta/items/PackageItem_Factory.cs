/*
 * Creates the package item that matches the subtype in type2, or returns null without a config or
 * for another subtype.
 */
using ItemModule;

namespace Proj_serka;

public sealed class PackageItem_Factory(int itemId) : FactoryBase(itemId)
{
    public override ItemBase? Produce() => (PackageItem?)ItemConfig?.type2 switch
    {
        PackageItem.OpenAuto => new PackageItem_OpenAuto(ItemConfig.id),
        PackageItem.OepnManual => new PackageItem_OepnManual(ItemConfig.id),
        _ => null,
    };
}
