using System.Collections;
using Proj_serka.Shop;

namespace Proj_serka.Fight;

/// <summary>Presents fighters that the player owns for the first time, one after the other and never during a fight.</summary>
public sealed class NewFighterPresenter
{
    readonly Queue<int> waiting = [];

    public void Add(int characterId)
    {
        waiting.Enqueue(characterId);
        FightControl.I.Merge.RunAfterLanding(PresentNextIfPossible);
    }

    public void PresentNextIfPossible()
    {
        if (FightControl.I.Drag.IsActive)
        {
            Routine.Start(PresentAfterDrag(), LevelControl.I.PlayerArea);
            return;
        }
        if (FightControl.IsArranging && GameModule.UI.GetUI<NewCharacterUI>() == null && waiting.TryDequeue(out var id)) GameModule.UI.Show<NewCharacterUI>(id);
    }

    /// <summary>Waits for the end of the drag, which the window would cancel.</summary>
    IEnumerator PresentAfterDrag()
    {
        while (FightControl.I.Drag.IsActive) yield return null;
        // The drag may have ended with another merge.
        FightControl.I.Merge.RunAfterLanding(PresentNextIfPossible);
    }
}
