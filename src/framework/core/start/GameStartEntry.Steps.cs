/*
 * Runs the start as a chain of callbacks: OnCreated initialises the first module, and each step
 * passes the next one as the callback for its own module. The chain ends in StartFramework, which
 * hands control to the game through InitPatchManager. LoadConfig and BeginGame then carry on from
 * outside that chain, first with the tables and then with the game itself. The later steps rely on
 * the game that OnCreated has found and checked for null.
 */
using System.Numerics;

namespace GameFramework;

// The start, step by step: each begins when the module of the last one is ready.
public sealed partial class GameStartEntry
{
    const string ConfigPackage = "data/config";
    const int PlayMode = 3, Team = 1;

    protected override void OnCreated()
    {
        AppSetting.AutoSaveData = m_AutoSaveData;
        game ??= Get<IGameStart>();
        if (game == null)
        {
            CLog.Error("游戏启动失败，缺少游戏启动入口脚本");
            return;
        }
        game.Entry = this;
        IsConfigDone = false;
        GameFrameEntry.UseCulture();
        if (AppSetting.IsGameColletion)
            (AppName, langLibrary, appDefaultLangType) = (GlobalData.MineAppName, GlobalData.localELangLibrary, GlobalData.appDefaultLangType);
        // Must follow the replacement above, so that in a collection this is the chosen game's
        // name and not the one set in the scene.
        AppSetting.MineGameName = AppName;
        Object.KeepAcrossScenes();
        UserDataPrefs.OnInit();
        Initialize<VersionMondule>(InitializeAssets);
    }

    /// <summary>
    /// A module initialised without a callback isn't waited for: the next line runs at once.
    /// </summary>
    static void Initialize<T>(Action? then = null, params object?[] args) where T : GameFrameModule =>
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<T>(), then, args);

    void InitializeAssets()
    {
        Tell("VersionMondule初始化完成");
        if (AppSetting.UseNewRes) Initialize<PackageResourcesModule>(InitializeWindows, PlayMode, Team);
        else Initialize<AssetbundleModule>(InitializeWindows);
    }

    void InitializeWindows()
    {
        Tell("资源模块初始化完成");
        if (!AppSetting.UseNewRes) Initialize<ResourcesModule>();
        Initialize<UIModule>(InitializeOthers);
    }

    void InitializeOthers()
    {
        Tell("UI模块初始化完成，开始初始化其他次级模块");
        Initialize<LangModule>();
        Initialize<FsmManager>();
        Initialize<MineGameLogicModule>();
        Initialize<TimeModule>();
        Initialize<EffectModule>();
        Initialize<ObjectPoolManager>();
        // Only this module has a callback, so StartFramework depends on it alone and not on the
        // six modules above.
        Initialize<ProcedureManager>(StartFramework);
    }

    void StartFramework()
    {
        GameFrameEntry.Start();
        Tell("核心模块初始化完成");
        GamePath.Instance.FindMineGamePath();
        updatesResources = true;
        GameFrameEntry.GetModule<LangModule>().SetLocalLangLibrary(langLibrary, appDefaultLangType);
        game!.InitPatchManager();
    }

    internal void LoadConfig()
    {
        Tell("LoadingUIOpen");
        SDKToolManager.Instance?.EngineGameStart_Override();
        if (AppSetting.UseNewRes) game!.InitConfig_newRes();
        else ResLoadHelper.LoadAsset(ConfigPackage, resources =>
        {
            Tell("ConfigLoadOver");
            if (resources != null) game!.InitConfig(resources);
        });
    }

    internal void BeginGame()
    {
        IsConfigDone = true;
        Tell("开始初始化进游戏前的逻辑");
        // Comes before the game's own settings below, which would otherwise be overwritten by the
        // defaults.
        if (AppSetting.IsGameColletion) ResetWorld();
        game!.SetLayerCollisionMatrix();
        game.MnieGameProjectSetting();
        game.RegisterProcedure();
        game.RegisterLogicCtr();
        AudioManager.Instance.InitAudioManager();
        // The flag is inverted: m_Fastmode = true passes false.
        GameFrameEntry.GetModule<MineGameLogicModule>().InitCtrl(!m_Fastmode);
        (updatesFramework, updatesResources) = (true, false);
        Tell("开始游戏");
        AppInfoManager.Instance?.SetGameId(GameId);
        GameFrameEntry.CommonSettings();
        ReportManager.Instance?.StartMineGame();
        // Registered before StartGame, so that an ExitGame message sent from there already reaches
        // Exit.
        MsgDispatcher.AddEventListener(GlobalEventType.ExitGame, Exit);
        game.StartGame();
    }

    /// <summary>The game before may have left its own settings.</summary>
    static void ResetWorld()
    {
        Physics.Gravity = new Vector3(0, -9.81f, 0);
        Clock.FixedStep = 0.02f;
    }
}
