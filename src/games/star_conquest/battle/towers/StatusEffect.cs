namespace Proj_rivo;

/// <summary>
/// Something that a boss or a tool does to towers until the boss or tool ends it, for all of them at once: fire, rain, dizziness or ice.
/// </summary>
public sealed class StatusEffect(BaseState state, int lossPerSecond = 0)
{
    /// <summary>The state of a tower that nothing happens to.</summary>
    public static readonly StatusEffect None = new(BaseState.Normal);

    public BaseState State => state;
    /// <summary>The troops that a tower loses every second.</summary>
    public int LossPerSecond => lossPerSecond;

    /// <summary>Ends the effect on all towers. Returns false if no tower had it.</summary>
    public bool End()
    {
        var hasEnded = false;
        foreach (var star in LevelControl.I.StarEntityList)
        {
            if (!star.IsActive || star.baseState != state) continue;
            star.Status = None;
            hasEnded = true;
        }
        return hasEnded;
    }
}
