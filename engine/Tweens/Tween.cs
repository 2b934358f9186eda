namespace Engine;

public enum Loop { Restart, BackAndForth }

/// <summary>
/// A value on its way. Tweens move after OnFrame; a new one never stops an older one on the same target; a
/// tween whose target has gone ends quietly, without its completion.
/// </summary>
public abstract class Tween : IOperation
{
    // A tween as long as a wait ends in the same frame, however their numbers were rounded.
    const double Tolerance = 1e-4;

    readonly object? owner;
    double time;
    long since = Clock.FrameCount;
    int run, restarts;
    bool begun, over, isPaused, isStep;

    internal Ease Ease = Ease.QuadOut;
    internal int Loops = 1;
    internal Loop LoopKind;
    internal float Delay;
    internal bool IsUnscaled, IsKept;
    internal Action? Started, Stepped, Done;

    private protected Tween(object? owner)
    {
        this.owner = owner;
        Schedule();
    }

    /// <summary>Reached its end or was killed.</summary>
    public bool IsDone { get; private set; }
    public bool IsPlaying => !IsDone && !isPaused;

    /// <summary>Seconds of one run, without the delay.</summary>
    private protected abstract double Length { get; }
    internal double WholeLength => Delay + Length * Loops;

    /// <summary>Just before the very first step: reads where the way begins.</summary>
    private protected abstract void Begin();
    /// <summary>0 is the start of a run and 1 its end; an ease may swing past both.</summary>
    private protected abstract void Show(float share);
    /// <summary>Back to where the way began.</summary>
    private protected abstract void Rewind();

    private protected bool IsGone => over || Scheduler.IsOwnerGone(owner);

    public void Play()
    {
        if (isPaused) since = Clock.FrameCount;
        isPaused = false;
    }

    public void Pause() => isPaused = true;

    /// <summary>Runs again from where it first began, delay included. One that has ended must have been kept.</summary>
    public void Restart()
    {
        if (IsGone || isStep || IsDone && !IsKept) return;
        StartOver();
        isPaused = false;
        since = Clock.FrameCount;
        Schedule();
    }

    /// <summary>Ends it for good where it is, or at its end with its completion.</summary>
    public void Kill(bool complete = false)
    {
        if (complete && !IsDone) Seek(Loops < 0 ? Delay + Length * (run + 1) : WholeLength, isLast: true);
        over = IsDone = true;
    }

    /// <summary>The sequence moves it from now on.</summary>
    internal void BecomeStep()
    {
        if (isStep) throw new InvalidOperationException("A tween can't be a step twice.");
        if (Loops < 0) throw new InvalidOperationException("An endless tween can't be a step; the sequence itself may loop.");
        isStep = true;
    }

    internal void StartOver()
    {
        if (begun && !IsGone) Rewind();
        time = run = 0;
        restarts++;
        IsDone = over;
    }

    /// <summary>Shows the moment so many seconds after the start, delay included.</summary>
    internal void Seek(double at, bool isLast = false)
    {
        if (IsGone || at < Delay && !begun) return;
        at = Math.Max(at - Delay, 0);
        var turn = restarts;
        if (!begun)
        {
            // The callback may still put the target where the way begins.
            SafeCall.Run(Started);
            if (IsGone) return;
            begun = true;
            Begin();
        }
        var length = Length;
        var isEnd = isLast || length <= 0 || Loops > 0 && at >= length * Loops - Tolerance;
        var reached = !isEnd ? (int)(at / length) : Loops > 0 ? Loops - 1 : run;
        while (run < reached)
        {
            ShowRun(1);
            if (IsGone || turn != restarts) return;
            run++;
            if (LoopKind == Loop.Restart) Rewind();
        }
        run = reached;
        ShowRun(isEnd ? 1 : (float)(at / length - run));
        SafeCall.Run(Stepped);
        if (IsGone || turn != restarts) return;
        IsDone = isEnd;
        if (isEnd) SafeCall.Run(Done);
    }

    void ShowRun(float share)
    {
        if (LoopKind == Loop.BackAndForth && run % 2 == 1) share = 1 - share;
        Show(share is 0 or 1 ? share : Ease.At(share));
    }

    // All tweens that run by themselves.

    static readonly List<Tween> scheduled = [];
    bool isScheduled;

    void Schedule()
    {
        if (isScheduled) return;
        isScheduled = true;
        scheduled.Add(this);
    }

    public static bool IsAnyOf(object target) => scheduled.Exists(tween => !tween.IsDone && tween.HasTarget(target));

    /// <summary>Ends every tween of this target; for an object also those of its components. See <see cref="Kill"/>.</summary>
    public static void KillAll(object target, bool complete = false)
    {
        for (var i = 0; i < scheduled.Count; i++) scheduled[i].KillOf(target, complete);
    }

    internal virtual void KillOf(object target, bool complete)
    {
        if (HasTarget(target)) Kill(complete);
    }

    bool HasTarget(object target) => owner == target || owner is Component part && part.Object == target;

    /// <summary>Those that begin during the run take their first step in the next frame.</summary>
    internal static void RunAll()
    {
        var count = scheduled.Count;
        var left = 0;
        for (var i = 0; i < count; i++)
        {
            var tween = scheduled[i];
            try { tween.Advance(); }
            catch (Exception failure)
            {
                tween.Kill();
                Log.Error(failure);
            }
            tween.isScheduled = !tween.isStep && !tween.IsDone;
            if (tween.isScheduled) scheduled[left++] = tween;
        }
        scheduled.RemoveRange(left, count - left);
    }

    void Advance()
    {
        if (IsGone) Kill();
        if (isStep || isPaused || IsDone || Intermission.IsSuspended(owner)) return;
        if (Clock.FrameCount > since) time += IsUnscaled ? Clock.UnscaledDelta : Clock.Delta;
        Seek(time);
    }

    internal static void Reset() => scheduled.Clear();
}
