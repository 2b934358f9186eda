namespace GameFramework;

/// <summary>
/// Base of the framework's modules. <see cref="GameFrameEntry"/> creates them on first use, keeps them by
/// priority, and brings them up one after another.
/// </summary>
public abstract class GameFrameModule
{
    public bool IsInitialized { get; protected set; }

    /// <summary>Told once by the module when it is ready; the start-up waits for it.</summary>
    public Action? InitCompleted { get; set; }

    /// <summary>Higher starts and updates earlier, and shuts down later.</summary>
    public virtual int Priority => 0;

    /// <summary>Ends with <see cref="FinishInit"/>, at once or in a later frame.</summary>
    public abstract void Init(object?[] args);
    public abstract void Start();
    public abstract void Update(float elapse, float realElapse);
    public virtual void LateUpdate() { }
    public abstract void Shutdown();

    protected void FinishInit()
    {
        IsInitialized = true;
        InitCompleted?.Invoke();
    }
}
