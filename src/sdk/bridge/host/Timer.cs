namespace KVNSDK;

/// <summary>
/// Measures play time. Every 30 seconds, and when the timer is paused or stopped, it calls `triggerTimerStep` with the seconds since
/// the last call and since the start.
/// </summary>
public sealed class Timer(Action<int, int> triggerTimerStep)
{
    const float SecondsPerStep = 30, LongestFrame = 1;

    float total, step;
    bool isPaused, isStarted;

    public int TotalTime => (int)total;
    public int StepTime => (int)step;

    public void Start()
    {
        Reset();
        (isPaused, isStarted) = (false, true);
    }

    /// <summary>Called once per frame. Frames longer than a second are skipped, because the program was suspended.</summary>
    public void Update()
    {
        var elapsed = Clock.UnscaledDelta;
        if (!isStarted || isPaused || elapsed > LongestFrame) return;
        step += elapsed;
        total += elapsed;
        if (step >= SecondsPerStep) RunStep();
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
