/*
 * Keeps one-shot, every-second and every-minute timers in a dictionary for each kind, keyed by ID.
 * The Add methods only queue a timer in a pending list. RunEngineTimers applies the queued
 * removals, then moves pending timers into the dictionaries, and then advances them if the window
 * has focus. Callbacks can therefore add or remove timers while a dictionary is being enumerated.
 */
namespace GameFramework;

// Timers that add up the engine's frame times, and stop while the window has no focus.
public sealed partial class TimeModule
{
    readonly Dictionary<int, EngineTimer> engineTimers = [], engineSecondTimers = [], engineMinuteTimers = [];
    readonly List<EngineTimer> pendingEngineTimers = [], pendingEngineSecondTimers = [], pendingEngineMinuteTimers = [];
    readonly List<int> engineTimerRemovals = [];

    public int AddEngineTimer(float seconds, bool usesTimeScale, Action? onTime, Action<float>? onProgress = null, Action? everySecond = null)
    {
        pendingEngineTimers.Add(new(++lastTimerId, seconds, usesTimeScale, isLoop: false, onTime, onProgress));
        // Takes the same ID as the main timer, so that one removal ends both.
        if (everySecond != null) pendingEngineSecondTimers.Add(new(lastTimerId, 1, usesTimeScale, isLoop: true, everySecond));
        return lastTimerId;
    }

    [KnownOutside] public int AddEngineEverySecondTimer(bool usesTimeScale, Action? onTime)
    {
        pendingEngineSecondTimers.Add(new(++lastTimerId, 1, usesTimeScale, isLoop: true, onTime));
        return lastTimerId;
    }

    [KnownOutside] public int AddEngineEveryMinuteTimer(bool usesTimeScale, Action? onTime)
    {
        pendingEngineMinuteTimers.Add(new(++lastTimerId, 60, usesTimeScale, isLoop: true, onTime));
        return lastTimerId;
    }

    /// <summary>Removes a timer and its callback for every second. Takes effect with the next update.</summary>
    [KnownOutside] public void RemoveEngineTimer(int id)
    {
        // Removals run before activation, so a timer that is still pending would survive if it
        // were only queued for removal.
        foreach (var pending in (List<EngineTimer>[])[pendingEngineTimers, pendingEngineSecondTimers, pendingEngineMinuteTimers])
            pending.RemoveAll(timer => timer.Id == id);
        engineTimerRemovals.Add(id);
    }

    void RunEngineTimers()
    {
        foreach (var id in engineTimerRemovals)
        {
            engineTimers.Remove(id);
            engineSecondTimers.Remove(id);
            engineMinuteTimers.Remove(id);
        }
        engineTimerRemovals.Clear();
        ActivatePendingTimers(pendingEngineTimers, engineTimers);
        ActivatePendingTimers(pendingEngineSecondTimers, engineSecondTimers);
        ActivatePendingTimers(pendingEngineMinuteTimers, engineMinuteTimers);

        // Queued changes are applied even without focus; only the advance of time stops.
        if (!hasFocus) return;
        foreach (var timer in engineSecondTimers.Values) timer.AddTimer();
        foreach (var timer in engineTimers.Values)
        {
            timer.AddTimer();
            // The next run removes it before any timer advances, together with its callback for
            // every second.
            if (timer.IsComplete) engineTimerRemovals.Add(timer.Id);
        }
        foreach (var timer in engineMinuteTimers.Values) timer.AddTimer();
    }

    static void ActivatePendingTimers(List<EngineTimer> pending, Dictionary<int, EngineTimer> timers)
    {
        foreach (var timer in pending) timers[timer.Id] = timer;
        pending.Clear();
    }
}
