using Proj_rivo.Player;

namespace Proj_rivo.Guide;

/// <summary>What the player has to do in a lesson. The window notifies it of what happens in the battle.</summary>
abstract class Lesson(Proj_peloGuideUI guide)
{
    protected Proj_peloGuideUI Guide => guide;
    protected bool IsDone { get; private set; }

    /// <summary>Prepares the field before the player sees it behind the lesson's card.</summary>
    public virtual void Prepare() { }
    /// <summary>Starts the demonstration. Called when the player has closed the lesson's card and the battle is running.</summary>
    public abstract void Begin();

    /// <summary>Called when one of the player's towers begins to send soldiers along a line.</summary>
    public virtual void OnLineAdded() { }
    /// <summary>Called when one of the player's towers stops sending soldiers along a line.</summary>
    public virtual void OnLineCut() { }
    /// <summary>Called when the player captures a tower.</summary>
    public virtual void OnTowerCaptured() { }
    public virtual void OnToolUsed(Tool tool) { }
    public virtual void OnHeroPlaced() { }
    /// <summary>Called after each second of the battle.</summary>
    public virtual void OnSecondPassed() { }

    /// <summary>Ends the lesson. The next card appears after a moment, in which the player sees the result of his action.</summary>
    protected void Finish()
    {
        if (IsDone) return;
        IsDone = true;
        guide.Hand.Hide();
        WayLineControl.I.CanDraw = false;
        guide.EnterNextStageAfterMoment();
    }
}
