namespace GameFramework;

/// <summary>
/// Initialises and updates the logic controls of the running game, in the order of their registration. A game registers all its
/// controls first. They are initialised together, after the data managers have read the saves.
/// </summary>
public sealed class MineGameLogicModule : GameFrameModule
{
    readonly List<IControl> controls = [];

    public override int Priority => ModulePriority.GameModuleLogicModule;

    public override void Init(object?[] args)
    {
        controls.Clear();
        FinishInit();
    }

    public override void Start() { }

    public void RegisterLogicCtr(IControl control, bool init = false)
    {
        if (controls.Contains(control))
        {
            Log.Warning($"逻辑控制类[{control.GetType().Name}]已经被注册");
            return;
        }
        controls.Add(control);
        if (init) control.OnInit();
    }

    /// <summary>Creates the game's data managers, which read the saves. Creates none if <paramref name="init"/> is false, for a faster start.</summary>
    public static void InitData(bool init)
    {
        DataManagerPool.Instance.IsCreateManagers = init;
        DataManagerPool.Instance.OnInit();
        SafeCall.Run(GameDataVersionMgr.Instance.LoadLastUserVersions);
    }

    /// <summary>Initialises all controls. Does nothing if <paramref name="init"/> is false, for a faster start.</summary>
    public void InitCtrl(bool init)
    {
        if (!init)
        {
            CLog.Log("框架急速模式启动");
            return;
        }
        for (var i = 0; i < controls.Count; i++) controls[i].OnInit();
    }

    public override void Update(float elapse, float realElapse)
    {
        for (var i = 0; i < controls.Count; i++) controls[i].Updata(elapse, realElapse);
    }

    public override void Shutdown()
    {
        SafeCall.Run(DataManagerPool.Instance.OnRelease);
        for (var i = 0; i < controls.Count; i++) SafeCall.Run(controls[i].OnDispose);
        controls.Clear();
    }
}
