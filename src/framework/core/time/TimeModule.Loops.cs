/*
 * Holds running timers by ID and queues changes to them: RunLoopTimers applies the removals, then
 * the additions, and then advances time. Pausing, resuming, resetting and reading go through
 * FindLoopTimer, which sees only running timers, so they just log a warning for a timer that was
 * added since the last update. Game pause and focus arrive as events, and the focus flag is shared
 * with the engine timers.
 */
namespace GameFramework;

// Timers that repeat, and add up the frame times that the module receives. They are added and removed with the next update, and stop while
// the window has no focus.
public sealed partial class TimeModule
{
    readonly Dictionary<int, LoopTimer> loopTimers = [];
    readonly List<LoopTimer> pendingLoopTimers = [];
    readonly List<int> loopTimerRemovals = [];

    /// <summary>
    /// A null handler stays null instead of being wrapped. Otherwise the passed time is truncated,
    /// so 2.9 arrives as 2.
    /// </summary>
    public int AddLoopTimer(int seconds, bool usesGamePause, Action<int>? handler, bool starts, bool usesTimeScale) =>
        AddLoopTimer(seconds, usesGamePause, usesTimeScale, starts, handler == null ? null : passed => handler((int)passed));

    public int AddLoopTimer(int seconds, Action<int>? handler, bool starts, bool usesTimeScale) =>
        AddLoopTimer(seconds, false, handler, starts, usesTimeScale);

    public int AddLoopTimer(float seconds, bool usesGamePause, bool usesTimeScale, bool starts, Action<float>? handler)
    {
        pendingLoopTimers.Add(new(++lastTimerId, seconds, usesGamePause, usesTimeScale, handler));
        CLog.Log("当前循环计时器个数：" + loopTimers.Count);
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

    public void RemoveLoopTimer(int id, Action<int>? passed = null)
    {
        // A timer that is still pending is dropped at once, and its passed callback isn't called.
        if (pendingLoopTimers.RemoveAll(timer => timer.Id == id) > 0) return;
        // An unknown ID, or one removed twice before the next update, is queued too and causes a
        // warning in RunLoopTimers.
        loopTimerRemovals.Add(id);
        if (loopTimers.TryGetValue(id, out var running)) passed?.Invoke((int)running.StepTime);
    }

    LoopTimer? FindLoopTimer(int id, string warning)
    {
        if (loopTimers.TryGetValue(id, out var timer)) return timer;
        CLog.Warning(string.Format(warning, id));
        return null;
    }

    void RunLoopTimers(float elapse, float realElapse)
    {
        foreach (var id in loopTimerRemovals)
            if (!loopTimers.Remove(id)) CLog.Warning($"RemoveLoopTimer，未找到对应ID[{id}]的数据类");
        loopTimerRemovals.Clear();
        foreach (var timer in pendingLoopTimers) loopTimers[timer.Id] = timer;
        pendingLoopTimers.Clear();

        if (!hasFocus) return;
        // Every timer receives the frame's times before the first Check, so code that runs during
        // Check reads current values from the other timers too.
        foreach (var timer in loopTimers.Values) timer.AddTimes(elapse, realElapse);
        foreach (var timer in loopTimers.Values) timer.Check();
    }

    void OnGamePause(object?[]? args)
    {
        // Only the start of a pause counts; false or unreadable arguments are ignored.
        if (!args.TryRead(out bool isPaused) || !isPaused) return;
        foreach (var timer in loopTimers.Values) timer.GamePause();
    }

    void OnGameFocus(object?[]? args)
    {
        // Unreadable arguments leave the last known focus unchanged.
        if (args.TryRead(out bool focused)) hasFocus = focused;
    }
}
