using System.Globalization;

namespace GameFramework;

// Timers that end once: countdowns after a duration of real time, and deadlines at a certain module time.
public sealed partial class TimeModule
{
    /// <summary>Called once when a timer ends, with the timer's ID.</summary>
    public delegate void CompleteHandler(int id);
    /// <summary>
    /// Called periodically, with the timer's ID and the time that remains until its end. The time's unit is the timer's period: milliseconds,
    /// seconds or minutes. It is 0 for timers without an end.
    /// </summary>
    public delegate void EveryHandle(int id, int remain);

    readonly Dictionary<int, CompleteHandler> completeHandlers = [];
    readonly Dictionary<int, Deadline> deadlines = [];
    readonly List<KeyValuePair<int, CompleteHandler>> completing = [];
    readonly List<int> firedIds = [];

    readonly record struct Deadline(double Moment, bool UsesModuleTime)
    {
        public double GetSignedRemainingTime(double now) => Moment - (UsesModuleTime ? now : RealNow);
    }

    static double RealNow => Clock.RealTime * 1000;

    [KnownOutside] public int SetCountDown(int seconds, CompleteHandler? completed, EveryHandle? every = null) =>
        AddDeadline(new(RealNow + seconds * 1000.0, false), completed, every, everySecondTimers);

    [KnownOutside] public int SetCountDownByMillisecond(int milliseconds, CompleteHandler? completed, EveryHandle? every = null) =>
        AddDeadline(new(RealNow + milliseconds, false), completed, every, everyMillisecondTimers);

    [KnownOutside] public int SetDeadLine(int seconds, CompleteHandler? completed, EveryHandle? every = null) =>
        AddDeadline(new(seconds * 1000.0, true), completed, every, everySecondTimers);

    [KnownOutside] public int SetDeadLineMs(double milliseconds, CompleteHandler? completed, EveryHandle? every = null) =>
        AddDeadline(new(milliseconds, true), completed, every, everySecondTimers);

    [KnownOutside] public int SetDeadLineStr(string seconds, CompleteHandler? completed, EveryHandle? every = null) =>
        AddDeadline(new(double.Parse(seconds, CultureInfo.GetCultureInfo("en-US")) * 1000, true), completed, every, everySecondTimers);

    /// <summary>Removes a countdown, a deadline or a periodic timer without calling its handlers.</summary>
    public void RemoveTime(int id)
    {
        completeHandlers.Remove(id);
        deadlines.Remove(id);
        everySecondTimers.Remove(id);
        everyMinuteTimers.Remove(id);
        everyMillisecondTimers.Remove(id);
    }

    int AddDeadline(Deadline deadline, CompleteHandler? completed, EveryHandle? every, Dictionary<int, PeriodicTimer> ticks)
    {
        if (completed == null) return -1;
        var id = ++lastTimerId;
        completeHandlers[id] = completed;
        deadlines[id] = deadline;
        if (every != null) ticks[id] = new(every, 1);
        return id;
    }

    void CompleteDueDeadlines(double now)
    {
        if (!IsAnyDeadlineOver(now)) return;
        completing.Clear();
        firedIds.Clear();
        foreach (var entry in completeHandlers) completing.Add(entry);
        try
        {
            foreach (var (id, completed) in completing)
            {
                if (!deadlines.TryGetValue(id, out var deadline) || deadline.GetSignedRemainingTime(now) > 0) continue;
                firedIds.Add(id);
                completed(id);
            }
        }
        finally
        {
            // Remove the timers even if a callback has thrown, so that no callback runs twice.
            foreach (var id in firedIds) RemoveTime(id);
        }
    }

    bool IsAnyDeadlineOver(double now)
    {
        foreach (var deadline in deadlines.Values)
            if (deadline.GetSignedRemainingTime(now) <= 0) return true;
        return false;
    }
}
