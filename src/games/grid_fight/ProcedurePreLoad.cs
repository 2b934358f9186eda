namespace Proj_serka;

/// <summary>The state between the start-up and the game. It continues with <see cref="ProcedureStarGame"/> at once.</summary>
public sealed class ProcedurePreLoad : ProcedureBase
{
    public override void OnEnter(IFsm<IProcedureManager> fsm)
    {
        base.OnEnter(fsm);
        Log.Info("预加载完成");
        ChangeState<ProcedureStarGame>(fsm);
    }
}
