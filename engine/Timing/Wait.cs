using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// What a routine may yield and a task may await: "yield return Wait.Seconds(2)", "await Wait.Frame(this)".
/// An awaited wait resumes on the main thread; when its owner has gone by then it never resumes.
/// Waits are looked at once a frame, after OnFrame; <see cref="EndOfFrame"/> after the picture was drawn.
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

    Wait(Kind kind, object? owner, double until = 0, Func<bool>? condition = null, IOperation? operation = null) =>
        (this.kind, this.owner, this.until, this.condition, this.operation) = (kind, owner, until, condition, operation);

    /// <summary>The next frame.</summary>
    public static Wait Frame(object? owner = null) => new(Kind.Frame, owner);
    /// <summary>After everything of this frame, drawing included.</summary>
    public static Wait EndOfFrame(object? owner = null) => new(Kind.EndOfFrame, owner);
    /// <summary>Seconds of game time; they stop with the time scale.</summary>
    public static Wait Seconds(double seconds, object? owner = null) => new(Kind.Seconds, owner, Clock.Time + seconds);
    /// <summary>Seconds that pass whatever the time scale.</summary>
    public static Wait UnscaledSeconds(double seconds, object? owner = null) => new(Kind.UnscaledSeconds, owner, Clock.UnscaledTime + seconds);
    /// <summary>Until a condition holds, asked once a frame.</summary>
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
    public void OnCompleted(Action continuation) => Scheduler.Add(this, continuation);
}
