using System.Globalization;

namespace GameFramework;

// Timers that follow the clock, even while the window has no focus: countdowns and deadlines, which end once, and periodic timers.
public sealed partial class TimeModule
{
    /// <summary>Called once when a timer ends, with the timer's ID.</summary>
    public delegate void CompleteHandler(int id);
    /// <summary>
    /// Called periodically, with the timer's ID and the time that remains until its end. The time's unit is the timer's period: milliseconds,
    /// seconds or minutes. It is 0 for timers without an end.
    /// </summary>
    public delegate void EveryHandle(int id, int remain);

    readonly List<Deadline> deadlines = [];
    readonly PeriodicTimers everySecondTimers = new(1000), everyMillisecondTimers = new(1), everyMinuteTimers = new(60000);

    /// <summary>A moment in milliseconds of the clock that <see cref="GetNow"/> reads.</summary>
    sealed record Deadline(int Id, double Moment, Func<double> GetNow, CompleteHandler Completed)
    {
        public double RemainingTime => Moment - GetNow();
        public bool IsOver => RemainingTime <= 0;
    }

    /// <summary>Returns the milliseconds since the program's start. Countdowns use them, so that changes of the device's clock don't affect them.</summary>
    static double GetRealTime() => Clock.RealTime * 1000;

    [KnownOutside] public int SetCountDown(int seconds, CompleteHandler? completed, EveryHandle? every = null) =>
        AddDeadline(GetRealTime() + seconds * 1000.0, GetRealTime, completed, every, everySecondTimers);

    [KnownOutside] public int SetCountDownByMillisecond(int milliseconds, CompleteHandler? completed, EveryHandle? every = null) =>
        AddDeadline(GetRealTime() + milliseconds, GetRealTime, completed, every, everyMillisecondTimers);

    [KnownOutside] public int SetDeadLine(int seconds, CompleteHandler? completed, EveryHandle? every = null) =>
        SetDeadLineMs(seconds * 1000.0, completed, every);

    [KnownOutside] public int SetDeadLineMs(double milliseconds, CompleteHandler? completed, EveryHandle? every = null) =>
        AddDeadline(milliseconds, GetNowTime, completed, every, everySecondTimers);

    [KnownOutside] public int SetDeadLineStr(string seconds, CompleteHandler? completed, EveryHandle? every = null) =>
        SetDeadLineMs(double.Parse(seconds, CultureInfo.GetCultureInfo("en-US")) * 1000, completed, every);

    int AddDeadline(double moment, Func<double> getNow, CompleteHandler? completed, EveryHandle? every, PeriodicTimers ticks)
    {
        if (completed == null) return -1;
        var deadline = new Deadline(++lastTimerId, moment, getNow, completed);
        deadlines.Add(deadline);
        if (every != null) ticks.Add(new(deadline.Id, 1, _ => every(deadline.Id, (int)(deadline.RemainingTime / ticks.Unit))));
        return deadline.Id;
    }

    [KnownOutside] public int SetEverySecond(EveryHandle? handle, int seconds) => AddPeriodicTimer(everySecondTimers, handle, seconds);
    [KnownOutside] public int SetEveryMilliSecond(EveryHandle? handle, int milliseconds) => AddPeriodicTimer(everyMillisecondTimers, handle, milliseconds);

    [KnownOutside] public int SetEveryMinute(EveryHandle? handle, int minutes)
    {
        if (everyMinuteTimers.IsEmpty) everyMinuteTimers.LastTick = GetNowTime();
        return AddPeriodicTimer(everyMinuteTimers, handle, minutes);
    }

    int AddPeriodicTimer(PeriodicTimers timers, EveryHandle? handle, int period)
    {
        if (handle == null) return -1;
        var id = ++lastTimerId;
        timers.Add(new(id, period, _ => handle(id, 0)));
        return id;
    }

    /// <summary>Removes a countdown, a deadline or a periodic timer without calling its handlers.</summary>
    public void RemoveTime(int id)
    {
        deadlines.RemoveAll(deadline => deadline.Id == id);
        everySecondTimers.Remove(id);
        everyMillisecondTimers.Remove(id);
        everyMinuteTimers.Remove(id);
    }

    void CompleteDueDeadlines()
    {
        // This check avoids the garbage of a new list in every frame.
        if (!deadlines.Exists(static deadline => deadline.IsOver)) return;
        foreach (var deadline in deadlines.FindAll(static deadline => deadline.IsOver))
        {
            // The handler of another deadline may have removed it.
            if (!deadlines.Contains(deadline)) continue;
            // Remove it first, so that its handler doesn't run again if it throws.
            RemoveTime(deadline.Id);
            deadline.Completed(deadline.Id);
        }
    }
}
