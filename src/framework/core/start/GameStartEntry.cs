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

    /// <summary>
    /// The arguments of <see cref="PackageResourcesModule"/>: packages are loaded from the program's folder and from a content host, there
    /// from the folder of Team3.
    /// </summary>
    internal static readonly object?[] ContentArgs = [EPlayMode.Host, TeamType.Team3];

    /// <summary>Completed when the game calls <see cref="IGameStart.LoadingUIShow"/> and <see cref="IGameStart.InitConfigOver"/>.</summary>
    internal readonly TaskCompletionSource LoadingShown = new(), TablesRead = new();

    /// <summary>Starts the game. If that fails, returns to the first screen, because the player would otherwise see a black screen forever.</summary>
    protected override async void OnCreated()
    {
        running = this;
        game ??= Get<IGameStart>();
        try
        {
            if (game != null) await StartGame(game);
            else CLog.Error("游戏启动失败，缺少游戏启动入口脚本");
            hasFailed = game == null;
        }
        catch (OperationCanceledException) when (isExited) { }
        catch (Exception failure)
        {
            Log.Error(failure);
            hasFailed = true;
        }
        if (hasFailed && AppSetting.IsGameColletion) Scheduler.RunInNextFrame(GameFrameworkLoad.ReturnToFirstScreenWithError);
    }

    async Task StartGame(IGameStart game)
    {
        AppSetting.AutoSaveData = m_AutoSaveData;
        game.Entry = this;
        GameFrameEntry.SetEnglishCulture();
        if (AppSetting.IsGameColletion)
            (AppName, langLibrary, appDefaultLangType) = (GlobalData.MineAppName, GlobalData.localELangLibrary, GlobalData.appDefaultLangType);
        AppSetting.MineGameName = AppName;
        Object.KeepAcrossScenes();
        UserDataPrefs.OnInit();

        await Initialize(GameFrameEntry.GetModule<VersionMondule>());
        LogStep("VersionMondule初始化完成");
        var content = IContentLoader.Current.GetModules();
        await Initialize(content[0], ContentArgs);
        LogStep("资源模块初始化完成");
        foreach (var module in content[1..]) GameFrameEntry.Initialize(module);
        await Initialize(GameFrameEntry.GetModule<UIModule>());
        LogStep("UI模块初始化完成，开始初始化其他次级模块");
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<LangModule>());
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<FsmManager>());
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<MineGameLogicModule>());
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<TimeModule>());
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<EffectModule>());
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<ObjectPoolManager>());
        await Initialize(GameFrameEntry.GetModule<ProcedureManager>());
        GameFrameEntry.Start();
        LogStep("核心模块初始化完成");

        AccountLogin.SelectConfiguredUser();
        GamePath.Instance.FindMineGamePath();
        UnsavedFiles.TryWriteAll();
        SafeCall.Run(SaveBackups.RestoreOrBackUpSaves);
        updatesResources = true;
        GameFrameEntry.GetModule<LangModule>().SetLocalLangLibrary(langLibrary, appDefaultLangType);
        game.InitPatchManager();
        await WaitUnlessLeft(LoadingShown.Task);
        LogStep("LoadingUIOpen");
        SDKToolManager.Instance?.EngineGameStart_Override();
        await WaitUnlessLeft(IContentLoader.Current.LoadConfig(game, resources =>
        {
            ThrowIfLeft();
            LogStep("ConfigLoadOver");
            game.InitConfig(resources ?? throw new GameFrameworkException($"The tables of '{AppName}' are missing."));
        }));
        await WaitUnlessLeft(TablesRead.Task);

        // The slow steps are in frames of their own, so that the loading screen can be drawn between them.
        await NextFrame();
        // Windows that are open already, such as the loading window, were created before the game's texts were loaded.
        GameFrameEntry.GetModule<UIModule>().RefreshLang();
        LogStep("开始初始化进游戏前的逻辑");
        if (AppSetting.IsGameColletion) ResetGravityAndFixedStep();
        Input.IsMultiTouchEnabled = false;
        game.SetLayerCollisionMatrix();
        game.MnieGameProjectSetting();
        game.RegisterProcedure();
        game.RegisterLogicCtr();
        AudioManager.Instance.InitAudioManager();
        MineGameLogicModule.InitData(!m_Fastmode);
        var login = new TaskCompletionSource();
        AccountLogin.StartLoginIfConfigured(login.SetResult);
        await WaitUnlessLeft(login.Task);
        await NextFrame();
        GameFrameEntry.GetModule<MineGameLogicModule>().InitCtrl(!m_Fastmode);
        await NextFrame();
        (HasBegun, updatesResources) = (true, false);
        LogStep("开始游戏");
        AppInfoManager.Instance?.SetGameId(GameId);
        GameFrameEntry.CommonSettings();
        ReportManager.Instance?.StartMineGame();
        MsgDispatcher.AddEventListener(GlobalEventType.ExitGame, Exit);
        game.StartGame();
    }

    Task Initialize(GameFrameModule module, params object?[] args)
    {
        var ready = new TaskCompletionSource();
        GameFrameEntry.Initialize(module, () => ready.TrySetResult(), args);
        return WaitUnlessLeft(ready.Task);
    }

    async Task NextFrame()
    {
        await Wait.Frame();
        ThrowIfLeft();
    }

    /// <summary>Waits for a step of the start. Cancels the start if the player has left the game by then.</summary>
    async Task WaitUnlessLeft(Task step)
    {
        await step;
        ThrowIfLeft();
    }

    void ThrowIfLeft()
    {
        if (isExited) throw new OperationCanceledException();
    }

    /// <summary>Resets gravity and the fixed time step, which the previous game may have changed.</summary>
    static void ResetGravityAndFixedStep()
    {
        Physics.Gravity = Physics.DefaultGravity;
        Clock.FixedStep = 0.02f;
    }

    void LogStep(string step)
    {
        if (isShowInitGameLog) CLog.Log(step);
    }

    // While the game runs, and its end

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

    void Save()
    {
        SafeFile.TryRunTransaction(() =>
        {
            SafeCall.Run(UserDataPrefs.OnSave);
            SafeCall.Run(DataManagerPool.Instance.SaveData);
            if (HasBegun) SafeCall.Run(game!.SaveGame);
        });
        // Not in the same transaction: if the disk has little space, some of the files may fit.
        UnsavedFiles.TryWriteAll();
    }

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
        AdsManager.Instance?.CancelVideoRequest();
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
}
