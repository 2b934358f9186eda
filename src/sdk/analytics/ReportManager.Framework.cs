/*
 * Reports engine errors, saved user data, changes of the user ID, online parameters, web requests
 * and a few debugging activities as typed events. Each method takes the shared record of its event
 * type, cleared, fills it and passes it to `OnNewEvent`, which drops it if typed events are off.
 * Web requests are also filtered by address and limited in time through `netReportWeekTime`.
 */
using KVNSDK.NewReport.JsonProperties;

namespace KVNSDK;

// Events of the framework and the network.
public sealed partial class ReportManager
{
    const float netReportInterval = 10;
    const string NoUser = "空";

    /// <summary>
    /// Case-sensitive beginnings of addresses that point to local files instead of the network.
    /// </summary>
    static readonly string[] localFiles = ["jar", "file"];

    /// <summary>Unscaled time from which the next web request is reported.</summary>
    double netReportWeekTime;

    public void Reportclient_error(int errorId, string errorMsg)
    {
        var record = GetNewReportJsonData<engine_error>(ClearProperties: true);
        (record.engine_errorid, record.engine_errormsg) = (errorId, errorMsg);
        OnNewEvent(record);
    }

    public void ReportSaveUserData(string Info)
    {
        var record = GetNewReportJsonData<engine_save_userdata>(ClearProperties: true);
        record.engine_data_info = Info;
        OnNewEvent(record);
    }

    public void ReportLoginUserIDChange(string? preUserId, string? userId)
    {
        // Only an unchanged, non-empty ID is skipped. A change from "a" to "a" sends nothing, but
        // one from null to null is sent, with `NoUser` on both sides.
        if (!string.IsNullOrEmpty(preUserId) && preUserId == userId) return;
        var record = GetNewReportJsonData<login_userid_change>(ClearProperties: true);
        record.login_lastuid = string.IsNullOrEmpty(preUserId) ? NoUser : preUserId;
        record.login_uid = string.IsNullOrEmpty(userId) ? NoUser : userId;
        OnNewEvent(record);
    }

    [KnownOutside] public void ReportOnlineConfigParams(string key, string result, string serial_num)
    {
        var record = GetNewReportJsonData<engine_online_config_params>(ClearProperties: true);
        (record.result, record.parameter_name, record.serial_num) = (result, key, serial_num);
        OnNewEvent(record);
    }

    /// <summary>Reports the result of a web request and its duration in milliseconds. Skips requests within ten seconds of the last report.</summary>
    public void ReportGameNetInfo(int netType, string? url, string result, int errorCode, string errorMsg, int time)
    {
        if (string.IsNullOrEmpty(url)) return;
        // Local addresses are turned away before the time check, so they don't use up the
        // interval.
        if (Array.Exists(localFiles, start => url.StartsWith(start, StringComparison.Ordinal)))
        {
            CLog.Log("上报URL地址不合法：" + url);
            return;
        }
        // Requests that come too early are dropped, not queued, whether they succeeded or failed.
        // After a report at 100 s, one at 105 s is lost and one at 110 s is sent.
        if (Clock.UnscaledTime < netReportWeekTime)
        {
            CLog.DefaultLog("网络上报时间间隔不满足要求");
            return;
        }
        // Moves only for requests that pass the checks above, so dropped ones don't prolong the
        // wait.
        netReportWeekTime = Clock.UnscaledTime + netReportInterval;
        var record = GetNewReportJsonData<login_ReportGameNetInfo>(ClearProperties: true);
        (record.result, record.login_nettype, record.login_url) = (result, netType, url);
        (record.login_errormsg, record.login_errorcode, record.login_time) = (errorMsg, errorCode, time);
        OnNewEvent(record);
    }

    [KnownOutside] public void ReportGMToolOpen() => SendActivityEvent("gmtool_open");
    /// <summary>Reports that a release build has its log switched on.</summary>
    public void ReportGMLogOpen() => SendActivityEvent("gmtool_showlog");
    public void ReportGetDType() => SendActivityEvent("GetDomain_illegal");

    /// <summary>
    /// The activities share one event type and differ only in `activity_name`.
    /// </summary>
    void SendActivityEvent(string name)
    {
        var record = GetNewReportJsonData<activity_start>(ClearProperties: true);
        record.activity_name = name;
        OnNewEvent(record);
    }
}
