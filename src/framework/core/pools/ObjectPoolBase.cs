namespace GameFramework;

/// <summary>The members of an object pool that don't depend on the type of its objects.</summary>
public abstract class ObjectPoolBase(string? name)
{
    public virtual string Name { get; } = name ?? "";
    [KnownOutside] public abstract Type ObjectType { get; }
    public abstract int Count { get; }
    /// <summary>The number of objects that can be released, because they are neither in use nor locked.</summary>
    [KnownOutside] public abstract int CanReleaseCount { get; }
    public abstract bool AllowMultiSpawn { get; }
    /// <summary>Seconds of real time between two automatic releases of expired objects. Any other release restarts the interval.</summary>
    public abstract float AutoReleaseInterval { get; set; }
    [KnownOutside] public abstract int Capacity { get; set; }
    /// <summary>Seconds after its last use when an object expires.</summary>
    [KnownOutside] public abstract float ExpireTime { get; set; }
    /// <summary>The pool's priority. Pools with a lower priority release their objects first.</summary>
    [KnownOutside] public abstract int Priority { get; set; }

    /// <summary>Releases expired objects. If the pool still has more than its capacity, also releases unused ones with the lowest priority.</summary>
    public abstract void Release();
    public abstract void Release(int toReleaseCount);
    [KnownOutside] public abstract void ReleaseAllUnused();
    [KnownOutside] public abstract ObjectInfo[] GetAllObjectInfos();
    internal abstract void Update(float elapse, float realElapse);
    internal abstract void Shutdown();
}
