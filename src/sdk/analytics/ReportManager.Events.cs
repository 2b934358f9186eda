namespace KVNSDK;

// Typed events.
public sealed partial class ReportManager
{
    readonly Dictionary<Type, NewReportJsonProperties> dicJsonData = [];

    /// <summary>
    /// The record to fill for an event. There is one for each kind of event, which keeps what its last report
    /// said unless it's cleared.
    /// </summary>
    public T GetNewReportJsonData<T>(bool ClearProperties, bool IsNew = false) where T : class, NewReportJsonProperties, new()
    {
        if (!dicJsonData.TryGetValue(typeof(T), out var record)) dicJsonData[typeof(T)] = record = new T();
        else if (IsNew) record = new T();
        record.game_name = GameName;
        if (ClearProperties) record.ClearProperties();
        return (T)record;
    }

    public void OnNewEvent<T>(T obj) where T : class, NewReportJsonProperties
    {
        if (!isUseNewReport) return;
        var (eventId, jsonProperties) = (obj.GetEventKey(), obj.ToJson());
        CLog.ReportLog($"上报：OnNewEvent:key[<b>{eventId}</b>]--JsonProperties[{jsonProperties}]");
        OnNewEvent(eventId, jsonProperties);
    }

    /// <summary>The SDK keeps it the first time that it arrives.</summary>
    public void OnNewEventOnlyOnce<T>(T obj) where T : class, NewReportJsonProperties
    {
        if (!isUseNewReport) return;
        var (eventId, jsonProperties) = (obj.GetEventKey(), obj.ToJson());
        CLog.ReportLog($"上报：OnNewEventOnlyOnce:key[<b>{eventId}</b>]--JsonProperties[{jsonProperties}]");
        OnNewEventOnlyOnce(eventId, jsonProperties);
    }

    /// <summary>For events that a game defines itself.</summary>
    public void NewReportCustomize<T>(T JsonData) where T : class, NewReportJsonProperties => OnNewEvent(JsonData);

    /// <summary>Where a player came from; sent whichever events are wanted.</summary>
    public void ReportAttEvent<T>(T JsonData) where T : AFReportBaseData
    {
        var eventId = JsonData.GetEventKey();
        if (!JsonData.att)
        {
            JsonData.att = true;
            CLog.Warning(new Colour(0, 1, 1), $"AF归因上报[{eventId}],att属性设置错误");
        }
        var jsonProperty = PlainJson.Write(JsonData);
        CLog.ReportLog($"AF归因上报：key[{eventId}]--JsonProperties[{jsonProperty}]");
        OnNewEvent(eventId, jsonProperty);
    }

    /// <summary>Whether an event that counts once may go out, for platforms that don't remember it themselves.</summary>
    public bool CheckWebGLEventOnce(string eventId)
    {
        var sent = CashDataUtility.SDKCashData.OnceReportKeys;
        if (sent.Contains(eventId))
        {
            CLog.SDKLog($"WX：单次上报事件[{eventId}]已经上报过");
            return false;
        }
        sent.Add(eventId);
        CashDataUtility.SaveCashData();
        return true;
    }

    /// <summary>What happens in a mode is sent with its name.</summary>
    void Report<T>(T? record) where T : class, NewReportJsonProperties
    {
        if (record == null) return;
        if (record is NewReport.JsonProperties.IModeEvent inMode) inMode.mode_name = ModeName;
        OnNewEvent(record);
    }
}
