namespace GameFramework;

// What is known only while the program runs.
public static partial class GlobalData
{
    /// <summary>In place of a game's name: no game of ours, and the menu of games.</summary>
    public const string NoGame = "-1", GameMenu = "0";

    class Values
    {
        public string MineAppName = NoGame;
        public int EngineType;
        public string? GameName;
        public ELangType DefaultLang = ELangType.ZH_CN;
        public LocalELangLibrary LangLibrary = LocalELangLibrary.ZH_CN;
        public bool IsUseApplicationFocus = true, IsFirstStartGame = true, IsLookVideo, UseNetVersion, JumpVideo, HideVideo;
    }

    static Values now = new();

    static GlobalData() => Game.Ended += () => now = new();

    /// <summary>The game that the start-up scene is to start.</summary>
    public static string MineAppName { get => now.MineAppName; set => now.MineAppName = value; }
    /// <summary>Kind and name of a game that runs elsewhere.</summary>
    public static int EngineType { get => now.EngineType; set => now.EngineType = value; }
    public static string? GameName { get => now.GameName; set => now.GameName = value; }
    public static ELangType appDefaultLangType { get => now.DefaultLang; set => now.DefaultLang = value; }
    public static LocalELangLibrary localELangLibrary { get => now.LangLibrary; set => now.LangLibrary = value; }
    public static bool IsUseApplicationFocus { get => now.IsUseApplicationFocus; set => now.IsUseApplicationFocus = value; }
    public static bool IsFirstStartGame { get => now.IsFirstStartGame; set => now.IsFirstStartGame = value; }
    /// <summary>A rewarded video is showing; the focus it takes pauses no game.</summary>
    public static bool IsLookVideo { get => now.IsLookVideo; set => now.IsLookVideo = value; }
    /// <summary>Items are granted by the server, not here.</summary>
    public static bool UseGameCollectionNetVersion { get => now.UseNetVersion; set => now.UseNetVersion = value; }
    /// <summary>Rewards come without their video; never in a release.</summary>
    public static bool JumpVideo { get => now.JumpVideo && !IsReleaseVersion; set => now.JumpVideo = value; }
    public static bool HideVideo { get => now.HideVideo && !IsReleaseVersion; set => now.HideVideo = value; }

    public static bool IsReleaseVersion => AppSetting.IsVersionPackage || SDKToolManager.Instance is { IsDebugVer: false };
    /// <summary>Days since the first start.</summary>
    public static int InstallDay => SDKToolManager.Instance?.GetDaysByFirstLaunch() ?? 0;
    public static bool IsGamePause => GameFrameEntry.IsPauseGame();
    public static bool ActiveVideoBtn => SDKExtension.IsOpen(SDKOpenFunction.AdsVideo, false);

    public static void PauseGame(bool pause) => GameFrameEntry.PauseGame(pause, true);

    public static void CheckNewDay()
    {
        var (last, today) = (Day, InstallDay);
        if (last == today) return;
        Day = today;
        MsgDispatcher.SendMessage(GlobalEventType.GameEnterNewDay, today, last);
    }
}
