namespace Proj_serka;

/// <summary>The last state of the game, after the player has left it. Darkens the screen, saves the settings and returns control to the framework.</summary>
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
