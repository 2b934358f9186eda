namespace Proj_rivo;

/// <summary>The classes of soldiers and of the towers that send them, as tables, saves and code number them. The upgrades have an order of their own.</summary>
public static class SoldierClass
{
    public const int General = 1, Defense = 2, Attack = 3, Count = 3;
}
