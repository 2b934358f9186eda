namespace KVNSDK;

/// <summary>A delay after a click during which further clicks are ignored. Measured in real time, so a paused game doesn't extend it.</summary>
sealed class Cooldown(double seconds)
{
    double end = -1;

    public bool IsActive => Clock.UnscaledTime <= end;
    public float RemainingSeconds => (float)(end - Clock.UnscaledTime);

    public void Start() => end = Clock.UnscaledTime + seconds;
    public void Clear() => end = -1;
}
