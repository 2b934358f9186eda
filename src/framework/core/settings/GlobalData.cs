namespace GameFramework;

/// <summary>
/// The state of the whole program. The stored part lives in <see cref="UserDataPrefs"/> and reaches the
/// file with its next save; until the store is open, everything reads as its default.
/// </summary>
public static partial class GlobalData
{
    public static float MusicGameVolume { get => UserDataPrefs.GetFloat(UserDataKey.MusicGameVolume, 1); set => UserDataPrefs.SetFloat(UserDataKey.MusicGameVolume, value); }
    public static float SoundGameVolume { get => UserDataPrefs.GetFloat(UserDataKey.SoundGameVolume, 1); set => UserDataPrefs.SetFloat(UserDataKey.SoundGameVolume, value); }
    public static int Vibration { get => Int(UserDataKey.Vibration); set => Set(UserDataKey.Vibration, value); }
    /// <summary>The game that the program starts with.</summary>
    public static string MineGameMainGame { get => Text(UserDataKey.MineGameMainGame); set => Set(UserDataKey.MineGameMainGame, value); }
    public static int IsFirstStart { get => Int(UserDataKey.FirstStart); set => Set(UserDataKey.FirstStart, value); }
    /// <summary>The day that <see cref="CheckNewDay"/> saw last.</summary>
    public static int Day { get => Int(UserDataKey.Day); set => Set(UserDataKey.Day, value); }
    public static int CommonGold { get => Int(UserDataKey.CommonGold); set => Set(UserDataKey.CommonGold, value); }
    public static int IsShowEvaluate => Int(UserDataKey.IsShowEvaluate);
    public static int LastShowEvaluateUIDay { get => Int(UserDataKey.LastShowEvaluateUIDay, -1); set => Set(UserDataKey.LastShowEvaluateUIDay, value); }
    public static int ShowEvaluateUICount { get => Int(UserDataKey.ShowEvaluateUICount); set => Set(UserDataKey.ShowEvaluateUICount, value); }
    public static int ClickUserProtocol { get => Int(UserDataKey.ClickUserProtocol); set => Set(UserDataKey.ClickUserProtocol, value); }
    public static string IDFATouchtime { get => Text(UserDataKey.IDFA_Touchtime); set => Set(UserDataKey.IDFA_Touchtime, value); }
    public static string NoticeTouchtime { get => Text(UserDataKey.Notice_Touchtime); set => Set(UserDataKey.Notice_Touchtime, value); }
    public static int NoticeCount { get => Int(UserDataKey.NoticeCount); set => Set(UserDataKey.NoticeCount, value); }
    public static int IDFAIsOpen { get => Int(UserDataKey.IDFAIsOpen); set => Set(UserDataKey.IDFAIsOpen, value); }
    public static int IDFAReceiveAward { get => Int(UserDataKey.IDFAReceiveAward); set => Set(UserDataKey.IDFAReceiveAward, value); }

    /// <summary>Names the user's folder; empty while nobody is logged in.</summary>
    public static string LoginUserID
    {
        get => Text(UserDataKey.LoginUserID);
        set
        {
            ReportManager.Instance?.ReportLoginUserIDChange(LoginUserID, value);
            Set(UserDataKey.LoginUserID, value);
        }
    }

    /// <summary>Stored files keep this number in the entry of the login user's text.</summary>
    public static int IsSynLocalData { get => Int(UserDataKey.LoginUserID); set => Set(UserDataKey.LoginUserID, value); }

    public static void SetIsShowEvaluate(int value) => Set(UserDataKey.IsShowEvaluate, value);

    static int Int(string key, int otherwise = 0) => UserDataPrefs.GetInt(key, otherwise);
    static string Text(string key) => UserDataPrefs.GetString(key);
    static void Set(string key, int value) => UserDataPrefs.SetInt(key, value);
    static void Set(string key, string value) => UserDataPrefs.SetString(key, value);
}
