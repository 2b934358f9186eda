namespace KVNSDK;

/// <summary>Asks for the permission to show notifications. The system shows its dialog only once; later requests open its settings.</summary>
[KnownOutside]
public sealed class NoticePermissionRequest : PermissionRequestBase
{
    public NoticePermissionRequest()
    {
        if (IsUnderReview || SDKToolManager.Instance!.IsAllowedUserNotificationStatic() != 0 || GlobalData.NoticeCount != 0) return;
        isNeedRequestPermission = true;
        if (AppInfoManager.Instance!.GetOnlineConfigParams("Notice_touchtime") is not { Length: > 0 } rule) SetDefaultConditions();
        else if (ParsingParams(rule)) GlobalData.NoticeTouchtime = Rule;
        else if (GlobalData.NoticeTouchtime is not { Length: > 0 } last || !ParsingParams(last))
        {
            GlobalData.NoticeTouchtime = "";
            SetDefaultConditions();
        }
    }

    public override int Priority => PermissionPriority.PushPriority;

    public override bool CanRequest(int homeEnterCount, float gameTime) => isNeedRequestPermission && AreConditionsMet(homeEnterCount, gameTime);

    public override void RequestPermission()
    {
        GlobalData.NoticeCount = 1;
        SDKToolManager.Instance!.ShowAllowedUserNotificationStatic();
    }

    public override void ActivelyRequestPermission()
    {
        if (IsUnderReview) CLog.SDKLog("审核开，不进行推送权限申请！！！！");
        else if (GlobalData.NoticeCount != 0) AppInfoManager.Instance!.JumpToAppSetting();
        else
        {
            CLog.SDKLog("系统申请还没有弹出，调用系统申请");
            RequestPermission();
        }
    }

    void SetDefaultConditions() => (needOpenUICount, needGameTimes) = (1, 0);
}
