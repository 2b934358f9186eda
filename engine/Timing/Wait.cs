using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// A pause for routines and async methods: "yield return Wait.Seconds(2)" or "await Wait.Frame(this)". The code after an await runs on
/// the main thread. If the owner has been destroyed by then, it never runs. Waits are checked once per frame after OnFrame, and <see
/// cref="EndOfFrame"/> after rendering.
/// </summary>
public sealed class Wait : IOperation, INotifyCompletion
{
    enum Kind { Frame, EndOfFrame, Seconds, UnscaledSeconds, Until, Operation }

    readonly Kind kind;
    readonly double until;
    readonly Func<bool>? condition;
    readonly IOperation? operation;
    readonly long frame = Clock.FrameCount;
    readonly object? owner;

    Wait(Kind kind, object? owner, double until = 0, Func<bool>? condition = null, IOperation? operation = null)
    {
        this.kind = kind;
        this.owner = owner;
        this.until = until;
        this.condition = condition;
        this.operation = operation;
    }

    /// <summary>Waits until the next frame.</summary>
    public static Wait Frame(object? owner = null) => new(Kind.Frame, owner);
    /// <summary>Waits until the current frame has been completed and rendered.</summary>
    public static Wait EndOfFrame(object? owner = null) => new(Kind.EndOfFrame, owner);
    /// <summary>Waits for the given seconds of game time, which doesn't pass while the game is paused.</summary>
    public static Wait Seconds(double seconds, object? owner = null) => new(Kind.Seconds, owner, Clock.Time + seconds);
    /// <summary>Waits for the given seconds, regardless of the time scale.</summary>
    public static Wait UnscaledSeconds(double seconds, object? owner = null) => new(Kind.UnscaledSeconds, owner, Clock.UnscaledTime + seconds);
    /// <summary>Waits until a condition is true. It is checked once per frame.</summary>
    public static Wait Until(Func<bool> condition, object? owner = null) => new(Kind.Until, owner, condition: condition);
    public static Wait For(IOperation operation, object? owner = null) => new(Kind.Operation, owner, operation: operation);

    internal bool IsForEndOfFrame => kind == Kind.EndOfFrame;
    internal object? Owner => owner;

    public bool IsDone => kind switch
    {
        Kind.Frame => Clock.FrameCount > frame,
        Kind.EndOfFrame => Clock.FrameCount > frame || Scheduler.IsEndOfFrame,
        Kind.Seconds => Clock.Time >= until,
        Kind.UnscaledSeconds => Clock.UnscaledTime >= until,
        Kind.Until => condition!(),
        _ => operation!.IsDone,
    };

    public Wait GetAwaiter() => this;
    public bool IsCompleted => false;
    public void GetResult() { }
    void INotifyCompletion.OnCompleted(Action continuation) => Scheduler.Add(this, continuation);
}
