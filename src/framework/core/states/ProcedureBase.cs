namespace GameFramework;

/// <summary>Base of a game's procedures: the phases between which it changes, such as loading or playing.</summary>
public abstract class ProcedureBase : FsmState<IProcedureManager>
{
    public override void OnEnter(IFsm<IProcedureManager> fsm)
    {
        base.OnEnter(fsm);
        CLog.LogProcedure($"Enter '{GetType().FullName}' procedure.");
    }

    public override void OnLeave(IFsm<IProcedureManager> fsm, bool isShutdown)
    {
        base.OnLeave(fsm, isShutdown);
        CLog.LogProcedure($"Leave '{GetType().FullName}' procedure.");
    }
}
