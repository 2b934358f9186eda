/*
 * Brings together two loading events that may arrive in either order. Each handler sets its own
 * flag and then calls ContinueIfLoaded, which does nothing until both are set. Only then does it
 * switch the play state to StartUI and close the window.
 */
namespace Proj_rivo.Home;

/// <summary>The loading screen. Shows the loading progress, and then opens the home page.</summary>
public sealed class Proj_peloLoadingUI : BaseUI
{
    bool logicLoaded, sceneLoaded;
    Slider loadingProcess = null!;
    Label loadingtip = null!, loadingNum = null!;

    protected override void InitializeComponent()
    {
        loadingProcess = Get<Slider>(nameof(loadingProcess));
        loadingtip = Get<Label>(nameof(loadingtip));
        loadingNum = Get<Label>(nameof(loadingNum));
    }

    protected override void Awake()
    {
        loadingtip.Text = GameModule.Lang.LangType switch { ELangType.ZH_CN => "加载中", ELangType.Po => "Carregando", _ => "Loading" };
        loadingProcess.Value = 0;
        App.TargetFrameRate = 60;
        Listen(Constant.Event.LogicLoading, OnLoadingProgress);
        Listen(Constant.Event.LoadGameScreen, OnSceneLoaded);
    }

    void OnLoadingProgress(object?[]? args)
    {
        if (!args.TryRead(out bool finished, out float share)) return;
        logicLoaded = finished;
        // A share of 1.2 becomes 1, so the label shows at most 100 percent.
        loadingProcess.Value = Math.Clamp(share, 0, 1);
        loadingNum.Text = $"{loadingProcess.Value:p0}";
        ContinueIfLoaded();
    }

    void OnSceneLoaded(object?[]? args)
    {
        // Prepare the scene before setting the flag, since ContinueIfLoaded may leave for StartUI
        // at once.
        GameControl.I.InitScene();
        GameControl.I.AfterLoad();
        LevelControl.I.InitSoldierMaterial();
        sceneLoaded = true;
        ContinueIfLoaded();
    }

    void ContinueIfLoaded()
    {
        if (!sceneLoaded || !logicLoaded) return;
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.StartUI, false);
        CloseSelf();
    }
}
