namespace GameFramework;

/// <summary>
/// Adds up the engine's frame times and calls back when the interval is over. A looping timer starts again, and counts the time by which
/// the interval was exceeded towards the next one.
/// </summary>
sealed class EngineTimer(int id, float interval, bool usesTimeScale, bool isLoop, Action? onTime, Action<float>? onProgress = null)
{
    const float LongestFrame = 1;

    float elapsed;

    public int Id => id;
    public bool IsComplete { get; private set; }

    public void AddTimer()
    {
        if (IsComplete || !usesTimeScale && Clock.UnscaledDelta > LongestFrame) return;
        elapsed += usesTimeScale ? Clock.Delta : Clock.UnscaledDelta;
        onProgress?.Invoke(elapsed);
        if (elapsed < interval) return;
        if (isLoop) elapsed -= interval;
        else IsComplete = true;
        onTime?.Invoke();
    }
}
