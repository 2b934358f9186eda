/*
 * Reports the completed level and shows the result; PayRewardAndAdvanceLevel handles the reward
 * separately.
 */
using Proj_serka.Battle;

namespace Proj_serka.GameState;

public sealed class GameStateVictory : GameStateBase
{
    public override void OnEnter(IFsm<IGameStateOwner> fsm)
    {
        base.OnEnter(fsm);
        ReportControl.Instance.Report_game_complete();
        GameModule.UI.Show<VictoryUI>();
    }
}
