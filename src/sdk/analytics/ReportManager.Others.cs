/*
 * Reports windows, skins and purchases as typed events. Window and purchase methods fill the
 * shared record of their type, while skins and shop products arrive as records that the caller has
 * filled. They are sent with `OnNewEvent` and not `Report`, so no mode name is filled in.
 */
using KVNSDK.NewReport.JsonProperties;

namespace KVNSDK;

// Windows, skins, purchases.
public sealed partial class ReportManager
{
    public void NewReportOpenUI(string UIName, string? UImode, string? LastUIName, string? LastUIMode)
    {
        var record = GetNewReportJsonData<ui_open>(ClearProperties: true);
        (record.ui_name, record.ui_mode, record.ui_name_last, record.ui_mode_last) = (UIName, UImode, LastUIName, LastUIMode);
        OnNewEvent(record);
    }

    public void NewReportCloseUI(string UIName, int _duration, string? UImode)
    {
        var record = GetNewReportJsonData<ui_close>(ClearProperties: true);
        (record.ui_name, record.ui_mode, record._duration) = (UIName, UImode, _duration);
        OnNewEvent(record);
    }

    public void NewReportSkinUnlock(skin_unlock? Skin_unlock)
    {
        if (Skin_unlock != null) OnNewEvent(Skin_unlock);
    }

    public void NewReportSkinUse(skin_use? Skin_name)
    {
        if (Skin_name != null) OnNewEvent(Skin_name);
    }

    /// <summary>The products that a shop shows, a fresh record each.</summary>
    public void NewReportPayShow(pay_show[]? pay_show)
    {
        // Checked first so that a null array causes no warning when typed events are off.
        if (!isUseNewReport) return;
        // Sends one event per product, and none for an empty array. The shared record from
        // `GetNewReportJsonData` would put the same object in each slot, and the last product
        // would be sent every time; `IsNew` avoids that.
        if (pay_show == null) CLog.Warning("上报：payShow数据为null");
        else foreach (var record in pay_show) OnNewEvent(record);
    }

    public void NewReportPayEvent(string type, string status, string msg)
    {
        var record = GetNewReportJsonData<game_pay_event>(ClearProperties: true);
        (record.type, record.status, record.msg) = (type, status, msg);
        OnNewEvent(record);
    }

    public void NewReoirtPayClick_WebGL(string sku)
    {
        // Covers only the start of a purchase, so the action is fixed.
        var record = GetNewReportJsonData<in_app_purchase>(ClearProperties: true);
        (record.action, record.sku) = ("start", sku);
        OnNewEvent(record);
    }
}
