using KVNSDK.NewReport.JsonProperties;

namespace KVNSDK;

// Typed events: records with named parameters.
public sealed partial class ReportManager
{
    readonly Dictionary<Type, NewReportJsonProperties> dicJsonData = [];

    /// <summary>
    /// Returns the record of an event type, which the caller fills and sends. Each type has one shared record, which keeps the
    /// values of the last event unless `ClearProperties` is set. `IsNew` asks for a separate record.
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

    /// <summary>Sends an event that the SDK records only the first time.</summary>
    public void OnNewEventOnlyOnce<T>(T obj) where T : class, NewReportJsonProperties
    {
        if (!isUseNewReport) return;
        var (eventId, jsonProperties) = (obj.GetEventKey(), obj.ToJson());
        CLog.ReportLog($"上报：OnNewEventOnlyOnce:key[<b>{eventId}</b>]--JsonProperties[{jsonProperties}]");
        OnNewEventOnlyOnce(eventId, jsonProperties);
    }

    /// <summary>Sends an event whose record type is defined by the game.</summary>
    [KnownOutside] public void NewReportCustomize<T>(T JsonData) where T : class, NewReportJsonProperties => OnNewEvent(JsonData);

    /// <summary>Sends an attribution event, which says where the player came from, even if <see cref="useReportType"/> excludes typed events.</summary>
    [KnownOutside] public void ReportAttEvent<T>(T JsonData) where T : AFReportBaseData
    {
        var eventId = JsonData.GetEventKey();
        if (!JsonData.att)
        {
            JsonData.att = true;
            CLog.Warning(new Colour(0, 1, 1), $"AF归因上报[{eventId}],att属性设置错误");
        }
        var jsonProperty = PlainJson.ConvertToJson(JsonData);
        CLog.ReportLog($"AF归因上报：key[{eventId}]--JsonProperties[{jsonProperty}]");
        OnNewEvent(eventId, jsonProperty);
    }

    /// <summary>
    /// Returns true only the first time that an event is passed. For platforms that don't remember which one-time events were sent. Always
    /// returns false before a game has loaded its record, because the event couldn't be remembered.
    /// </summary>
    [KnownOutside] public bool CheckWebGLEventOnce(string eventId)
    {
        if (CashDataUtility.IsLoaded) return CashDataUtility.ReportOnce(eventId);
        CLog.Error("SDK未初始化完成");
        return false;
    }

    /// <summary>
    /// Fills the record of an event and sends it, with the name of the current mode if it has a parameter for that. Level events need `send`, which passes them
    /// to the method for their event. Does nothing until the SDK is initialised.
    /// </summary>
    public static void Send<T>(Action<T> fill, Action<ReportManager, T>? send = null) where T : class, NewReportJsonProperties, new()
    {
        if (Instance is not { } manager) return;
        var record = manager.GetNewReportJsonData<T>(ClearProperties: true);
        fill(record);
        if (send != null) send(manager, record);
        else manager.Report(record);
    }

    /// <summary>Sends an event, with the name of the current mode if it has a parameter for that.</summary>
    void Report<T>(T? record) where T : class, NewReportJsonProperties
    {
        if (record == null) return;
        if (record is NewReport.JsonProperties.IModeEvent inMode) inMode.mode_name = ModeName;
        OnNewEvent(record);
    }

    // Rewarded videos: from the appearance of the button to the end of the video.

    public void NewReportVideoUnable(string video_name) => ReportVideoEvent<video_unable>(video_name);
    public void NewReportVideoNoAds(string video_name) => ReportVideoEvent<video_noAds>(video_name);
    public void NewReportVideoShow(string video_name, string video_param1, string video_param2) =>
        ReportVideoEvent<video_show>(video_name, video_param1, video_param2);
    public void NewReportVideoClick(string video_name, string video_param1, string video_param2) =>
        ReportVideoEvent<video_click>(video_name, video_param1, video_param2);
    public void NewReportVideoPlay(string video_name, string video_param1, string video_param2) =>
        ReportVideoEvent<video_play>(video_name, video_param1, video_param2);
    public void NewReportVideoSuccess(string video_name, string video_param1, string video_param2) =>
        ReportVideoEvent<video_success>(video_name, video_param1, video_param2);
    public void NewReportVideoFail(string video_name, string video_param1, string video_param2) =>
        ReportVideoEvent<video_fail>(video_name, video_param1, video_param2);

    void ReportVideoEvent<T>(string name, string? param1 = null, string? param2 = null) where T : class, IVideoEvent, new()
    {
        var record = GetNewReportJsonData<T>(ClearProperties: true);
        (record.video_name, record.video_param1, record.video_param2, record.mode_level) = (name, param1, param2, mode_Level);
        Report(record);
    }

    // Events of windows, skins and purchases.

    [KnownOutside] public void NewReportOpenUI(string UIName, string? UImode, string? LastUIName, string? LastUIMode)
    {
        var record = GetNewReportJsonData<ui_open>(ClearProperties: true);
        (record.ui_name, record.ui_mode, record.ui_name_last, record.ui_mode_last) = (UIName, UImode, LastUIName, LastUIMode);
        OnNewEvent(record);
    }

    [KnownOutside] public void NewReportCloseUI(string UIName, int _duration, string? UImode)
    {
        var record = GetNewReportJsonData<ui_close>(ClearProperties: true);
        (record.ui_name, record.ui_mode, record._duration) = (UIName, UImode, _duration);
        OnNewEvent(record);
    }

    [KnownOutside] public void NewReportSkinUnlock(skin_unlock? Skin_unlock)
    {
        if (Skin_unlock != null) OnNewEvent(Skin_unlock);
    }

    [KnownOutside] public void NewReportSkinUse(skin_use? Skin_name)
    {
        if (Skin_name != null) OnNewEvent(Skin_name);
    }

    /// <summary>Reports the products that a shop shows. Each product needs a record of its own.</summary>
    public void NewReportPayShow(pay_show[]? pay_show)
    {
        if (!isUseNewReport) return;
        if (pay_show == null) CLog.Warning("上报：payShow数据为null");
        else foreach (var record in pay_show) OnNewEvent(record);
    }

    public void NewReportPayEvent(string type, string status, string msg)
    {
        var record = GetNewReportJsonData<game_pay_event>(ClearProperties: true);
        (record.type, record.status, record.msg) = (type, status, msg);
        OnNewEvent(record);
    }

    [KnownOutside] public void NewReoirtPayClick_WebGL(string sku)
    {
        var record = GetNewReportJsonData<in_app_purchase>(ClearProperties: true);
        (record.action, record.sku) = ("start", sku);
        OnNewEvent(record);
    }
}
