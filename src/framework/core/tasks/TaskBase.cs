namespace GameFramework;

/// <summary>Work for an agent of a <see cref="TaskPool{T}"/>, which clears it when it is over.</summary>
public abstract class TaskBase
{
    public int SerialId { get; private set; }
    /// <summary>Larger runs earlier.</summary>
    public int Priority { get; set; }
    /// <summary>Set by the agent when the work has ended, well or not.</summary>
    public bool Done { get; set; }
    public Action<int, GameFrameworkEventArgs?>? ResultCallBack { get; private set; }
    /// <summary>Names the task in reports.</summary>
    public virtual string? Description => null;

    internal void Initialize(int serialId, int priority, Action<int, GameFrameworkEventArgs?>? resultCallBack) =>
        (SerialId, Priority, ResultCallBack, Done) = (serialId, priority, resultCallBack, false);

    public virtual void Clear() => Initialize(0, 0, null);
}

public enum TaskStatus : byte { Todo, Doing, Done }

[KnownOutside]
public readonly record struct TaskInfo(int SerialId, int Priority, TaskStatus Status, string? Description);
