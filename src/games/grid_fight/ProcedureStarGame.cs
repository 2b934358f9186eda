/*
 * Runs from ProcedurePreLoad until the ReadyExitGame message arrives. OnEnter adds a listener and
 * a play-time timer, OnLeave removes both, and the listener hands over to ProcedureExitGame.
 */
namespace Proj_serka;

/// <summary>The procedure that is active while the player is in the grid-fight game.</summary>
public sealed class ProcedureStarGame : ProcedureBase
{
    const int ReportSeconds = 30;

    /// <summary>
    /// Kept from OnInit because ChangeState needs the state machine, which the message handler
    /// doesn't receive.
    /// </summary>
    IFsm<IProcedureManager> procedures = null!;
    int playTimer;

    public override void OnInit(IFsm<IProcedureManager> fsm)
    {
        base.OnInit(fsm);
        procedures = fsm;
    }

    public override void OnEnter(IFsm<IProcedureManager> fsm)
    {
        base.OnEnter(fsm);
        MsgDispatcher.AddEventListener(GameFramework.GlobalEventType.ReadyExitGame, OnReadyExitGame);
        playTimer = GameModule.Time.AddLoopTimer(ReportSeconds, true, static seconds => ReportManager.Instance?.ReportGamePlayTime(seconds), true, false);
        ReportManager.Instance?.StartGameModel(MineGameModel.LevelModel);
        GameStartEntry.EnterGame = true;
        ServerTimeModule.InitTimeModule();
    }

    public override void OnLeave(IFsm<IProcedureManager> fsm, bool isShutdown)
    {
        base.OnLeave(fsm, isShutdown);
        // Uses the ID from OnEnter; without this, play time would still be reported after the
        // player has left.
        GameModule.Time.RemoveLoopTimer(playTimer);
        MsgDispatcher.RemoveEventListener(GameFramework.GlobalEventType.ReadyExitGame, OnReadyExitGame);
    }

    void OnReadyExitGame(object?[]? args)
    {
        // Sent first, before ProcedureExitGame saves the settings and sends ExitGame.
        MsgDispatcher.SendMessage(GameFramework.GlobalEventType.MineGameExitLogic);
        ChangeState<ProcedureExitGame>(procedures);
    }
}
