namespace GameFramework;

/// <summary>Something that was asked of a package. Its bundle stays open until the handle is released; one that failed holds nothing.</summary>
public abstract class ContentHandle : ContentOperation
{
    bool isReleased;

    private protected ContentHandle(string location, object?[]? args) => (Location, Args) = (location, args ?? []);

    public string Location { get; }
    /// <summary>What the caller gave along.</summary>
    public object?[] Args { get; }
    /// <summary>Lets go of the bundles that it keeps open.</summary>
    internal Action? ReleaseAction { get; set; }

    private protected override void OnEnded()
    {
        // Whoever asked may only see that nothing came.
        if (Error.Length > 0) Log.Error(Error);
        if (isReleased || Error.Length > 0) Release();
    }

    /// <summary>What is still on its way is let go when it comes.</summary>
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

    /// <summary>In the frame in which it ended, well or not.</summary>
    public event Action<AssetHandle>? Completed;

    /// <summary>None until it is done, and when it failed.</summary>
    public Asset? AssetObject { get; internal set; }
    public T? GetAssetObject<T>() where T : Asset => AssetObject as T;

    /// <summary>A copy of the template; none when it is none.</summary>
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
    /// <summary>0 to 1.</summary>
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
