namespace GameFramework;

/// <summary>A task for an agent of a <see cref="TaskPool{T}"/>. The pool clears the task when it has ended.</summary>
public abstract class TaskBase
{
    public int SerialId { get; private set; }
    /// <summary>Tasks with a higher priority start earlier.</summary>
    public int Priority { get; set; }
    /// <summary>Whether the task has ended, successfully or not. Set by the agent.</summary>
    public bool Done { get; set; }
    public Action<int, GameFrameworkEventArgs?>? ResultCallBack { get; private set; }
    /// <summary>A text that describes the task in <see cref="TaskInfo"/>.</summary>
    public virtual string? Description => null;

    internal void Initialize(int serialId, int priority, Action<int, GameFrameworkEventArgs?>? resultCallBack) =>
        (SerialId, Priority, ResultCallBack, Done) = (serialId, priority, resultCallBack, false);

    public virtual void Clear() => Initialize(0, 0, null);
}

public enum TaskStatus : byte { Todo, Doing, Done }

[KnownOutside]
public readonly record struct TaskInfo(int SerialId, int Priority, TaskStatus Status, string? Description);
