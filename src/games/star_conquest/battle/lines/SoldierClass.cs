namespace Proj_rivo;

/// <summary>The classes of soldiers and of their towers. Only the upgrades use another order, see <see cref="UpgradeConfig.id"/>.</summary>
public static class SoldierClass
{
    public const int General = 1, Defense = 2, Attack = 3, Count = 3;

    /// <summary>Returns the class that a tower shows. Types 11 to 13 look like 1 to 3, but upgrades don't change them.</summary>
    public static int GetLook(int type) => type % 10;
}
