namespace GameFramework;

public enum StartTaskStatus : byte
{
    /// <summary>The task was already completed by starting it.</summary>
    Done,
    CanResume,
    /// <summary>The task can't start yet, and keeps its position in the queue.</summary>
    HasToWait,
    UnknownError,
}

/// <summary>Executes the tasks of a <see cref="TaskPool{T}"/>, one at a time.</summary>
public interface ITaskAgent<T> where T : TaskBase
{
    /// <summary>Seconds since the agent's last task ended. Updated by the pool, which shuts down agents that are idle for long.</summary>
    float FreeWaitTimes { get; set; }
    /// <summary>The agent's current task. Set from <see cref="Start"/> until <see cref="Reset"/>, otherwise null.</summary>
    T? Task { get; }
    void Initialize();
    StartTaskStatus Start(T task);
    void Update(float elapse, float realElapse);
    /// <summary>Cancels the current task and sets <see cref="Task"/> to null.</summary>
    void Reset();
    void Shutdown();
}
