using Proj_serka.Home;

namespace Proj_serka.GameState;

/// <summary>The fighters fight.</summary>
public sealed class GameStateStart : GameStateBase
{
    /// <summary>The window still has the focus: something lies above the game, such as the question whether to leave.</summary>
    bool isCovered;

    public override void OnEnter(IFsm<IGameStateOwner> fsm)
    {
        base.OnEnter(fsm);
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, OnGamePause);
    }

    public override void OnLeave(IFsm<IGameStateOwner> fsm, bool isShutdown)
    {
        base.OnLeave(fsm, isShutdown);
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, OnGamePause);
        // One that is only on its way would stop the time below the result.
        if (!isShutdown) GameFrameEntry.GetModule<UIModule>().Close<PauseUI>();
    }

    void OnGamePause(object?[]? args)
    {
        if (!args.TryReadOptional(out bool isPaused)) return;
        var windows = GameFrameEntry.GetModule<UIModule>();
        if (isPaused)
        {
            isCovered = App.HasFocus;
            windows.Show<PauseUI>();
        }
        // Who has just said there that he plays on isn't asked again.
        else if (isCovered) windows.CloseForName(nameof(PauseUI));
    }
}
