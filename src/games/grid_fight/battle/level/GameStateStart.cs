using Proj_serka.Home;

namespace Proj_serka.GameState;

/// <summary>The fighters fight.</summary>
public sealed class GameStateStart : GameStateBase
{
    public override void OnEnter(IFsm<IGameStateOwner> fsm)
    {
        base.OnEnter(fsm);
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, OnGamePause);
    }

    public override void OnLeave(IFsm<IGameStateOwner> fsm, bool isShutdown)
    {
        base.OnLeave(fsm, isShutdown);
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, OnGamePause);
    }

    static void OnGamePause(object?[]? args)
    {
        if (args is [true, ..]) GameFrameEntry.GetModule<UIModule>().Show<PauseUI>();
    }
}
