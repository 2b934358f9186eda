using Proj_serka.Home;

namespace Proj_serka.GameState;

/// <summary>State in which the fight is running.</summary>
public sealed class GameStateStart : GameStateBase
{
    /// <summary>Whether the game was paused by something above it, such as the exit dialog, while the program kept the focus.</summary>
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
        // Also close a pause window that is still opening: it would stop the time behind the result window.
        if (!isShutdown) GameModule.UI.Close<PauseUI>();
    }

    void OnGamePause(object?[]? args)
    {
        if (!args.TryReadIfPresent(out bool isPaused)) return;
        if (isPaused)
        {
            isCovered = App.HasFocus;
            GameModule.UI.Show<PauseUI>();
        }
        // Close the pause window, because the player has just chosen to continue in the dialog above the game.
        else if (isCovered) GameModule.UI.CloseForName(nameof(PauseUI));
    }
}
