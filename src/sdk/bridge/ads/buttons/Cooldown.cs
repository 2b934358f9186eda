namespace KVNSDK;

/// <summary>A time after a click in which nothing else counts, whatever the game's time does.</summary>
sealed class Cooldown(double seconds)
{
    double end = -1;

    public bool IsOn => Clock.UnscaledTime <= end;
    public float Left => (float)(end - Clock.UnscaledTime);

    public void Start() => end = Clock.UnscaledTime + seconds;
    public void Clear() => end = -1;
}
