namespace GameFramework;

/// <summary>
/// Adds up frame times and calls its handler whenever a step's duration is over. The time by which a step was exceeded isn't counted
/// towards the next step.
/// </summary>
sealed class LoopTimer(int id, float step, bool usesGamePause, bool usesTimeScale, Action<float>? handler)
{
    const float LongestFrame = 1;

    public int Id => id;
    public bool IsPaused { get; set; }
    public float StepTime { get; private set; }
    public float TotalTime { get; private set; }

    public void AddTimes(float elapse, float realElapse)
    {
        if (IsPaused || !usesTimeScale && realElapse > LongestFrame) return;
        var delta = usesTimeScale ? elapse : realElapse;
        StepTime += delta;
        TotalTime += delta;
    }

    public void Check()
    {
        if (StepTime < step) return;
        StepTime = 0;
        handler?.Invoke(step);
    }

    /// <summary>Ends the current step early when the game is paused, and reports its elapsed seconds to the handler.</summary>
    public void GamePause()
    {
        if (!usesGamePause) return;
        var rest = StepTime;
        StepTime = 0;
        handler?.Invoke(rest);
    }

    public void Reset(bool totalToo)
    {
        StepTime = 0;
        if (totalToo) TotalTime = 0;
    }
}
