using System.Globalization;

namespace GameFramework;

// Timers that end at a moment of module time.
public sealed partial class TimeModule
{
    /// <summary>Told once, with the timer's id.</summary>
    public delegate void CompleteHandler(int id);
    /// <summary>The timer's id and what is left until its end, in the timer's unit; 0 where there is no end.</summary>
    public delegate void EveryHandle(int id, int remain);

    readonly Dictionary<int, CompleteHandler> completeHandlers = [];
    readonly Dictionary<int, double> deadlines = [];
    readonly List<KeyValuePair<int, CompleteHandler>> completing = [];
    readonly List<int> firedIds = [];
    double nextDeadline = double.MaxValue;

    public int SetCountDown(int seconds, CompleteHandler? completed, EveryHandle? every = null) =>
        AddDeadline(GetNowTime() + seconds * 1000.0, completed, every, everySecondTimers);

    public int SetCountDownByMillisecond(int milliseconds, CompleteHandler? completed, EveryHandle? every = null) =>
        AddDeadline(GetNowTime() + milliseconds, completed, every, everyMillisecondTimers);

    public int SetDeadLine(int seconds, CompleteHandler? completed, EveryHandle? every = null) =>
        AddDeadline(seconds * 1000.0, completed, every, everySecondTimers);

    public int SetDeadLineMs(double milliseconds, CompleteHandler? completed, EveryHandle? every = null) =>
        AddDeadline(milliseconds, completed, every, everySecondTimers);

    public int SetDeadLineStr(string seconds, CompleteHandler? completed, EveryHandle? every = null) =>
        AddDeadline(double.Parse(seconds, CultureInfo.GetCultureInfo("en-US")) * 1000, completed, every, everySecondTimers);

    /// <summary>Ends a deadline or periodic timer.</summary>
    public void RemoveTime(int id)
    {
        completeHandlers.Remove(id);
        deadlines.Remove(id);
        everySecondTimers.Remove(id);
        everyMinuteTimers.Remove(id);
        everyMillisecondTimers.Remove(id);
    }

    int AddDeadline(double deadline, CompleteHandler? completed, EveryHandle? every, Dictionary<int, PeriodicTimer> ticks)
    {
        if (completed == null) return -1;
        var id = ++lastTimerId;
        completeHandlers[id] = completed;
        deadlines[id] = deadline;
        nextDeadline = Math.Min(nextDeadline, deadline);
        if (every != null) ticks[id] = new(every, 1);
        return id;
    }

    void RunDeadlines(double now)
    {
        if (now < nextDeadline) return;
        completing.Clear();
        firedIds.Clear();
        foreach (var entry in completeHandlers) completing.Add(entry);
        try
        {
            foreach (var (id, completed) in completing)
            {
                if (!deadlines.TryGetValue(id, out var deadline) || now < deadline) continue;
                firedIds.Add(id);
                completed(id);
            }
        }
        finally
        {
            // Also after a failing callback: nobody is told of an end twice.
            foreach (var id in firedIds) RemoveTime(id);
            nextDeadline = double.MaxValue;
            foreach (var deadline in deadlines.Values) nextDeadline = Math.Min(nextDeadline, deadline);
        }
    }
}
