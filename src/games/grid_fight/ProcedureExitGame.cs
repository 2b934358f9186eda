namespace Proj_serka;

public sealed class ProcedureExitGame : ProcedureBase
{
    public override void OnEnter(IFsm<IProcedureManager> fsm)
    {
        base.OnEnter(fsm);
        TransitionAnima.I.Hide();
        UserDataPrefs.OnSave();
        MsgDispatcher.SendMessage(GameFramework.GlobalEventType.ExitGame);
    }
}
