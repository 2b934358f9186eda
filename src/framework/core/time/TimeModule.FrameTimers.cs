namespace GameFramework;

// Timers that add up the times of frames, and stop while the window has no focus. Loop timers repeat, can be paused, and start each period at 0.
// Engine timers end once or repeat, and count the time by which a period was exceeded towards the next one.
public sealed partial class TimeModule
{
    readonly TimerList loopTimers = new(), engineTimers = new();

    public int AddLoopTimer(int seconds, bool usesGamePause, Action<int>? handler, bool starts, bool usesTimeScale) =>
        AddLoopTimer(seconds, usesGamePause, usesTimeScale, starts, handler == null ? null : passed => handler((int)passed));

    public int AddLoopTimer(int seconds, Action<int>? handler, bool starts, bool usesTimeScale) =>
        AddLoopTimer(seconds, false, handler, starts, usesTimeScale);

    /// <summary>Adds a timer that runs until it is removed. <paramref name="starts"/> has no effect: the timer always starts.</summary>
    public int AddLoopTimer(float seconds, bool usesGamePause, bool usesTimeScale, bool starts, Action<float>? handler)
    {
        loopTimers.Add(new(++lastTimerId, seconds, handler) { UsesGamePause = usesGamePause, UsesTimeScale = usesTimeScale });
        CLog.Log("当前循环计时器个数：" + loopTimers.Running.Length);
        return lastTimerId;
    }

    /// <summary>Pauses a timer. <paramref name="passed"/> receives the whole seconds since the timer's last step.</summary>
    [KnownOutside] public void PauseLoopTimer(int id, Action<int>? passed = null)
    {
        if (FindLoopTimer(id, "PauseLoopTimer，未找到对应ID[{0}]的数据类") is not { } timer) return;
        timer.IsPaused = true;
        passed?.Invoke((int)timer.StepTime);
    }

    [KnownOutside] public void PlayLoopTimer(int id)
    {
        if (FindLoopTimer(id, "PlayLoopTimer错误，未找到对应ID[{0}]的数据类") is { } timer) timer.IsPaused = false;
    }

    [KnownOutside] public void ResetLoopTimer(int id, bool totalToo) => FindLoopTimer(id, "ResetLoopTimer，未找到对应ID[{0}]的数据类")?.Reset(totalToo);

    /// <summary>Returns the whole seconds that a timer has run since it was added, without pauses.</summary>
    [KnownOutside] public int GetLoopTimerValue(int id) => (int)(FindLoopTimer(id, "GetLoopTimerValue，未找到对应ID[{0}]的数据类")?.TotalTime ?? 0);

    /// <summary>Removes a timer. <paramref name="passed"/> receives the whole seconds since the timer's last step.</summary>
    public void RemoveLoopTimer(int id, Action<int>? passed = null)
    {
        loopTimers.Remove(id);
        if (FindLoopTimer(id, "RemoveLoopTimer，未找到对应ID[{0}]的数据类") is { } timer) passed?.Invoke((int)timer.StepTime);
    }

    /// <summary>Returns a timer. Writes a warning and returns null if it isn't running yet, or no longer.</summary>
    Timer? FindLoopTimer(int id, string warning)
    {
        var timer = Array.Find(loopTimers.Running, timer => timer.Id == id);
        if (timer == null) CLog.Warning(string.Format(warning, id));
        return timer;
    }

    /// <summary>
    /// Adds a timer that ends once. <paramref name="onProgress"/> receives the elapsed time in every update, and <paramref name="everySecond"/> is
    /// called until the timer ends.
    /// </summary>
    public int AddEngineTimer(float seconds, bool usesTimeScale, Action? onTime, Action<float>? onProgress = null, Action? everySecond = null)
    {
        var id = ++lastTimerId;
        if (everySecond != null) AddRepeatingEngineTimer(id, 1, usesTimeScale, everySecond);
        engineTimers.Add(new(id, seconds, End) { UsesTimeScale = usesTimeScale, Progress = onProgress });
        return id;

        void End(float elapsed)
        {
            RemoveEngineTimer(id);
            onTime?.Invoke();
        }
    }

    [KnownOutside] public int AddEngineEverySecondTimer(bool usesTimeScale, Action? onTime) =>
        AddRepeatingEngineTimer(++lastTimerId, 1, usesTimeScale, onTime);

    [KnownOutside] public int AddEngineEveryMinuteTimer(bool usesTimeScale, Action? onTime) =>
        AddRepeatingEngineTimer(++lastTimerId, 60, usesTimeScale, onTime);

    int AddRepeatingEngineTimer(int id, float seconds, bool usesTimeScale, Action? onTime)
    {
        engineTimers.Add(new(id, seconds, _ => onTime?.Invoke()) { UsesTimeScale = usesTimeScale, KeepsExcess = true });
        return id;
    }

    /// <summary>Removes a timer and its callback for every second.</summary>
    public void RemoveEngineTimer(int id) => engineTimers.Remove(id);

    void OnGamePause(object?[]? args)
    {
        if (!args.TryRead(out bool isPaused) || !isPaused) return;
        foreach (var timer in loopTimers.Running) timer.OnGamePause();
    }

    void OnGameFocus(object?[]? args)
    {
        if (args.TryRead(out bool focused)) hasFocus = focused;
    }
}
