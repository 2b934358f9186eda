namespace GameFramework;

/// <summary>The result of a request to a content package. Its bundles stay open until the handle is released. A failed request keeps none open.</summary>
public abstract class ContentHandle : ContentOperation
{
    bool isReleased;

    private protected ContentHandle(string location, object?[]? args) => (Location, Args) = (location, args ?? []);

    public string Location { get; }
    /// <summary>Arguments that the caller has passed with the request.</summary>
    public object?[] Args { get; }
    /// <summary>Releases the bundles that this handle keeps open.</summary>
    internal Action? ReleaseAction { get; set; }

    private protected override void OnEnded()
    {
        // Log the error here, because callers may only notice that there is no asset.
        if (Error.Length > 0) Log.Error(Error);
        if (isReleased || Error.Length > 0) Release();
    }

    /// <summary>Releases the bundles of this handle. If the request is still running, they are released when it ends.</summary>
    public void Release()
    {
        isReleased = true;
        if (!IsDone) return;
        ReleaseAction?.Invoke();
        ReleaseAction = null;
    }
}

public sealed class AssetHandle : ContentHandle
{
    internal AssetHandle(string location, object?[]? args) : base(location, args) { }

    /// <summary>Raised in the frame in which the request ends, whether it succeeded or failed.</summary>
    public event Action<AssetHandle>? Completed;

    /// <summary>The loaded asset. Null until the request is done, and if it failed.</summary>
    public Asset? AssetObject { get; internal set; }
    public T? GetAssetObject<T>() where T : Asset => AssetObject as T;

    /// <summary>Returns a copy of the template, or null if the asset isn't a template.</summary>
    public SceneObject? InstantiateSync(SceneObject? parent = null, bool active = true) => (AssetObject as Template)?.Instantiate(parent, active);

    private protected override void OnEnded()
    {
        base.OnEnded();
        Completed?.Invoke(this);
    }

    internal void Finish(string? error) => End(error);
}

public sealed class SceneHandle : ContentHandle
{
    internal SceneHandle(string location) : base(location, null) { }

    public event Action<SceneHandle>? Completed;
    /// <summary>Progress of loading the scene, from 0 to 1.</summary>
    public float Progress => IsDone ? 1 : Load?.Progress ?? 0;
    internal SceneLoad? Load { get; set; }

    private protected override void OnEnded()
    {
        base.OnEnded();
        Completed?.Invoke(this);
    }
}

[KnownOutside("For games whose content comes in versions.")]
public sealed class AllAssetsHandle : ContentHandle
{
    internal AllAssetsHandle(string location) : base(location, null) { }

    public event Action<AllAssetsHandle>? Completed;
    public IReadOnlyList<Asset> AllAssetObjects { get; internal set; } = [];

    private protected override void OnEnded()
    {
        base.OnEnded();
        Completed?.Invoke(this);
    }
}
