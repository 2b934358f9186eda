using ItemModule;

namespace Proj_serka;

public sealed class VirtualItem_Factory(int itemId) : FactoryBase(itemId)
{
    public override ItemBase? Produce() => null;
}
