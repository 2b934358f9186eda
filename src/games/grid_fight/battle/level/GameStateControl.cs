namespace Proj_serka.GameState;

public interface IGameStateOwner
{
    GameState gameState { get; set; }
}

/// <summary>
/// State machine of a level: loading, arranging fighters, fight, result. Only the message <see cref="GlobalEventType.Relax_ChangeGameState"/> changes the
/// state. Must be registered after all other controls, because its first state loads the level.
/// </summary>
public sealed class GameStateControl : ControlBase<GameStateControl>, IControl, IGameStateOwner
{
    /// <summary>Module that contains the state machine. Null if the player has left the game before it was ready.</summary>
    FsmManager? machines;

    public bool ActiveUpdate { get; set; }
    /// <summary>The state that was requested last.</summary>
    public GameState gameState { get; set; }

    public void OnInit()
    {
        machines = GameModule.Fsm;
        machines.CreateFsm<IGameStateOwner>(this, new GameStateInit(), new GameStateReady(), new GameStateStart(), new GameStateVictory(), new GameStateFail())
            .Start<GameStateInit>();
    }

    public void Updata(float elapse, float realElapse) { }

    public void OnDispose()
    {
        if (machines?.HasFsm<IGameStateOwner>() == true) machines.DestroyFsm<IGameStateOwner>();
        instance = null;
    }
}
