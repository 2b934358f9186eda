namespace KVNSDK;

/// <summary>
/// Counts play time and tells it in steps of half a minute, and the rest whenever it pauses or stops: the
/// seconds of the step, and those since the start.
/// </summary>
public sealed class Timer(Action<int, int> triggerTimerStep)
{
    const float Step = 30, LongestFrame = 1;

    float total, step;
    bool isPaused, isStarted;

    public int TotalTime => (int)total;
    public int StepTime => (int)step;

    public void Start()
    {
        Reset();
        (isPaused, isStarted) = (false, true);
    }

    /// <summary>Every frame. A frame in which the program was away doesn't count.</summary>
    public void Update()
    {
        var elapsed = Clock.UnscaledDelta;
        if (!isStarted || isPaused || elapsed > LongestFrame) return;
        step += elapsed;
        total += elapsed;
        if (step >= Step) RunStep();
    }

    public void RunStep()
    {
        var seconds = StepTime;
        step = 0;
        if (seconds == 0) CLog.Warning("上报：计时器步长为0，不触发回调");
        else triggerTimerStep(seconds, TotalTime);
    }

    public void Pause()
    {
        if (!isStarted) return;
        isPaused = true;
        RunStep();
    }

    public void Continue()
    {
        if (isStarted) isPaused = false;
    }

    public void Stop()
    {
        if (!isStarted) return;
        RunStep();
        (isPaused, isStarted, total) = (false, false, 0);
    }

    public void Reset() => (total, step) = (0, 0);
}
