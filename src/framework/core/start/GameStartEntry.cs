using System.Numerics;

namespace GameFramework;

/// <summary>
/// Starts the game of its scene, updates it every frame and ends it. The same scene object must have the game's
/// <see cref="IGameStart"/>.
/// </summary>
public sealed class GameStartEntry : Component
{
    /// <summary>Whether play has begun. The game sets it; from then on, it is paused when the window loses the focus.</summary>
    public static bool EnterGame;

    static GameStartEntry? running;

    static GameStartEntry() => App.Exited += () => (EnterGame, running) = (false, null);

    public bool isShowInitGameLog = true;
    /// <summary>The game's name. In a collection of games it is replaced by the name of the game that the player chose.</summary>
    public string AppName = "";
    public int GameId = 3001;
    public LocalELangLibrary langLibrary = LocalELangLibrary.ZH_CN;
    public ELangType appDefaultLangType = ELangType.ZH_CN;
    /// <summary>Whether the game starts without reading saves and without initialising its controls, which is faster for developers.</summary>
    public bool m_Fastmode;
    /// <summary>Whether the game is saved whenever the window loses the focus.</summary>
    public bool m_AutoSaveData;

    /// <summary>The game to start. If it is null, the <see cref="IGameStart"/> on the same scene object is used.</summary>
    public IGameStart? game;

    bool updatesResources, hasFailed, isExited;

    /// <summary>Whether the start is complete: saves are read, controls are ready, and all modules are updated every frame.</summary>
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

    void Save() => SafeFile.TryRunTransaction(() =>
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
        // Subscribe here, not at the next game's InitSDK: its login runs earlier, and must notice if another device has replaced it.
        AppUserManager.Instance?.ResubscribeForNextGame();
        KVNSDKManager.Instance.IsIgnoreBackKey = false;
        AdsManager.Instance?.EndVideoRequestAndGetCallback();
        EnterGame = false;
    }

    /// <summary>Whether a game is running or starting.</summary>
    internal static bool IsRunning => running is { IsAlive: true, isExited: false };

    /// <summary>Ends the current game if it didn't end itself when it was left, because its exit failed or it was still starting.</summary>
    internal static void EndRunningGame()
    {
        if (running is not { IsAlive: true, isExited: false } left) return;
        MsgDispatcher.SendMessage(GlobalEventType.ExitGame);
        left.Exit(null);
    }

    void LogStep(string step)
    {
        if (isShowInitGameLog) CLog.Log(step);
    }

    // The steps of the start. Each begins when the module that the previous step initialised is ready

    /// <summary>
    /// The arguments of <see cref="PackageResourcesModule"/>: packages are loaded from the program's folder and from a content host, there
    /// from the folder of Team3.
    /// </summary>
    internal static readonly object?[] ContentArgs = [EPlayMode.Host, TeamType.Team3];

    /// <summary>Runs a step of the start. If it throws, returns to the first screen, because the player would otherwise see a black screen forever.</summary>
    void RunStep(Action step)
    {
        if (hasFailed || isExited) return;
        try { step(); }
        catch (Exception failure)
        {
            Log.Error(failure);
            MarkStartFailedAndReturn();
        }
    }

    /// <summary>Runs a step of the start in the next frame, so that the loading screen can be drawn between two slow steps.</summary>
    void RunStepNextFrame(Action step) => Scheduler.RunInNextFrame(() => RunStep(step));

    void MarkStartFailedAndReturn()
    {
        hasFailed = true;
        if (AppSetting.IsGameColletion) Scheduler.RunInNextFrame(GameFrameworkLoad.ReturnToFirstScreenWithError);
    }

    protected override void OnCreated()
    {
        running = this;
        RunStep(InitializeGame);
    }

    void InitializeGame()
    {
        AppSetting.AutoSaveData = m_AutoSaveData;
        game ??= Get<IGameStart>();
        if (game == null)
        {
            CLog.Error("游戏启动失败，缺少游戏启动入口脚本");
            MarkStartFailedAndReturn();
            return;
        }
        game.Entry = this;
        GameFrameEntry.SetEnglishCulture();
        if (AppSetting.IsGameColletion)
            (AppName, langLibrary, appDefaultLangType) = (GlobalData.MineAppName, GlobalData.localELangLibrary, GlobalData.appDefaultLangType);
        AppSetting.MineGameName = AppName;
        Object.KeepAcrossScenes();
        UserDataPrefs.OnInit();
        Initialize<VersionMondule>(InitializeAssetModule);
    }

    void Initialize<T>(Action? then = null) where T : GameFrameModule => Initialize(GameFrameEntry.GetModule<T>(), then);
    void Initialize(GameFrameModule module, Action? then = null, params object?[] args) =>
        GameFrameEntry.Initialize(module, then == null ? null : () => RunStep(then), args);

    void InitializeAssetModule()
    {
        LogStep("VersionMondule初始化完成");
        Initialize(IContentLoader.Current.GetModules()[0], InitializeUIModule, ContentArgs);
    }

    void InitializeUIModule()
    {
        LogStep("资源模块初始化完成");
        foreach (var module in IContentLoader.Current.GetModules()[1..]) Initialize(module);
        Initialize<UIModule>(InitializeOtherModules);
    }

    void InitializeOtherModules()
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
        AccountLogin.SelectConfiguredUser();
        GamePath.Instance.FindMineGamePath();
        SafeCall.Run(SaveBackups.RestoreOrBackUpSaves);
        updatesResources = true;
        GameFrameEntry.GetModule<LangModule>().SetLocalLangLibrary(langLibrary, appDefaultLangType);
        game!.InitPatchManager();
    }

    internal void LoadConfig() => RunStep(() =>
    {
        LogStep("LoadingUIOpen");
        SDKToolManager.Instance?.EngineGameStart_Override();
        IContentLoader.Current.LoadConfig(game!, resources => RunStep(() =>
        {
            LogStep("ConfigLoadOver");
            game!.InitConfig(resources ?? throw new GameFrameworkException($"The tables of '{AppName}' are missing."));
        }));
    });

    internal void BeginGame() => RunStepNextFrame(PrepareGameAndLogIn);

    void PrepareGameAndLogIn()
    {
        // Windows that are open already, such as the loading window, were created before the game's texts were loaded.
        GameFrameEntry.GetModule<UIModule>().RefreshLang();
        LogStep("开始初始化进游戏前的逻辑");
        if (AppSetting.IsGameColletion) ResetGravityAndFixedStep();
        game!.SetLayerCollisionMatrix();
        game.MnieGameProjectSetting();
        game.RegisterProcedure();
        game.RegisterLogicCtr();
        AudioManager.Instance.InitAudioManager();
        MineGameLogicModule.InitData(!m_Fastmode);
        AccountLogin.StartLoginIfConfigured(() => RunStepNextFrame(PrepareControllers));
    }

    void PrepareControllers()
    {
        GameFrameEntry.GetModule<MineGameLogicModule>().InitCtrl(!m_Fastmode);
        RunStepNextFrame(StartPlay);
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

    /// <summary>Resets gravity and the fixed time step, which the previous game may have changed.</summary>
    static void ResetGravityAndFixedStep()
    {
        Physics.Gravity = new Vector3(0, -9.81f, 0);
        Clock.FixedStep = 0.02f;
    }
}
