namespace GameFramework;

public enum LoadState { State_None, State_Loading, State_Error, State_Complete }

/// <summary>Carries all requests for one package: their callbacks, the load, and the record.</summary>
public abstract class ResLoader
{
    static int nextId;

    /// <summary>Of the latest request.</summary>
    public object?[]? loadArgs;
    internal LoadAssetCompleteHandler? onComplete;
    internal LoadProgressHandler? onProgress;
    protected ResourcesInfo? info;

    private protected ResourcesModule owner = null!;
    public string bundleName { get; private set; } = "";
    public LoadState state { get; protected internal set; }
    public int id { get; private set; } = nextId++;
    public virtual bool isComplete => state is LoadState.State_Error or LoadState.State_Complete;

    internal void Belong(ResourcesModule module, string name) => (owner, bundleName) = (module, name);

    public virtual void LoadBundle() { }
    /// <summary>An immediate start is followed by <see cref="LoadBundle"/>; others wait for their turn.</summary>
    public virtual void Start(bool immediate) => id = nextId++;

    public virtual void Complete()
    {
        FireEvent();
        owner.OnLoaderComplete(this);
    }

    public virtual void Error()
    {
        state = LoadState.State_Error;
        FireEvent();
        owner.OnLoaderError(this);
    }

    /// <summary>
    /// Callbacks are forgotten before they run: what they ask for anew comes later. One that fails keeps nobody
    /// else waiting.
    /// </summary>
    public void FireEvent()
    {
        var told = onComplete;
        if (told == null) return;
        (onComplete, onProgress) = (null, null);
        foreach (var callback in Delegate.EnumerateInvocationList(told))
            try { callback(info); }
            catch (Exception failure) { Log.Error(failure); }
    }
}
