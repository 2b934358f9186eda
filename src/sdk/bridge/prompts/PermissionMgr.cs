namespace KVNSDK;

public enum PermissionType { Push, IDFA }

public static class PermissionPriority
{
    public const int PushPriority = 10, IDFAPriority = 20;
}

/// <summary>
/// Asks the player for permissions when they have got to know the game: a game names those that it wants, and
/// its home window asks for one at a time, the weightier first.
/// </summary>
[KnownOutside]
public static class PermissionMgr
{
    static readonly Dictionary<PermissionType, PermissionRequestBase> permissions = [];

    static PermissionMgr() => App.Exited += ClearPermissions;

    public static bool IDFAPermission => AppInfoManager.Instance!.GetATTrackStateStatic() == 1;
    public static bool UserNotificationPermission => SDKToolManager.Instance!.IsAllowedUserNotificationStatic() == 1;

    public static void DefineRequestPermission(PermissionType type)
    {
        if (permissions.ContainsKey(type)) CLog.SDKLog($"权限申请错误---重复的权限申请=[{type}]");
        else if (type == PermissionType.IDFA) permissions.Add(type, new IdfaPermissionRequest());
        else if (type == PermissionType.Push) permissions.Add(type, new NoticePermissionRequest());
    }

    /// <summary>The home window was entered, for the so-manieth time and after so many seconds of play.</summary>
    public static void TriggerRequestPermission(int homeEnterCount, float gameTime)
    {
        CLog.SDKLog($"IDFA:触发申请权限OpenHomeUITimes=[{homeEnterCount}] GameTimes=[{gameTime}]");
        if (permissions.Count == 0) return;
        CLog.SDKLog("IDFA:寻找定义的权限");
        permissions.Values.Where(permission => permission.CanRequest(homeEnterCount, gameTime))
            .MaxBy(static permission => permission.Priority)?.RequestPermission();
    }

    /// <summary>At once, because the player pressed a button for it.</summary>
    public static void ActivelyRequestPermission(PermissionType type)
    {
        if (permissions.TryGetValue(type, out var permission)) permission.ActivelyRequestPermission();
        else CLog.SDKLog($"没有定义[{type}]权限");
    }

    public static void ClearPermissions() => permissions.Clear();
}
