namespace Proj_rivo.Home;

/// <summary>Shows how far the start has come, and leads to the home page.</summary>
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
        MsgDispatcher.AddEventListener(Constant.Event.LogicLoading, OnLogicLoading);
        MsgDispatcher.AddEventListener(Constant.Event.LoadGameScreen, OnSceneLoaded);
    }

    void OnLogicLoading(object?[]? args)
    {
        if (!args.TryRead(out bool finished, out float share)) return;
        logicLoaded = finished;
        loadingProcess.Value = Math.Clamp(share, 0, 1);
        loadingNum.Text = $"{loadingProcess.Value:p0}";
        GoOn();
    }

    void OnSceneLoaded(object?[]? args)
    {
        GameControl.I.InitScene();
        sceneLoaded = true;
        GoOn();
    }

    void GoOn()
    {
        if (!sceneLoaded) return;
        GameControl.I.AfterLoad();
        LevelControl.I.InitSoldierMaterial();
        if (!logicLoaded) return;
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.StartUI, false);
        CloseSelf();
    }

    public override void Dispose()
    {
        MsgDispatcher.RemoveEventListener(Constant.Event.LogicLoading, OnLogicLoading);
        MsgDispatcher.RemoveEventListener(Constant.Event.LoadGameScreen, OnSceneLoaded);
        base.Dispose();
    }
}
