using System.Collections;
using Proj_serka.Battle;
using Proj_serka.Shop;

namespace Proj_serka.Fight;

/// <summary>Presents fighters that the player owns for the first time, one after the other and never during a fight.</summary>
public sealed class NewFighterPresenter
{
    readonly Queue<int> waiting = [];
    Routine? nextAttempt;

    public void Add(int characterId)
    {
        waiting.Enqueue(characterId);
        FightControl.I.Merge.RunAfterLanding(PresentNextIfPossible);
    }

    public void PresentNextIfPossible()
    {
        if (waiting.Count == 0 || !FightControl.IsArranging) return;
        if (!IsPlayerBusy) GameModule.UI.Show<NewCharacterUI>(waiting.Dequeue());
        else if (nextAttempt is not { IsDone: false }) nextAttempt = Routine.Start(TryAgainLater(), LevelControl.I.PlayerArea);
    }

    /// <summary>Whether another window is visible, or the player is dragging a fighter, which a new window would cancel.</summary>
    static bool IsPlayerBusy => FightControl.I.Drag.IsActive || !GameUI.CanPresentWindow;

    IEnumerator TryAgainLater()
    {
        while (IsPlayerBusy) yield return null;
        nextAttempt = null;
        // A drag may have ended with another merge.
        FightControl.I.Merge.RunAfterLanding(PresentNextIfPossible);
    }
}
