/*
 * Fetches the schedule of the activities from the game servers and merges it into the shared table
 * of ActivityConfigMgr. Load registers two handlers and sends the request, so the outcome arrives
 * later in one of them. A valid reply is applied row by row, while a failure leads to
 * ContinueOffline. Both paths end in Complete, and Release removes the handlers again.
 */
namespace CommonGameModule.Activity;

public enum HttpProtocolType
{
    ActivityConfig = 2001,
    /// <summary>Reserved.</summary>
    ActivityData = 2002,
}

[KnownOutside("For games with timed activities.")]
public class ActivityConfigData : IResponseData
{
    public ActivityConfigItemData[] data = [];
}

/// <summary>What the servers decide of an activity; the rest is in the local table.</summary>
[KnownOutside("For games with timed activities.")]
public class ActivityConfigItemData
{
    public int id, open;
    public int[] noticeType = [], launchType = [], overType = [], closeType = [];
    public string[] noticeParams = [], launchParams = [], overParams = [], closeParams = [];
}

/// <summary>Lays the servers' list over the local table. Without an answer the local table holds, and the game goes on.</summary>
[KnownOutside]
public sealed class ActivityServerConfigStrategy : ActivityConfigStrategyBase
{
    const int ActivityList = (int)HttpProtocolType.ActivityConfig;

    static Dictionary<object, ActivityConfig> Rows => ActivityConfigMgr.I.activityDic;

    public override void Load(Action? completeAction)
    {
        base.Load(completeAction);
        // Both handlers are registered before Send, so that even an immediate failure is noticed.
        HttpNetAcion.SetResponseActcion(ActivityList, OnActivityListResponse);
        MsgDispatcher.AddEventListener(GlobalEventType.HttpWebRequestError, OnRequestError);
        if (HttpUrl.GetUrl(ActivityList) == null) HttpUrl.AddUrl(ActivityList, "/lobby/activity/list", withBaseUrl: true);
        HttpManager.Instance.Send(ActivityList);
    }

    public override void Release()
    {
        HttpNetAcion.RemoveResponseActcion(ActivityList, OnActivityListResponse);
        MsgDispatcher.RemoveEventListener(GlobalEventType.HttpWebRequestError, OnRequestError);
    }

    void OnActivityListResponse(string text)
    {
        if (!PlainJson.TryRead<ActivityConfigData>(text, out var reply)) CLog.Error("ActivityConfigData无法读取");
        else if (reply.code != 0) CLog.Error("ActivityConfigData错误" + reply.code);
        else
        {
            // Starts again from the local table, so that rows and conditions of an earlier reply
            // don't remain.
            Rows.Clear();
            ActivityConfigMgr.I.ReadTables();
            foreach (var item in reply.data.OfType<ActivityConfigItemData>()) Apply(item);
            Complete();
            return;
        }
        ContinueOffline();
    }

    void OnRequestError(object?[]? args)
    {
        // The error event is shared by all requests; the argument at index 2 tells which one
        // failed.
        if (args.TryRead(out int protocol, 2) && protocol == ActivityList) ContinueOffline();
    }

    void ContinueOffline()
    {
        // Rows that are already loaded are kept. If an error follows a valid reply, Complete has
        // no action left to run.
        if (Rows.Count == 0) ActivityConfigMgr.I.ReadTables();
        Complete();
    }

    static void Apply(ActivityConfigItemData item)
    {
        // An ID that only the servers know gets a new row, whose other fields keep their defaults,
        // such as areaID 0.
        if (!Rows.TryGetValue(item.id, out var row))
        {
            CLog.Error("本地活动配置不包含服务端配置的id", item.id);
            Rows.Add(item.id, row = new() { id = item.id });
        }
        row.open = item.open;
        (row.noticeType, row.noticeParams) = (item.noticeType, item.noticeParams);
        (row.launchType, row.launchParams) = (item.launchType, item.launchParams);
        (row.overType, row.overParams) = (item.overType, item.overParams);
        (row.closeType, row.closeParams) = (item.closeType, item.closeParams);
    }
}
