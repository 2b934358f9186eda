namespace Proj_rivo;

/// <summary>The game has been left; the framework goes on from here.</summary>
public sealed class ProcedureExitGame : ProcedureBase
{
    public override void OnEnter(IFsm<IProcedureManager> fsm)
    {
        base.OnEnter(fsm);
        UserDataPrefs.OnSave();
        MsgDispatcher.SendMessage(GameFramework.GlobalEventType.ExitGame);
    }
}
