/*
 * Forwards each call unchanged to the `ISDK` that `KVNSDKManager.Route` returns. Nothing here
 * looks at `useReportType`, so a caller that should respect it has to check `isUseOldReport` or
 * `isUseNewReport` first, as the counters and the typed events do.
 */
namespace KVNSDK;

// The calls of the native SDK. They go out whichever events are wanted.
public sealed partial class ReportManager
{
    static readonly ReportAndroid android = new();

    /// <summary>
    /// Asked again for each call, so a different result of `Route` takes effect with the next
    /// event.
    /// </summary>
    static ISDK Sdk => KVNSDKManager.Route(android);

    public void OnEvent(string event_id, string label) => Sdk.OnEvent(event_id, label);
    public void OnEvent(string event_id, string label, int n) => Sdk.OnEvent(event_id, label, n);
    public void OnEventDuration(string event_id, int ms) => Sdk.OnEventDuration(event_id, ms);
    public void OnEventDuration(string event_id, string label, int ms) => Sdk.OnEventDuration(event_id, label, ms);
    public void OnEventOnlyOnce(string event_id, string label) => Sdk.OnEventOnlyOnce(event_id, label);
    public void OnEventOnlyOnce(string event_id, string label, int n) => Sdk.OnEventOnlyOnce(event_id, label, n);
    public void TrackVideoStatic(int type) => Sdk.TrackVideoStatic(type);
    public void OnEventHomeApp() => Sdk.OnEventHomeApp();
    public void OnNewEvent(string eventId) => Sdk.OnNewEvent(eventId);
    /// <summary>
    /// Expects finished JSON. The generic overload, which takes a record, serialises it and ends up
    /// here.
    /// </summary>
    public void OnNewEvent(string eventId, string jsonProperties) => Sdk.OnNewEvent(eventId, jsonProperties);
    public void OnNewEventOnlyOnce(string eventId) => Sdk.OnNewEventOnlyOnce(eventId);
    public void OnNewEventOnlyOnce(string eventId, string jsonProperties) => Sdk.OnNewEventOnlyOnce(eventId, jsonProperties);
}
