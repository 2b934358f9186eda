namespace KVNSDK;

public enum PermissionType { Push, IDFA }

public static class PermissionPriority
{
    public const int PushPriority = 10, IDFAPriority = 20;
}

/// <summary>
/// Asks the player for permissions after some time of play. A game registers the permissions that it needs. Each time its home window
/// opens, at most one of them is requested, by descending priority.
/// </summary>
public static class PermissionMgr
{
    static readonly Dictionary<PermissionType, PermissionRequestBase> permissions = [];

    static PermissionMgr() => App.Exited += ClearPermissions;

    [KnownOutside] public static bool IDFAPermission => AppInfoManager.Instance!.GetATTrackStateStatic() == 1;
    [KnownOutside] public static bool UserNotificationPermission => SDKToolManager.Instance!.IsAllowedUserNotificationStatic() == 1;

    [KnownOutside] public static void DefineRequestPermission(PermissionType type)
    {
        if (permissions.ContainsKey(type)) CLog.SDKLog($"权限申请错误---重复的权限申请=[{type}]");
        else if (type == PermissionType.IDFA) permissions.Add(type, new IdfaPermissionRequest());
        else if (type == PermissionType.Push) permissions.Add(type, new NoticePermissionRequest());
    }

    /// <summary>
    /// Requests the most important permission whose conditions are met. `homeEnterCount` is the number of visits to the home window,
    /// `gameTime` the play time in seconds.
    /// </summary>
    public static void TriggerRequestPermission(int homeEnterCount, float gameTime)
    {
        CLog.SDKLog($"IDFA:触发申请权限OpenHomeUITimes=[{homeEnterCount}] GameTimes=[{gameTime}]");
        if (permissions.Count == 0) return;
        CLog.SDKLog("IDFA:寻找定义的权限");
        permissions.Values.Where(permission => permission.CanRequest(homeEnterCount, gameTime))
            .MaxBy(static permission => permission.Priority)?.RequestPermission();
    }

    /// <summary>Requests a permission immediately, because the player pressed a button for it.</summary>
    [KnownOutside] public static void ActivelyRequestPermission(PermissionType type)
    {
        if (permissions.TryGetValue(type, out var permission)) permission.ActivelyRequestPermission();
        else CLog.SDKLog($"没有定义[{type}]权限");
    }

    public static void ClearPermissions() => permissions.Clear();
}
