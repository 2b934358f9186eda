using System.Numerics;

namespace GameFramework;

/// <summary>
/// Starts one game without the start-up scene, runs it and ends it: for a scene that holds this and the
/// game's <see cref="IGameStart"/> on one object.
/// </summary>
public sealed class GameStartEntry : Component
{
    /// <summary>Set by the game when play has begun: from then on a lost focus pauses.</summary>
    public static bool EnterGame;

    static GameStartEntry? running;

    static GameStartEntry() => App.Exited += () => (EnterGame, running) = (false, null);

    public bool isShowInitGameLog = true;
    /// <summary>In a collection the chosen game's name takes its place.</summary>
    public string AppName = "";
    public int GameId = 3001;
    public LocalELangLibrary langLibrary = LocalELangLibrary.ZH_CN;
    public ELangType appDefaultLangType = ELangType.ZH_CN;
    /// <summary>Starts without saves and initialised controls.</summary>
    public bool m_Fastmode;
    /// <summary>Saves whenever the focus is lost.</summary>
    public bool m_AutoSaveData;

    /// <summary>The one on the same object, unless set.</summary>
    public IGameStart? game;

    bool updatesResources, hasFailed, isExited;

    /// <summary>Saves are read, controls are ready, and everything is updated.</summary>
    internal bool HasBegun { get; private set; }

    protected override void OnFrame()
    {
        if (isExited || hasFailed) return;
        if (updatesResources) GameFrameEntry.ResourcesModuleUpdate(Clock.Delta, Clock.UnscaledDelta);
        if (HasBegun) GameFrameEntry.Update(Clock.Delta, Clock.UnscaledDelta);
    }

    protected override void OnFocus(bool focused)
    {
        LogStep("OnApplicationFocus：" + focused);
        if (!EnterGame) return;
        if (!GlobalData.IsLookVideo) MsgDispatcher.SendMessage(GlobalEventType.GamePause, !focused);
        if (focused || !m_AutoSaveData) return;
        Save();
        LogStep("数据存储完成");
    }

    protected override void OnQuit() => Save();

    void Save() => SafeFile.RunTransaction(() =>
    {
        SafeCall.Run(UserDataPrefs.OnSave);
        SafeCall.Run(DataManagerPool.Instance.SaveData);
        if (HasBegun) SafeCall.Run(game!.SaveGame);
    });

    void Exit(object?[]? args)
    {
        if (isExited) return;
        LogStep("客户端逻辑退出完成，开始释放资源");
        isExited = true;
        Save();
        SafeCall.Run(AudioManager.Instance.Destroy);
        Object.Destroy();
        UpdateManager.Instance.Object.Destroy();
        MsgDispatcher.ClearEvent();
        KVNSDKManager.Instance.IsIgnoreBackKey = false;
        AdsManager.Instance?.ForgetVideo();
        EnterGame = false;
    }

    /// <summary>A game is on, or on its way.</summary>
    internal static bool IsRunning => running is { IsAlive: true, isExited: false };

    /// <summary>Ends a game that is being left and didn't end itself: its own exit failed, or it was still starting.</summary>
    internal static void EndRunning()
    {
        if (running is not { IsAlive: true, isExited: false } left) return;
        MsgDispatcher.SendMessage(GlobalEventType.ExitGame);
        left.Exit(null);
    }

    void LogStep(string step)
    {
        if (isShowInitGameLog) CLog.Log(step);
    }

    // The start, step by step: each begins when the module of the last one is ready.

    /// <summary>Where packages come from: what came with the program, and a host besides; and the team whose folder is meant there.</summary>
    internal static readonly object?[] ContentArgs = [EPlayMode.Host, TeamType.Team3];

    /// <summary>A step that fails doesn't leave the player in the dark: the first screen comes back.</summary>
    void Try(Action step)
    {
        if (hasFailed || isExited) return;
        try { step(); }
        catch (Exception failure)
        {
            Log.Error(failure);
            GiveUp();
        }
    }

    /// <summary>In a frame of its own, so that the picture doesn't halt.</summary>
    void Continue(Action step) => Scheduler.NextFrame(() => Try(step));

    void GiveUp()
    {
        hasFailed = true;
        if (AppSetting.IsGameColletion) Scheduler.NextFrame(GameFrameworkLoad.GiveUp);
    }

