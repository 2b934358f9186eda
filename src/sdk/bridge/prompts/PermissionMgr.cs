namespace KVNSDK;

/// <summary>Asks the player for permissions, one at a time and not at once.</summary>
public static partial class PermissionMgr
{
    public static void TriggerRequestPermission(int homeEnterCount, float gameTime) { }
    public static void ClearPermissions() { }
}
