namespace Tests.Framework.Core;

/// <summary>A game that displays nothing. It starts, counts its frames and ends when the framework requests it.</summary>
public sealed class SmallGame : IGameStart
{
    public static SmallGame? Running { get; private set; }
    /// <summary>The name of the method that throws, in this class or in <see cref="SmallControl"/>. Null if none does.</summary>
    public static string? FailingMethod { get; set; }
    /// <summary>Set by a test: the game runs this code at the beginning of its start, before its tables are loaded.</summary>
    public static Action? BeforeTables { get; set; }
    public static int Saves { get; private set; }
    public int Frames { get; private set; }

    static SmallGame() => App.Exited += () => (FailingMethod, BeforeTables, Saves) = (null, null, 0);

    public static void ThrowIfFailing(string hook)
    {
        if (hook == FailingMethod) throw new InvalidOperationException(hook + " failed");
    }

    public override void InitPatchManager()
    {
        ThrowIfFailing(nameof(InitPatchManager));
        BeforeTables?.Invoke();
        LoadingUIShow();
    }

    public override void InitConfig(ResourcesInfo resources)
    {
        ThrowIfFailing(nameof(InitConfig));
        ConfigRead.configRes = resources;
        InitConfigOver();
    }

    public override void InitConfig_newRes() => InitConfigOver();

    public override void RegisterProcedure() => ThrowIfFailing(nameof(RegisterProcedure));

    public override void RegisterLogicCtr()
    {
        ThrowIfFailing(nameof(RegisterLogicCtr));
        GameFrameEntry.GetModule<MineGameLogicModule>().RegisterLogicCtr(SmallControl.I, false);
    }

    public override void StartGame()
    {
        ThrowIfFailing(nameof(StartGame));
        Running = this;
        GameStartEntry.EnterGame = true;
        MsgDispatcher.AddEventListener(GlobalEventType.ReadyExitGame, Leave);
        UpdateManager.AddHandle(() => Frames++);
        TransitionAnima.I.Show();
    }

    static void Leave(object?[]? args)
    {
        ThrowIfFailing(nameof(Leave));
        MsgDispatcher.SendMessage(GlobalEventType.ExitGame);
    }

    public override void SaveGame()
    {
        Saves++;
        ThrowIfFailing(nameof(SaveGame));
    }

    protected override void OnDestroyed() => Running = null;
}

sealed class SmallControl : ControlBase<SmallControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public string Calls { get; set; } = "";

    public void OnInit()
    {
        SmallGame.ThrowIfFailing(nameof(OnInit));
        Calls += "init ";
    }

    public void Updata(float elapse, float realElapse) => Calls += Calls.EndsWith("updata ") ? "" : "updata ";

    public void OnDispose()
    {
        Calls += "dispose ";
        SmallGame.ThrowIfFailing(nameof(OnDispose));
    }
}
