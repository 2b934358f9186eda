namespace GameFramework;

// Timers that repeat in periods of module time, until they are removed.
public sealed partial class TimeModule
{
    const double Second = 1000, Minute = 60000;

    readonly Dictionary<int, PeriodicTimer> everySecondTimers = [], everyMillisecondTimers = [], everyMinuteTimers = [];
    readonly List<KeyValuePair<int, PeriodicTimer>> ticking = [];
    double lastSecondTick, lastMillisecondTick, lastMinuteTick;

    /// <summary>
    /// Adds up the elapsed time, and calls the handler whenever a period is over. The time by which a period was exceeded isn't counted
    /// towards the next one.
    /// </summary>
    sealed class PeriodicTimer(EveryHandle handle, int maxTime)
    {
        float curTime;

        public void Call(int id, int remain, float delta)
        {
            curTime += delta;
            if (curTime < maxTime) return;
            curTime = 0;
            handle(id, remain);
        }
    }

    [KnownOutside] public int SetEverySecond(EveryHandle? handle, int seconds) => AddPeriodicTimer(everySecondTimers, handle, seconds);
    [KnownOutside] public int SetEveryMilliSecond(EveryHandle? handle, int milliseconds) => AddPeriodicTimer(everyMillisecondTimers, handle, milliseconds);

    [KnownOutside] public int SetEveryMinute(EveryHandle? handle, int minutes)
    {
        if (handle != null && everyMinuteTimers.Count == 0) lastMinuteTick = GetNowTime();
        return AddPeriodicTimer(everyMinuteTimers, handle, minutes);
    }

    int AddPeriodicTimer(Dictionary<int, PeriodicTimer> timers, EveryHandle? handle, int period)
    {
        if (handle == null) return -1;
        timers[++lastTimerId] = new(handle, period);
        return lastTimerId;
    }

    void RunPeriodicTimers(double now)
    {
        // If the device's clock was set back, the last ticks lie in the future. Without this correction, no timer would run until then.
        (lastSecondTick, lastMillisecondTick, lastMinuteTick) =
            (Math.Min(lastSecondTick, now), Math.Min(lastMillisecondTick, now), Math.Min(lastMinuteTick, now));
        if (now - lastSecondTick >= Second)
        {
            var delta = (now - lastSecondTick) / Second;
            lastSecondTick = now;
            UpdatePeriodicTimers(everySecondTimers, now, delta, Second);
        }
        if (now > lastMillisecondTick)
        {
            var delta = now - lastMillisecondTick;
            lastMillisecondTick = now;
            UpdatePeriodicTimers(everyMillisecondTimers, now, delta, 1);
        }
        if (now - lastMinuteTick >= Minute && everyMinuteTimers.Count > 0)
        {
            var delta = (now - lastMinuteTick) / Minute;
            lastMinuteTick = now;
            UpdatePeriodicTimers(everyMinuteTimers, now, delta, Minute);
        }
    }

    void UpdatePeriodicTimers(Dictionary<int, PeriodicTimer> timers, double now, double delta, double unit)
    {
        if (timers.Count == 0) return;
        ticking.Clear();
        foreach (var entry in timers) ticking.Add(entry);
        foreach (var (id, timer) in ticking)
            timer.Call(id, deadlines.TryGetValue(id, out var deadline) ? (int)(deadline.GetSignedRemainingTime(now) / unit) : 0, (float)delta);
    }
}
