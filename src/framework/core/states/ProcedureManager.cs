namespace GameFramework;

/// <summary>Manages the procedures of the running game: a state machine whose states are phases such as loading or playing.</summary>
public sealed class ProcedureManager : GameFrameModule, IProcedureManager
{
    IFsmManager? fsmManager;
    IFsm<IProcedureManager>? procedures;

    public override int Priority => ModulePriority.ProcedurePriority;
    public override void Init(object?[] args) => FinishInit();
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }

    public override void Shutdown()
    {
        // When all modules shut down, FsmManager is first and has destroyed this machine already. Destroy it here in case only this module shuts down.
        if (procedures != null) fsmManager?.DestroyFsm(procedures);
        (procedures, fsmManager) = (null, null);
        IsInitialized = false;
    }

    public void Register(params ProcedureBase[] all)
    {
        fsmManager = GameFrameEntry.GetModule<FsmManager>() ?? throw new GameFrameworkException("FSM manager is invalid.");
        procedures = fsmManager.CreateFsm<IProcedureManager>(this, all);
    }

    IFsm<IProcedureManager> Procedures => procedures ?? throw new GameFrameworkException("You must initialize procedure first.");

    public ProcedureBase? CurrentProcedure => (ProcedureBase?)Procedures.CurrentState;
    public float CurrentProcedureTime => Procedures.CurrentStateTime;
    public void StartProcedure<T>() where T : ProcedureBase => Procedures.Start<T>();
    public void StartProcedure(Type procedure) => Procedures.Start(procedure);
    public bool HasProcedure<T>() where T : ProcedureBase => Procedures.HasState<T>();
    public bool HasProcedure(Type procedure) => Procedures.HasState(procedure);
    public T? GetProcedure<T>() where T : ProcedureBase => Procedures.GetState<T>();
    public ProcedureBase? GetProcedure(Type procedure) => (ProcedureBase?)Procedures.GetState(procedure);
}
