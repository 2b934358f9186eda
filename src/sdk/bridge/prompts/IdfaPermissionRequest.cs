namespace KVNSDK;

/// <summary>Asks for the permission to track the player for adverts. During a store's review it always asks, because reviewers check this.</summary>
public sealed class IdfaPermissionRequest : PermissionRequestBase
{
    const int NotAnswered = -1;

    public IdfaPermissionRequest()
    {
        if (IsUnderReview) isNeedRequestPermission = true;
        else if (AppInfoManager.Instance!.GetOnlineConfigParams("IDFA_touchtime") is { Length: > 0 } rule && ParsingParams(rule))
        {
            isNeedRequestPermission = true;
            GlobalData.IDFATouchtime = Rule;
        }
    }

    public override int Priority => PermissionPriority.IDFAPriority;

    public override bool CanRequest(int homeEnterCount, float gameTime)
    {
        CLog.SDKLog($"IDFA:触发检查权限OpenHomeUITimes=[{homeEnterCount}] GameTimes=[{gameTime}] isNeedRequestPermission=[{isNeedRequestPermission}]");
        if (!isNeedRequestPermission) return false;
        var state = IsUnderReview ? NotAnswered : AppInfoManager.Instance!.GetATTrackStateStatic();
        CLog.SDKLog($"IDFA:当前IDFA的状态{state}");
        CLog.SDKLog($"IDFA:needOpenUICount={needOpenUICount} OpenUICount={homeEnterCount} needGameTimes={needGameTimes} GameTimes={gameTime} ");
        return state == NotAnswered && AreConditionsMet(homeEnterCount, gameTime);
    }

    public override void RequestPermission()
    {
        CLog.SDKLog("IDFA:申请IDFA权限");
        AppInfoManager.Instance!.ShowAllowedUserATTrackStatic();
    }
}
