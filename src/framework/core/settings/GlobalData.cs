namespace GameFramework;

/// <summary>
/// Settings and state that all games share. The first part is stored by <see cref="UserDataPrefs"/>, which writes changes to its
/// file with its next save. Until <see cref="UserDataPrefs.OnInit"/> has run, stored values return their defaults.
/// </summary>
public static class GlobalData
{
    public static float MusicGameVolume
    {
        get => UserDataPrefs.GetFloat(UserDataKey.MusicGameVolume, 1);
        set => UserDataPrefs.SetFloat(UserDataKey.MusicGameVolume, value);
    }
    public static float SoundGameVolume
    {
        get => UserDataPrefs.GetFloat(UserDataKey.SoundGameVolume, 1);
        set => UserDataPrefs.SetFloat(UserDataKey.SoundGameVolume, value);
    }
    public static int Vibration { get => GetInt(UserDataKey.Vibration); set => SetValue(UserDataKey.Vibration, value); }
    /// <summary>The name of the game with which the program starts.</summary>
    public static string MineGameMainGame { get => GetString(UserDataKey.MineGameMainGame); set => SetValue(UserDataKey.MineGameMainGame, value); }
    [KnownOutside] public static int IsFirstStart { get => GetInt(UserDataKey.FirstStart); set => SetValue(UserDataKey.FirstStart, value); }
    /// <summary>The last day on which <see cref="CheckNewDay"/> was called, in days since the first start.</summary>
    public static int Day { get => GetInt(UserDataKey.Day); set => SetValue(UserDataKey.Day, value); }
    [KnownOutside] public static int CommonGold { get => GetInt(UserDataKey.CommonGold); set => SetValue(UserDataKey.CommonGold, value); }
    /// <summary>1 if no more review prompts may be shown, because the player has answered one or has seen enough of them, else 0.</summary>
    public static int IsShowEvaluate => GetInt(UserDataKey.IsShowEvaluate);
    public static int LastShowEvaluateUIDay { get => GetInt(UserDataKey.LastShowEvaluateUIDay, -1); set => SetValue(UserDataKey.LastShowEvaluateUIDay, value); }
    public static int ShowEvaluateUICount { get => GetInt(UserDataKey.ShowEvaluateUICount); set => SetValue(UserDataKey.ShowEvaluateUICount, value); }
    [KnownOutside] public static int ClickUserProtocol { get => GetInt(UserDataKey.ClickUserProtocol); set => SetValue(UserDataKey.ClickUserProtocol, value); }
    [KnownOutside] public static string IDFATouchtime { get => GetString(UserDataKey.IDFA_Touchtime); set => SetValue(UserDataKey.IDFA_Touchtime, value); }
    [KnownOutside]
    public static string NoticeTouchtime { get => GetString(UserDataKey.Notice_Touchtime); set => SetValue(UserDataKey.Notice_Touchtime, value); }
    [KnownOutside] public static int NoticeCount { get => GetInt(UserDataKey.NoticeCount); set => SetValue(UserDataKey.NoticeCount, value); }
    public static int IDFAIsOpen { get => GetInt(UserDataKey.IDFAIsOpen); set => SetValue(UserDataKey.IDFAIsOpen, value); }
    public static int IDFAReceiveAward { get => GetInt(UserDataKey.IDFAReceiveAward); set => SetValue(UserDataKey.IDFAReceiveAward, value); }

    /// <summary>The ID of the logged-in user, which is also the name of the user's folder. Empty if no user is logged in.</summary>
    public static string LoginUserID
    {
        get => GetString(UserDataKey.LoginUserID);
        set
        {
            ReportManager.Instance?.ReportLoginUserIDChange(LoginUserID, value);
            SetValue(UserDataKey.LoginUserID, value);
        }
    }

    /// <summary>
    /// 1 after all local saves were uploaded to a new account, so that this isn't repeated for the next new account, else 0. Existing files store
    /// this number in the same entry as the text <see cref="LoginUserID"/>, so both use one key.
    /// </summary>
    public static int IsSynLocalData { get => GetInt(UserDataKey.LoginUserID); set => SetValue(UserDataKey.LoginUserID, value); }

    public static void SetIsShowEvaluate(int value) => SetValue(UserDataKey.IsShowEvaluate, value);

    static int GetInt(string key, int otherwise = 0) => UserDataPrefs.GetInt(key, otherwise);
    static string GetString(string key) => UserDataPrefs.GetString(key);
    static void SetValue(string key, int value) => UserDataPrefs.SetInt(key, value);
    static void SetValue(string key, string value) => UserDataPrefs.SetString(key, value);

    // Values that aren't stored

    /// <summary>Special values of <see cref="MineAppName"/>. NoGame: a game of another engine, or none. GameMenu: the menu of games.</summary>
    public const string NoGame = "-1", GameMenu = "0";

    static GlobalData() => App.ResetOnExit(typeof(GlobalData));

    /// <summary>The name of the game that the start-up scene starts, or <see cref="NoGame"/> or <see cref="GameMenu"/>.</summary>
    public static string MineAppName { get; set; } = NoGame;
    /// <summary>Type of the other engine whose game the platform's SDK must start. <see cref="GameName"/> is the name of this game.</summary>
    public static int EngineType { get; set; }
    public static string? GameName { get; set; }
    public static ELangType appDefaultLangType { get; set; } = ELangType.ZH_CN;
    public static LocalELangLibrary localELangLibrary { get; set; } = LocalELangLibrary.ZH_CN;
    [KnownOutside] public static bool IsUseApplicationFocus { get; set; } = true;
    [KnownOutside] public static bool IsFirstStartGame { get; set; } = true;
    /// <summary>Whether a rewarded video is playing. The game isn't paused when the window loses the focus to the video.</summary>
    public static bool IsLookVideo { get; set; }
    /// <summary>Whether the game servers grant items to the player, instead of the program itself.</summary>
    public static bool UseGameCollectionNetVersion { get; set; }
    /// <summary>Whether rewards are given without playing their video. Always false in a release build.</summary>
    public static bool JumpVideo { get => field && !IsReleaseVersion; set; }
    [KnownOutside] public static bool HideVideo { get => field && !IsReleaseVersion; set; }

    public static bool IsReleaseVersion => AppSetting.IsVersionPackage || SDKToolManager.Instance is { IsDebugVer: false };
    /// <summary>The number of days since the program's first start.</summary>
    public static int InstallDay => SDKToolManager.Instance?.GetDaysByFirstLaunch() ?? 0;
    [KnownOutside] public static bool IsGamePause => GameFrameEntry.IsPauseGame();
    [KnownOutside] public static bool ActiveVideoBtn => SDKExtension.IsOpen(SDKOpenFunction.AdsVideo, false);

    public static void PauseGame(bool pause) => GameFrameEntry.PauseGame(pause, true);

    public static void CheckNewDay()
    {
        var (last, today) = (Day, InstallDay);
        if (last == today) return;
        Day = today;
        MsgDispatcher.SendMessage(GlobalEventType.GameEnterNewDay, today, last);
    }
}
