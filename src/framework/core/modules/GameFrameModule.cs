namespace GameFramework;

/// <summary>
/// Base of the framework's modules. <see cref="GameFrameEntry"/> creates a module on first use, and starts and updates all
/// modules in the order of their priority.
/// </summary>
public abstract class GameFrameModule
{
    public bool IsInitialized { get; protected set; }

    /// <summary>Callback that the module invokes once it is initialised. The start of the game waits for it.</summary>
    public Action? InitCompleted { get; set; }

    /// <summary>Modules with a higher priority are started and updated earlier, and shut down later.</summary>
    public virtual int Priority => 0;

    /// <summary>Initialises the module. Must call <see cref="FinishInit"/> when it is done, at once or in a later frame.</summary>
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
