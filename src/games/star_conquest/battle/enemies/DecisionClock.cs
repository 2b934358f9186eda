namespace Proj_rivo;

/// <summary>Counts down to the decisions of a computer camp or a boss.</summary>
public abstract class DecisionClock
{
    float delayTime, actionTimer;

    public bool IsActive { get; private set; }
    public int CampID { get; private set; }

    /// <param name="delay">Seconds before the first decision.</param>
    protected void Start(int camp, float delay) => (IsActive, CampID, delayTime, actionTimer) = (true, camp, delay, 0);

    protected void AdvanceTime(float elapse)
    {
        if (delayTime > 0)
        {
            delayTime -= elapse;
            return;
        }
        actionTimer -= elapse;
        if (actionTimer >= 0) return;
        actionTimer += PickRandomPause();
        DecideAndAct();
    }

    /// <summary>Returns the seconds until the next decision.</summary>
    protected abstract float PickRandomPause();
    protected abstract void DecideAndAct();

    public void Clear() => IsActive = false;
}
