using KVNSDK.NewReport.JsonProperties;

namespace GameFramework;

/// <summary>Reports each step of the synchronisation with the game servers to analytics.</summary>
public static class GameDataSyncReport
{
    static string userId = "";

    static GameDataSyncReport() => App.Exited += () => userId = "";

    static void Report<T>(Action<ReportManager, T> send, Action<T> fill) where T : class, NewReportJsonProperties, new()
    {
        if (ReportManager.Instance is not { } reports) return;
        var record = reports.GetNewReportJsonData<T>(ClearProperties: true);
        fill(record);
        send(reports, record);
    }

    static string JoinKeys(List<string> keys) => string.Concat(keys.Select(static key => key + "*"));

    public static void ReportLoginStartSynData(long uid, bool isFocusUpdate, bool isNewPlayer)
    {
        userId = GameDataVersionMgr.FormatUserId(uid);
        Report<login_startsyndata>(static (reports, record) => reports.NewReport_login_startsyndata(record),
            record => (record.login_uid, record.login_isnewplayer, record.login_isfocusupdate) = (userId, isNewPlayer ? 1 : 0, isFocusUpdate ? 1 : 0));
    }

    public static void ReportLoginSynDataChangeUser(string lastUserId) =>
        Report<login_SynDatachangeuser>(static (reports, record) => reports.NewReport_login_SynDatachangeuser(record),
            record => (record.login_uid, record.login_lastuid) = (userId, lastUserId));

    public static void ReportLoginFocusUpdate() =>
        Report<login_focusupdate>(static (reports, record) => reports.NewReport_login_focusupdate(record), static record => record.login_uid = userId);

    public static void ReportLoginFocusUpload() =>
        Report<login_focusupload>(static (reports, record) => reports.NewReport_login_focusupload(record), static record => record.login_uid = userId);

    public static void ReportLoginSynDataNeedUpdateData(List<string> keys) =>
        Report<login_synData_needUpdateData>(static (reports, record) => reports.NewReport_login_synData_needUpdateData(record),
            record => (record.login_uid, record.login_keys) = (userId, JoinKeys(keys)));

    public static void ReportLoginSynDataNeedUploadData(List<string> keys) =>
        Report<login_syndata_needuploaddata>(static (reports, record) => reports.NewReport_login_syndata_needuploaddata(record),
            record => (record.login_uid, record.login_keys) = (userId, JoinKeys(keys)));

    public static void ReportLoginSynDataActionSucess() =>
        Report<login_syndata_actionsuccess>(static (reports, record) => reports.NewReport_login_syndata_actionsuccess(record),
            static record => record.login_uid = userId);
}
