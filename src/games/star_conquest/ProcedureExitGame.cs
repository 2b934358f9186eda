namespace Proj_rivo;

/// <summary>The last state of the game, after the player has left it. Saves the settings and returns control to the framework.</summary>
public sealed class ProcedureExitGame : ProcedureBase
{
    public override void OnEnter(IFsm<IProcedureManager> fsm)
    {
        base.OnEnter(fsm);
        UserDataPrefs.OnSave();
        MsgDispatcher.SendMessage(GameFramework.GlobalEventType.ExitGame);
    }
}
