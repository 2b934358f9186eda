namespace Engine;

/// <summary>Runs tweens, pauses and callbacks, one after another or at the same time.</summary>
public sealed class TweenSequence : Tween
{
    readonly record struct Step(double Start, double End, Tween? Tween, Action? Call);

    readonly List<Step> steps = [];
    double length, latestStart, at = -1;

    TweenSequence(object? owner) : base(owner) => Ease = Ease.Linear;

    /// <summary>
    /// Creates an empty sequence. It ends when its owner is destroyed. Without an owner it runs to its end, even if the animated
    /// objects have been destroyed.
    /// </summary>
    public static TweenSequence Create(object? owner = null) => new(owner);

    public TweenSequence Then(Tween next)
    {
        latestStart = length;
        return AddAlongside(next);
    }

    /// <summary>Adds a tween that starts together with the last added step.</summary>
    public TweenSequence AddAlongside(Tween beside)
    {
        beside.BecomeSequenceStep();
        return Add(new(latestStart, latestStart + beside.WholeLength, beside, null));
    }

    public TweenSequence ThenWait(float seconds)
    {
        latestStart = length;
        return Add(new(length, length + seconds, null, null));
    }

    public TweenSequence ThenCall(Action action)
    {
        latestStart = length;
        return Add(new(length, length, null, action));
    }

    TweenSequence Add(Step step)
    {
        steps.Add(step);
        length = Math.Max(length, step.End);
        return this;
    }

    private protected override double Length => length;
    private protected override void StoreStartValue() { }

    private protected override void ApplyProgress(float share)
    {
        var (from, to) = (at, Math.Clamp(share, 0, 1) * length);
        at = to;
        if (to >= from)
        {
            for (var i = 0; i < steps.Count && !IsGone && at == to; i++)
                if (steps[i].Start <= to && steps[i].End > from) RunStep(steps[i], to);
        }
        else
        {
            for (var i = steps.Count - 1; i >= 0 && !IsGone && at == to; i--)
                if (steps[i].End >= to && steps[i].Start < from) RunStep(steps[i], to);
        }
    }

    static void RunStep(in Step step, double to)
    {
        SafeCall.Run(step.Call);
        step.Tween?.Seek(Math.Clamp(to, step.Start, step.End) - step.Start);
    }

    private protected override void RestoreStartValue()
    {
        at = -1;
        for (var i = steps.Count - 1; i >= 0; i--) steps[i].Tween?.ResetToStart();
    }

    internal override void KillIfForTarget(object target, bool complete)
    {
        base.KillIfForTarget(target, complete);
        foreach (var step in steps) step.Tween?.KillIfForTarget(target, complete);
    }
}
