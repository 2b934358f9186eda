namespace GameFramework;

public sealed partial class TimeModule
{
    /// <summary>
    /// Adds up elapsed times, and calls its handler whenever a period is over. The handler receives the length of the period, which is shorter if a pause
    /// of the game has ended it.
    /// </summary>
    sealed class Timer(int id, float period, Action<float>? handler)
    {
        const float LongestFrame = 1;

        public int Id => id;
        /// <summary>If this is false, the timer also ignores frames of more than a second, because the program was probably suspended.</summary>
        public bool UsesTimeScale { get; init; } = true;
        /// <summary>Whether a pause of the game ends the current period early.</summary>
        public bool UsesGamePause { get; init; }
        /// <summary>Whether the time by which a period was exceeded counts towards the next one.</summary>
        public bool KeepsExcess { get; init; }
        /// <summary>Receives the elapsed time of the current period in every update.</summary>
        public Action<float>? Progress { get; init; }

        public bool IsPaused { get; set; }
        public float StepTime { get; private set; }
        public float TotalTime { get; private set; }

        public void AddTime(float time, float unscaledTime)
        {
            if (IsPaused || !UsesTimeScale && unscaledTime > LongestFrame) return;
            var elapsed = UsesTimeScale ? time : unscaledTime;
            StepTime += elapsed;
            TotalTime += elapsed;
            Progress?.Invoke(StepTime);
        }

        public void Check()
        {
            if (StepTime < period) return;
            StepTime = KeepsExcess ? StepTime - period : 0;
            handler?.Invoke(period);
        }

        public void OnGamePause()
        {
            if (!UsesGamePause) return;
            var elapsed = StepTime;
            StepTime = 0;
            handler?.Invoke(elapsed);
        }

        public void Reset(bool totalToo)
        {
            StepTime = 0;
            if (totalToo) TotalTime = 0;
        }
    }

    /// <summary>
    /// Timers that can be added and removed at any time, also by their own handlers. Changes take effect with the next update, because the arrays are
    /// replaced and never changed.
    /// </summary>
    class TimerList
    {
        Timer[] timers = [];

        /// <summary>The timers of the last update.</summary>
        public Timer[] Running { get; private set; } = [];
        public bool IsEmpty => timers.Length == 0;

        public void Add(Timer timer) => timers = [.. timers, timer];
        public void Remove(int id) => timers = Array.FindAll(timers, timer => timer.Id != id);
        public void Clear() => timers = Running = [];

        public void Update(float time, float unscaledTime, bool isPaused = false)
        {
            Running = timers;
            if (isPaused) return;
            foreach (var timer in Running) timer.AddTime(time, unscaledTime);
            foreach (var timer in Running) timer.Check();
        }
    }

    /// <summary>Timers whose periods are counted in one unit of module time, such as seconds. They are only updated when a whole unit has passed.</summary>
    sealed class PeriodicTimers(double unit) : TimerList
    {
        /// <summary>The unit in milliseconds.</summary>
        public double Unit => unit;
        /// <summary>The module time of the last update.</summary>
        public double LastTick { get; set; }

        public void Tick(double now)
        {
            // If the device's clock was set back, the last tick lies in the future. Without this correction, no timer would run until then.
            LastTick = Math.Min(LastTick, now);
            if (now - LastTick < unit) return;
            var elapsed = (float)((now - LastTick) / unit);
            LastTick = now;
            Update(elapsed, elapsed);
        }
    }
}
