namespace GameFramework;

public enum StartTaskStatus : byte
{
    /// <summary>The task ended while it was started.</summary>
    Done,
    CanResume,
    /// <summary>Not now: the task keeps its place in the queue.</summary>
    HasToWait,
    UnknownError,
}

/// <summary>Works on one task at a time.</summary>
public interface ITaskAgent<T> where T : TaskBase
{
    /// <summary>Seconds without work; the pool counts them.</summary>
    float FreeWaitTimes { get; set; }
    /// <summary>Valid from <see cref="Start"/> until <see cref="Reset"/>.</summary>
    T? Task { get; }
    void Initialize();
    StartTaskStatus Start(T task);
    void Update(float elapse, float realElapse);
    /// <summary>Stops the work and forgets the task.</summary>
    void Reset();
    void Shutdown();
}
