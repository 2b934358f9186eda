namespace GameFramework;

/// <summary>Adds up frames and tells each full step; the excess over a step is dropped.</summary>
sealed class LoopTimer(int id, float step, bool usesGamePause, bool usesTimeScale)
{
    const float LongestFrame = 1;

    public int Id => id;
    public bool IsPaused { get; set; }
    public float StepTime { get; private set; }
    public float TotalTime { get; private set; }
    /// <summary>One of both is set, if any.</summary>
    public Action<int>? IntHandler { get; init; }
    public Action<float>? FloatHandler { get; init; }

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
        Tell(step);
    }

    /// <summary>Tells what a pause cuts off.</summary>
    public void GamePause()
    {
        if (!usesGamePause) return;
        var rest = StepTime;
        StepTime = 0;
        Tell(rest);
    }

    public void Reset(bool totalToo)
    {
        StepTime = 0;
        if (totalToo) TotalTime = 0;
    }

    void Tell(float seconds)
    {
        IntHandler?.Invoke((int)seconds);
        FloatHandler?.Invoke(seconds);
    }
}
