namespace GameFramework;

/// <summary>Something that was asked of a package. Its bundle stays open until the handle is released.</summary>
public abstract class ContentHandle : ContentOperation
{
    readonly Action<ContentHandle> letGo;
    bool isReleased;

    private protected ContentHandle(string location, object?[]? args, Action<ContentHandle> letGo) => (Location, Args, this.letGo) = (location, args ?? [], letGo);

    public string Location { get; }
    /// <summary>What the caller gave along.</summary>
    public object?[] Args { get; }
    /// <summary>The files that it keeps open.</summary>
    internal string[] Files { get; set; } = [];

    /// <summary>Whoever asked may only see that nothing came.</summary>
    private protected override void OnEnded()
    {
        if (Error.Length > 0) Log.Error(Error);
    }

    public void Release()
    {
        if (isReleased) return;
        isReleased = true;
        letGo(this);
    }
}

public sealed class AssetHandle : ContentHandle
{
    internal AssetHandle(string location, object?[]? args, Action<ContentHandle> letGo) : base(location, args, letGo) { }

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
    internal SceneHandle(string location, Action<ContentHandle> letGo) : base(location, null, letGo) { }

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

public sealed class AllAssetsHandle : ContentHandle
{
    internal AllAssetsHandle(string location, Action<ContentHandle> letGo) : base(location, null, letGo) { }

    public event Action<AllAssetsHandle>? Completed;
    public IReadOnlyList<Asset> AllAssetObjects { get; internal set; } = [];

    private protected override void OnEnded()
    {
        base.OnEnded();
        Completed?.Invoke(this);
    }
}
