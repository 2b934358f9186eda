/*
 * Passes each analytics call on to a method of the platform side, chosen by its name as a string.
 * Most go to the activity helper, while the video and home events have targets of their own. The
 * overrides keep no state and return nothing to the caller. The compiler can't check the names or
 * the argument lists, so both must match the receiving side exactly.
 */
using static KVNSDK.AndroidClass;

namespace KVNSDK;

/// <summary>
/// Forwards analytics events to the phone's SDK, or to <see cref="DesktopSDK"/> on the desktop. Most calls bypass the bridge's log: <see cref="ReportManager"/>
/// logs the events itself.
/// </summary>
public sealed class ReportAndroid() : AndroidBridge(LogTAG.Report)
{
    public override void OnEvent(string? event_id, string? label) => BaseActivityHelper.Call("onEvent", event_id, label);
    /// <summary>
    /// Shares its target name with the overload above; only the additional number tells the two
    /// calls apart.
    /// </summary>
    public override void OnEvent(string? event_id, string? label, int n) => BaseActivityHelper.Call("onEvent", event_id, label, n);
    public override void OnEventDuration(string? event_id, int ms) => BaseActivityHelper.Call("onEventDuration", event_id, ms);
    /// <summary>
    /// The label goes before the duration, as in the method's own parameters.
    /// </summary>
    public override void OnEventDuration(string? event_id, string? label, int ms) => BaseActivityHelper.Call("onEventDuration", event_id, label, ms);
    public override void OnEventOnlyOnce(string? event_id, string? label) => BaseActivityHelper.Call("onEventOnlyOnce", event_id, label);
    public override void OnEventOnlyOnce(string? event_id, string? label, int n) => BaseActivityHelper.Call("onEventOnlyOnce", event_id, label, n);
    public override void TrackVideoStatic(int type) => AdsManagerTemplate.Call("trackVideoStatic", type);
    /// <summary>
    /// Unlike its neighbours, this goes through the bridge's inherited Call, with the target as an
    /// argument.
    /// </summary>
    public override void OnEventHomeApp() => Call(GameActHelper, "onEventHomeApp");
    public override void OnNewEvent(string? eventId) => BaseActivityHelper.Call("onNewEvent", eventId);
    /// <summary>
    /// The properties are passed on as finished JSON text, without being checked or changed here.
    /// </summary>
    public override void OnNewEvent(string? eventId, string? jsonProperties) => BaseActivityHelper.Call("onNewEvent", eventId, jsonProperties);
    public override void OnNewEventOnlyOnce(string? eventId) => BaseActivityHelper.Call("onNewEventOnlyOnce", eventId);
    public override void OnNewEventOnlyOnce(string? eventId, string? jsonProperties) => BaseActivityHelper.Call("onNewEventOnlyOnce", eventId, jsonProperties);
}
