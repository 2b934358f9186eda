/*
 * Opens the game window and then, in a fixed order, sets up the supply, checks offline time and
 * the guide, and presents a new fighter.
 */
using System.Collections;
using Proj_serka.Battle;
using Proj_serka.Fight;

namespace Proj_serka.GameState;

/// <summary>State in which the player buys and arranges fighters.</summary>
public sealed class GameStateReady : GameStateBase
{
    public override void OnEnter(IFsm<IGameStateOwner> fsm)
    {
        base.OnEnter(fsm);
        UpdateManager.Instance.StartRoutine(ShowGameUIRoutine());
    }

    static IEnumerator ShowGameUIRoutine()
    {
        // Waits for the window, so that the steps below don't start before it.
        yield return GameModule.UI.Show<GameUI>().AwaitIEnumerator();
        SupplyControl.InitSupply();
        LevelManager.Instance.CheckOffline();
        GuideManager.Instance.CheckGuide();
        FightControl.I.NewFighterPresenter.PresentNextIfPossible();
    }
}
