/*
 * Switches the level's state machine when the message Relax_ChangeGameState arrives. A state
 * subscribes on entering and unsubscribes on leaving, so that one request isn't handled by several
 * states. The handler records the requested value in the machine's owner and then changes to the
 * class that belongs to it.
 */
namespace Proj_serka.GameState;

/// <summary>Only the current state listens for the next one.</summary>
public abstract class GameStateBase : FsmState<IGameStateOwner>
{
    IFsm<IGameStateOwner> machine = null!;

    public override void OnInit(IFsm<IGameStateOwner> fsm)
    {
        base.OnInit(fsm);
        // Kept for the message handler, which isn't given the machine.
        machine = fsm;
    }

    public override void OnEnter(IFsm<IGameStateOwner> fsm)
    {
        base.OnEnter(fsm);
        CLog.LogByColor(1, 0.92156863f, 0.015686275f, 1, "进入游戏状态", fsm.CurrentState!.GetType().Name);
        MsgDispatcher.AddEventListener(GlobalEventType.Relax_ChangeGameState, OnChangeGameState);
    }

    public override void OnLeave(IFsm<IGameStateOwner> fsm, bool isShutdown)
    {
        base.OnLeave(fsm, isShutdown);
        MsgDispatcher.RemoveEventListener(GlobalEventType.Relax_ChangeGameState, OnChangeGameState);
    }

    void OnChangeGameState(object?[]? args)
    {
        // A request for the present state is ignored, so a repeated message doesn't enter the
        // state again.
        if (!args.TryRead(out GameState target) || target == machine.Owner.gameState) return;
        // Set before the change, so that code called from the new state's OnEnter already reads
        // the new value.
        machine.Owner.gameState = target;
        switch (target)
        {
            case GameState.Init: ChangeState<GameStateInit>(machine); break;
            case GameState.Ready: ChangeState<GameStateReady>(machine); break;
            case GameState.Start: ChangeState<GameStateStart>(machine); break;
            case GameState.Victory: ChangeState<GameStateVictory>(machine); break;
            case GameState.Fail: ChangeState<GameStateFail>(machine); break;
        }
    }
}
