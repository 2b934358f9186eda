namespace Proj_rivo;

/// <summary>The classes of soldiers and of their towers. Only the upgrades use another order, see <see cref="UpgradeConfig.id"/>.</summary>
public static class SoldierClass
{
    public const int General = 1, Defense = 2, Attack = 3, Count = 3;
}
