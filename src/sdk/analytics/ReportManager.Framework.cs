using KVNSDK.NewReport.JsonProperties;

namespace KVNSDK;

// What framework and network tell about themselves.
public sealed partial class ReportManager
{
    const float netReportInterval = 10;
    const string Nobody = "空";

    static readonly string[] localFiles = ["jar", "file"];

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
        if (!string.IsNullOrEmpty(preUserId) && preUserId == userId) return;
        var record = GetNewReportJsonData<login_userid_change>(ClearProperties: true);
        record.login_lastuid = string.IsNullOrEmpty(preUserId) ? Nobody : preUserId;
        record.login_uid = string.IsNullOrEmpty(userId) ? Nobody : userId;
        OnNewEvent(record);
    }

    public void ReportOnlineConfigParams(string key, string result, string serial_num)
    {
        var record = GetNewReportJsonData<engine_online_config_params>(ClearProperties: true);
        (record.result, record.parameter_name, record.serial_num) = (result, key, serial_num);
        OnNewEvent(record);
    }

    /// <summary>How a web request ended and how many milliseconds it took; one of them every ten seconds is enough.</summary>
    public void ReportGameNetInfo(int netType, string? url, string result, int errorCode, string errorMsg, int time)
    {
        if (string.IsNullOrEmpty(url)) return;
        if (Array.Exists(localFiles, start => url.StartsWith(start, StringComparison.Ordinal)))
        {
            CLog.Log("上报URL地址不合法：" + url);
            return;
        }
        if (Clock.UnscaledTime < netReportWeekTime)
        {
            CLog.DefaultLog("网络上报时间间隔不满足要求");
            return;
        }
        netReportWeekTime = Clock.UnscaledTime + netReportInterval;
        var record = GetNewReportJsonData<login_ReportGameNetInfo>(ClearProperties: true);
        (record.result, record.login_nettype, record.login_url) = (result, netType, url);
        (record.login_errormsg, record.login_errorcode, record.login_time) = (errorMsg, errorCode, time);
        OnNewEvent(record);
    }

    public void ReportGMToolOpen() => ReportActivity("gmtool_open");
    /// <summary>A release writes a log.</summary>
    public void ReportGMLogOpen() => ReportActivity("gmtool_showlog");
    public void ReportGetDType() => ReportActivity("GetDomain_illegal");

    void ReportActivity(string name)
    {
        var record = GetNewReportJsonData<activity_start>(ClearProperties: true);
        record.activity_name = name;
        OnNewEvent(record);
    }
}
