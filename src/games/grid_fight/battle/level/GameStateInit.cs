/*
 * Starts loading the level on entering, at first and after a restart.
 */
namespace Proj_serka.GameState;

public sealed class GameStateInit : GameStateBase
{
    public override void OnEnter(IFsm<IGameStateOwner> fsm)
    {
        base.OnEnter(fsm);
        LevelControl.I.StartLevel();
    }
}
