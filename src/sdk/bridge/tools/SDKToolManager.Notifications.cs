/*
 * Creates and clears notifications through the SDK and reads the launch parameters that came with
 * one. There are two groups: CreateNotify and ClearNotify wrap the calls that take JSON or an ID,
 * while the mini-game calls depend on a permission. For those, the methods ending in _Override
 * check the permission before they forward, and CheckAllowedUserNotification asks for it.
 */
namespace KVNSDK;

// Notifications, and the parameters with which the program was launched.
public sealed partial class SDKToolManager
{
    [KnownOutside] public void CreateNotify(NotifyData notifyData) => GameShowDelayNotify(PlainJson.ConvertToJson(notifyData));
    [KnownOutside] public void ClearNotify(string? NotifyId) => GameClearLocalNotify(NotifyId);

    /// <summary>
    /// Parses the launch text anew on each call, so a value given to SetGlobeIntent can change the
    /// answer.
    /// </summary>
    [KnownOutside] public NotifyParams GetNotifyParams()
    {
        var intent = Util.DataParse(GetGlobeIntent());
        // The keys come from nameof, so the fields of NotifyParams must be spelled like the keys
        // in the launch text. Renaming a field changes the key that is looked up.
        return new()
        {
            CM_TYPE = Util.GetValueAsText(intent, nameof(NotifyParams.CM_TYPE)),
            CM_ACTION = Util.GetValueAsText(intent, nameof(NotifyParams.CM_ACTION)),
            CM_DATAFIELD = Util.GetValueAsText(intent, nameof(NotifyParams.CM_DATAFIELD)),
        };
    }

    [KnownOutside] public void GameShowDelayNotify(string? jsonStr) => Sdk.GameShowDelayNotify(jsonStr);
    [KnownOutside] public void GameClearLocalNotify(string? notifyId) => Sdk.GameClearLocalNotify(notifyId);
    [KnownOutside] public bool GameGetNotificationOpenState() => Sdk.GameGetNotificationOpenState();
    [KnownOutside] public string? GetGlobeIntent() => Sdk.GetGlobeIntent();
    [KnownOutside] public void SetGlobeIntent(string? value) => Sdk.SetGlobeIntent(value);

    // The following calls are only supported by mini-game platforms, which have a permission for notifications and a format of their own.

    /// <summary>Returns 0 while notifications aren't allowed.</summary>
    [KnownOutside] public int IsAllowedUserNotificationStatic() => Sdk.IsAllowedUserNotificationStatic();
    [KnownOutside] public void ShowAllowedUserNotificationStatic() => Sdk.ShowAllowedUserNotificationStatic();
    [KnownOutside] public void CancelUserNotificationInfoStatic() => Sdk.CancelUserNotificationInfoStatic();
    [KnownOutside] public void CreateUserNotificationInfoStatic(string? title, string? content, string? dateStr, int type) =>
        Sdk.CreateUserNotificationInfoStatic(title, content, dateStr, type);
    [KnownOutside] public void CreateBadgeNumberNotificationInfoStatic(string? dateStr) => Sdk.CreateBadgeNumberNotificationInfoStatic(dateStr);

    /// <summary>
    /// Without the permission the notification is dropped silently: the caller isn't told, and the
    /// player isn't asked.
    /// </summary>
    [KnownOutside] public void CreateUserNotificationInfoStatic_Override(string? title, string? content, string? dateStr, int type)
    {
        if (IsAllowedUserNotificationStatic() != 0) CreateUserNotificationInfoStatic(title, content, dateStr, type);
    }

    [KnownOutside] public void CreateBadgeNumberNotificationInfoStatic_Override(string? dateStr)
    {
        if (IsAllowedUserNotificationStatic() != 0) CreateBadgeNumberNotificationInfoStatic(dateStr);
    }

    /// <summary>
    /// Asks only if the permission is missing. The player's answer isn't reported here;
    /// IsAllowedUserNotificationStatic has to be called again to learn it.
    /// </summary>
    [KnownOutside] public void CheckAllowedUserNotification()
    {
        var allowed = IsAllowedUserNotificationStatic();
        CLog.SDKLog("检查APP是否拥有消息权限结果=" + allowed);
        if (allowed != 0) return;
        CLog.SDKLog("请求开启通知权限");
        ShowAllowedUserNotificationStatic();
    }
}
