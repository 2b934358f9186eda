/*
 * Sends one analytics record per sync step, tagged with the user ID that `ReportLoginStartSynData`
 * stores. `GameDataVersionMgr` therefore calls that method first, at a login and before uploading
 * waiting saves.
 */
using KVNSDK.NewReport.JsonProperties;

namespace GameFramework;

/// <summary>Reports each step of the synchronisation with the game servers to analytics.</summary>
public static class GameDataSyncReport
{
    /// <summary>
    /// Empty before the first start report and after `App.Exited`; a step reported then would carry
    /// no ID.
    /// </summary>
    static string userId = "";

    static GameDataSyncReport() => App.Exited += () => userId = "";

    /// <summary>
    /// Ends each key with a star, even the last: "a" and "b" give "a*b*".
    /// </summary>
    static string JoinKeys(List<string> keys) => string.Concat(keys.Select(static key => key + "*"));

    public static void ReportLoginStartSynData(long uid, bool isFocusUpdate, bool isNewPlayer)
    {
        userId = GameDataVersionMgr.FormatUserId(uid);
        ReportManager.Send<login_startsyndata>(record =>
            (record.login_uid, record.login_isnewplayer, record.login_isfocusupdate) = (userId, isNewPlayer ? 1 : 0, isFocusUpdate ? 1 : 0));
    }

    /// <summary>
    /// Follows the start report, so `userId` is already the new user here.
    /// </summary>
    public static void ReportLoginSynDataChangeUser(string lastUserId) =>
        ReportManager.Send<login_SynDatachangeuser>(record => (record.login_uid, record.login_lastuid) = (userId, lastUserId));

    public static void ReportLoginFocusUpdate() => ReportManager.Send<login_focusupdate>(static record => record.login_uid = userId);

    public static void ReportLoginFocusUpload() => ReportManager.Send<login_focusupload>(static record => record.login_uid = userId);

    public static void ReportLoginSynDataNeedUpdateData(List<string> keys) =>
        ReportManager.Send<login_synData_needUpdateData>(record => (record.login_uid, record.login_keys) = (userId, JoinKeys(keys)));

    public static void ReportLoginSynDataNeedUploadData(List<string> keys) =>
        ReportManager.Send<login_syndata_needuploaddata>(record => (record.login_uid, record.login_keys) = (userId, JoinKeys(keys)));

    /// <summary>
    /// Sent once the synchronised game has no save left to upload; a failed sync returns earlier.
    /// </summary>
    public static void ReportLoginSynDataActionSucess() => ReportManager.Send<login_syndata_actionsuccess>(static record => record.login_uid = userId);
}
