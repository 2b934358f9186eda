namespace Engine;

/// <summary>Tweens, waits and calls one after another or side by side.</summary>
public sealed class TweenSequence : Tween
{
    readonly record struct Step(double Start, double End, Tween? Tween, Action? Call);

    readonly List<Step> steps = [];
    double length, latestStart, at = -1;

    TweenSequence(object? owner) : base(owner) => Ease = Ease.Linear;

    /// <summary>Ends with its owner. Without one it runs to its end, even when what it moves has gone.</summary>
    public static TweenSequence Create(object? owner = null) => new(owner);

    public TweenSequence Then(Tween next)
    {
        latestStart = length;
        return With(next);
    }

    /// <summary>Beside the one added last.</summary>
    public TweenSequence With(Tween beside)
    {
        beside.BecomeStep();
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
    private protected override void Begin() { }

    private protected override void Show(float share)
    {
        var (from, to) = (at, Math.Clamp(share, 0, 1) * length);
        at = to;
        if (to >= from)
        {
            for (var i = 0; i < steps.Count && !IsGone && at == to; i++)
                if (steps[i].Start <= to && (steps[i].End > from || steps[i].Start > from)) Run(steps[i], to);
        }
        else
        {
            for (var i = steps.Count - 1; i >= 0 && !IsGone && at == to; i--)
                if (steps[i].End >= to && steps[i].Start < from) Run(steps[i], to);
        }
    }

    static void Run(in Step step, double to)
    {
        SafeCall.Run(step.Call);
        step.Tween?.Seek(Math.Clamp(to, step.Start, step.End) - step.Start);
    }

    private protected override void Rewind()
    {
        at = -1;
        for (var i = steps.Count - 1; i >= 0; i--) steps[i].Tween?.StartOver();
    }

    internal override void KillOf(object target, bool complete)
    {
        base.KillOf(target, complete);
        foreach (var step in steps) step.Tween?.KillOf(target, complete);
    }
}
