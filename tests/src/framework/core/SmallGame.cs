namespace Tests.Framework.Core;

/// <summary>A game without a picture: it starts, counts its frames and leaves when it is told to.</summary>
public sealed class SmallGame : IGameStart
{
    public static SmallGame? Running { get; private set; }
    public int Frames { get; private set; }

    public override void InitPatchManager() => LoadingUIShow();

    public override void InitConfig(ResourcesInfo resources)
    {
        ConfigRead.configRes = resources;
        InitConfigOver();
    }

    public override void RegisterLogicCtr() => GameFrameEntry.GetModule<MineGameLogicModule>().RegisterLogicCtr(SmallControl.I, false);

    public override void StartGame()
    {
        Running = this;
        GameStartEntry.EnterGame = true;
        MsgDispatcher.AddEventListener(GlobalEventType.ReadyExitGame, _ => MsgDispatcher.SendMessage(GlobalEventType.ExitGame));
        UpdateManager.AddHandle(() => Frames++);
        TransitionAnima.I.Show();
    }

    protected override void OnDestroyed() => Running = null;
}

sealed class SmallControl : ControlBase<SmallControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public string Calls { get; set; } = "";
    public void OnInit() => Calls += "init ";
    public void Updata(float elapse, float realElapse) => Calls += Calls.EndsWith("updata ") ? "" : "updata ";
    public void OnDispose() => Calls += "dispose ";
}