    protected override void OnCreated()
    {
        running = this;
        Try(Begin);
    }

    void Begin()
    {
        AppSetting.AutoSaveData = m_AutoSaveData;
        game ??= Get<IGameStart>();
        if (game == null)
        {
            CLog.Error("游戏启动失败，缺少游戏启动入口脚本");
            GiveUp();
            return;
        }
        game.Entry = this;
        GameFrameEntry.UseCulture();
        if (AppSetting.IsGameColletion)
            (AppName, langLibrary, appDefaultLangType) = (GlobalData.MineAppName, GlobalData.localELangLibrary, GlobalData.appDefaultLangType);
        AppSetting.MineGameName = AppName;
        Object.KeepAcrossScenes();
        UserDataPrefs.OnInit();
        Initialize<VersionMondule>(InitializeAssets);
    }

    void Initialize<T>(Action? then = null) where T : GameFrameModule => Initialize(GameFrameEntry.GetModule<T>(), then);
    void Initialize(GameFrameModule module, Action? then = null, params object?[] args) =>
        GameFrameEntry.Initialize(module, then == null ? null : () => Try(then), args);

    void InitializeAssets()
    {
        LogStep("VersionMondule初始化完成");
        Initialize(IContentLoader.Current.GetModules()[0], InitializeWindows, ContentArgs);
    }

    void InitializeWindows()
    {
        LogStep("资源模块初始化完成");
        foreach (var module in IContentLoader.Current.GetModules()[1..]) Initialize(module);
        Initialize<UIModule>(InitializeOthers);
    }

    void InitializeOthers()
    {
        LogStep("UI模块初始化完成，开始初始化其他次级模块");
        Initialize<LangModule>();
        Initialize<FsmManager>();
        Initialize<MineGameLogicModule>();
        Initialize<TimeModule>();
        Initialize<EffectModule>();
        Initialize<ObjectPoolManager>();
        Initialize<ProcedureManager>(StartFramework);
    }

    void StartFramework()
    {
        GameFrameEntry.Start();
        LogStep("核心模块初始化完成");
        AccountLogin.FindUser();
        GamePath.Instance.FindMineGamePath();
        SafeCall.Run(SaveBackups.Open);
        updatesResources = true;
        GameFrameEntry.GetModule<LangModule>().SetLocalLangLibrary(langLibrary, appDefaultLangType);
        game!.InitPatchManager();
    }

    internal void LoadConfig() => Try(() =>
    {
        LogStep("LoadingUIOpen");
        SDKToolManager.Instance?.EngineGameStart_Override();
        IContentLoader.Current.LoadConfig(game!, resources => Try(() =>
        {
            LogStep("ConfigLoadOver");
            game!.InitConfig(resources ?? throw new GameFrameworkException($"The tables of '{AppName}' are missing."));
        }));
    });

    internal void BeginGame() => Continue(PrepareGame);

    void PrepareGame()
    {
        // What stands already, such as a loading window, was written without the game's texts.
        GameFrameEntry.GetModule<UIModule>().RefreshLang();
        LogStep("开始初始化进游戏前的逻辑");
        if (AppSetting.IsGameColletion) ResetWorld();
        game!.SetLayerCollisionMatrix();
        game.MnieGameProjectSetting();
        game.RegisterProcedure();
        game.RegisterLogicCtr();
        AudioManager.Instance.InitAudioManager();
        MineGameLogicModule.InitData(!m_Fastmode);
        AccountLogin.Run(() => Continue(PrepareControls));
    }

    void PrepareControls()
    {
        GameFrameEntry.GetModule<MineGameLogicModule>().InitCtrl(!m_Fastmode);
        Continue(StartPlay);
    }

    void StartPlay()
    {
        (HasBegun, updatesResources) = (true, false);
        LogStep("开始游戏");
        AppInfoManager.Instance?.SetGameId(GameId);
        GameFrameEntry.CommonSettings();
        ReportManager.Instance?.StartMineGame();
        MsgDispatcher.AddEventListener(GlobalEventType.ExitGame, Exit);
        game!.StartGame();
    }

    /// <summary>The game before may have left its own settings.</summary>
    static void ResetWorld()
    {
        Physics.Gravity = new Vector3(0, -9.81f, 0);
        Clock.FixedStep = 0.02f;
    }
}
