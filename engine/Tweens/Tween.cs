namespace Engine;

public enum Loop { Restart, BackAndForth }

/// <summary>
/// An animation that changes a value over time. Tweens are updated after the components' OnFrame. A new tween doesn't stop older ones
/// of the same target. If its target is destroyed, a tween ends without raising its completion.
/// </summary>
public abstract class Tween : IOperation
{
    // Tolerance in seconds for rounding errors, so that a tween and a wait of the same length end in the same frame.
    const double Tolerance = 1e-4;

    readonly object? owner;
    double time;
    /// <summary>The frame in which the tween was started or resumed. It advances from the next one on.</summary>
    long startFrame = Clock.FrameCount;
    int currentLoop, restarts;
    bool begun, isKilled, isPaused, isStep;

    internal Ease Ease = Ease.QuadOut;
    internal int Loops = 1;
    internal Loop LoopKind;
    internal float Delay;
    internal bool IsUnscaled, IsKept;
    internal Action? Done;

    private protected Tween(object? owner)
    {
        this.owner = owner;
        AddToScheduled();
    }

    /// <summary>Whether the tween has reached its end or was killed.</summary>
    public bool IsDone { get; private set; }
    public bool IsPlaying => !IsDone && !isPaused;

    /// <summary>Duration of one loop in seconds, without the delay.</summary>
    private protected abstract double Length { get; }
    internal double WholeLength => Delay + Length * Loops;

    /// <summary>Stores the start value. Called once, before the first update.</summary>
    private protected abstract void StoreStartValue();
    /// <summary>Applies the value at a progress from 0 (start of a loop) to 1 (its end). Easing curves may go beyond both.</summary>
    private protected abstract void ApplyProgress(float share);
    /// <summary>Restores the start value.</summary>
    private protected abstract void RestoreStartValue();

    private protected bool IsGone => isKilled || Scheduler.IsOwnerGone(owner);

    public void Play()
    {
        if (isPaused) startFrame = Clock.FrameCount;
        isPaused = false;
    }

    public void Pause() => isPaused = true;

    /// <summary>
    /// Starts the tween again from its first start value, including the delay. A finished tween can be restarted only if
    /// <c>SetReusable</c> was called.
    /// </summary>
    public void Restart()
    {
        if (IsGone || isStep || IsDone && !IsKept) return;
        ResetToStart();
        isPaused = false;
        startFrame = Clock.FrameCount;
        AddToScheduled();
    }

    /// <summary>
    /// Ends the tween for good. The value stays as it is, or jumps to its end and raises the completion if <paramref name="complete"/>
    /// is true.
    /// </summary>
    public void Kill(bool complete = false)
    {
        if (complete && !IsDone) Seek(Loops < 0 ? Delay + Length * (currentLoop + 1) : WholeLength, isLast: true);
        isKilled = IsDone = true;
    }

    /// <summary>Makes the tween a step of a <see cref="TweenSequence"/>, which updates it from now on.</summary>
    internal void BecomeSequenceStep()
    {
        if (isStep) throw new InvalidOperationException("A tween can't be a step twice.");
        if (Loops < 0) throw new InvalidOperationException("An endless tween can't be a step; the sequence itself may loop.");
        isStep = true;
    }

    internal void ResetToStart()
    {
        if (begun && !IsGone) RestoreStartValue();
        time = currentLoop = 0;
        restarts++;
        IsDone = isKilled;
    }

    /// <summary>Moves the tween to a point in time, in seconds since its start including the delay.</summary>
    internal void Seek(double at, bool isLast = false)
    {
        if (IsGone || at < Delay && !begun) return;
        at = Math.Max(at - Delay, 0);
        var restartsBefore = restarts;
        if (!begun)
        {
            begun = true;
            StoreStartValue();
        }
        var length = Length;
        var isEnd = isLast || length <= 0 || Loops > 0 && at >= length * Loops - Tolerance;
        var reached = !isEnd ? (int)(at / length) : Loops > 0 ? Loops - 1 : currentLoop;
        while (currentLoop < reached)
        {
            ApplyLoopProgress(1);
            if (IsGone || restartsBefore != restarts) return;
            currentLoop++;
            if (LoopKind == Loop.Restart) RestoreStartValue();
        }
        currentLoop = reached;
        ApplyLoopProgress(isEnd ? 1 : (float)(at / length - currentLoop));
        if (IsGone || restartsBefore != restarts) return;
        IsDone = isEnd;
        if (isEnd) SafeCall.Run(Done);
    }

    void ApplyLoopProgress(float share)
    {
        if (LoopKind == Loop.BackAndForth && currentLoop % 2 == 1) share = 1 - share;
        ApplyProgress(share is 0 or 1 ? share : Ease.GetProgress(share));
    }

    // All running tweens, except the steps of sequences.

    static readonly List<Tween> scheduled = [];
    bool isScheduled;

    void AddToScheduled()
    {
        if (isScheduled) return;
        isScheduled = true;
        scheduled.Add(this);
    }

    public static bool HasUnfinishedTweensFor(object target) => scheduled.Exists(tween => !tween.IsDone && tween.IsOwnTarget(target));

    /// <summary>
    /// Ends all tweens of a target. For an object that includes the tweens of its components. See <see cref="Kill"/>. Tweens that a completion starts are
    /// completed too.
    /// </summary>
    public static void KillAllOf(object target, bool complete = false)
    {
        // Some animations repeat forever because each completion starts the next tween. Stop such a chain without a completion.
        const int longestChain = 100;
        var most = scheduled.Count + longestChain;
        for (var i = 0; i < scheduled.Count; i++) scheduled[i].KillIfForTarget(target, complete && i < most);
    }

    internal virtual void KillIfForTarget(object target, bool complete)
    {
        if (IsOwnTarget(target)) Kill(complete);
    }

    bool IsOwnTarget(object target) => owner == target || owner is Component part && part.Object == target;

    /// <summary>Updates all running tweens. Tweens that start during the update get their first one in the next frame.</summary>
    internal static void UpdateAll()
    {
        var count = scheduled.Count;
        var left = 0;
        for (var i = 0; i < count; i++)
        {
            var tween = scheduled[i];
            try { tween.AdvanceOneFrame(); }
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

    void AdvanceOneFrame()
    {
        if (IsGone) Kill();
        if (isStep || isPaused || IsDone || Intermission.IsOwnerSuspended(owner)) return;
        if (Clock.FrameCount > startFrame) time += IsUnscaled ? Clock.UnscaledDelta : Clock.Delta;
        Seek(time);
    }

    internal static void Reset() => scheduled.Clear();
}
