using ItemModule;

namespace Proj_serka;

/// <summary>Makes this game's items.</summary>
public class FactoryBase(int itemId) : ItemModule.FactoryBase(itemId)
{
    public override ItemBase? Produce() => null;
}
