namespace Proj_serka.GameState;

public interface IGameStateOwner
{
    GameState gameState { get; set; }
}

/// <summary>
/// The course of a level: load, arrange, fight, result. It moves on only by the message
/// <see cref="GlobalEventType.Relax_ChangeGameState"/>. Must be the last control: its first state loads the level.
/// </summary>
public sealed class GameStateControl : ControlBase<GameStateControl>, IControl, IGameStateOwner
{
    /// <summary>None in a game that is left while it starts.</summary>
    FsmManager? machines;

    public bool ActiveUpdate { get; set; }
    /// <summary>The one that was asked for last.</summary>
    public GameState gameState { get; set; }

    public void OnInit()
    {
        machines = GameFrameEntry.GetModule<FsmManager>();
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
