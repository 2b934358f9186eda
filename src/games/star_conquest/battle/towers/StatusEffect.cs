namespace Proj_rivo;

/// <summary>An effect on towers: fire, rain, dizziness or ice. The boss or tool that causes it also ends it, for all towers at once.</summary>
public sealed class StatusEffect(BaseState state, int lossPerSecond = 0)
{
    /// <summary>The status of towers without an effect.</summary>
    public static readonly StatusEffect None = new(BaseState.Normal);

    public BaseState State => state;
    /// <summary>The troops that a tower loses every second.</summary>
    public int LossPerSecond => lossPerSecond;

    /// <summary>Ends the effect on all towers. Returns false if no tower had it.</summary>
    public bool End()
    {
        var hasEnded = false;
        foreach (var star in LevelControl.I.Stars)
        {
            if (star.baseState != state) continue;
            star.Status = None;
            hasEnded = true;
        }
        return hasEnded;
    }
}
