namespace GameFramework;

public enum LoadState { State_None, State_Loading, State_Error, State_Complete }

/// <summary>Handles all requests for one bundle: loads the bundle, keeps its record, and runs the callbacks.</summary>
public abstract class ResLoader
{
    static int nextId;

    /// <summary>Arguments of the latest request.</summary>
    public object?[]? loadArgs;
    internal LoadAssetCompleteHandler? onComplete;
    internal LoadProgressHandler? onProgress;
    protected ResourcesInfo? info;

    private protected ResourcesModule owner = null!;
    public string bundleName { get; private set; } = "";
    public LoadState state { get; protected internal set; }
    public int id { get; private set; } = nextId++;
    public virtual bool isComplete => state is LoadState.State_Error or LoadState.State_Complete;

    internal void SetModuleAndBundleName(ResourcesModule module, string name) => (owner, bundleName) = (module, name);

    public virtual void LoadBundle() { }
    /// <summary>
    /// Starts to load the bundle. If <paramref name="immediate"/> is true, the caller must then call <see cref="LoadBundle"/>.
    /// Otherwise the loader waits in a queue.
    /// </summary>
    public virtual void Start(bool immediate) => id = nextId++;

    public virtual void Complete()
    {
        FireEvent();
        owner.RemoveFinishedLoader(this);
    }

    public virtual void Error()
    {
        state = LoadState.State_Error;
        FireEvent();
        owner.LogAndRemoveFailedLoader(this);
    }

    /// <summary>
    /// Runs the callbacks of all requests. Removes them first, so that new requests made by a callback are handled separately. If one
    /// callback throws, the others still run.
    /// </summary>
    public void FireEvent()
    {
        var callbacks = onComplete;
        if (callbacks == null) return;
        (onComplete, onProgress) = (null, null);
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
            try { callback(info); }
            catch (Exception failure) { Log.Error(failure); }
    }
}
