namespace GameFramework;

/// <summary>A pool without the type of its objects.</summary>
[KnownOutside]
public abstract class ObjectPoolBase(string? name)
{
    public virtual string Name { get; } = name ?? "";
    public abstract Type ObjectType { get; }
    public abstract int Count { get; }
    /// <summary>Neither in use nor locked.</summary>
    public abstract int CanReleaseCount { get; }
    public abstract bool AllowMultiSpawn { get; }
    /// <summary>Real seconds without any other release until the pool looks by itself.</summary>
    public abstract float AutoReleaseInterval { get; set; }
    public abstract int Capacity { get; set; }
    /// <summary>Seconds without use after which an object may go.</summary>
    public abstract float ExpireTime { get; set; }
    /// <summary>The order among the pools.</summary>
    public abstract int Priority { get; set; }

    /// <summary>Lets go of expired objects, and of the least wanted ones beyond the capacity.</summary>
    public abstract void Release();
    public abstract void Release(int toReleaseCount);
    public abstract void ReleaseAllUnused();
    public abstract ObjectInfo[] GetAllObjectInfos();
    internal abstract void Update(float elapse, float realElapse);
    internal abstract void Shutdown();
}
