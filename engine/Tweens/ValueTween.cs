namespace Engine;

/// <summary>A tween of one value. Its end value can be changed while it runs or before it is restarted.</summary>
public abstract class Tween<T> : Tween where T : struct
{
    private protected Tween(object? owner) : base(owner) { }

    /// <summary>Sets the start value and applies it immediately.</summary>
    public abstract Tween<T> SetAndApplyStart(T start);
    public abstract Tween<T> ChangeEnd(T end);
}

/// <summary>
/// The implementation for all types of values. Getter and setter receive the owner as an argument, so that starting a tween allocates a
/// single object and no closures.
/// </summary>
sealed class ValueTween<O, T>(O owner, Func<O, T> get, Action<O, T> set, Func<T, T, float, T> mix, T end, float seconds)
    : Tween<T>(owner) where O : class where T : struct
{
    T start, end = end;
    bool hasStart;

    private protected override double Length => seconds;

    public override Tween<T> SetAndApplyStart(T value)
    {
        start = value;
        hasStart = true;
        if (!IsGone) set(owner, start);
        return this;
    }

    public override Tween<T> ChangeEnd(T value)
    {
        end = value;
        return this;
    }

    private protected override void StoreStartValue()
    {
        if (!hasStart) start = get(owner);
        hasStart = true;
    }

    private protected override void ApplyProgress(float share) => set(owner, share == 1 ? end : mix(start, end, share));
    private protected override void RestoreStartValue() => set(owner, start);
}
