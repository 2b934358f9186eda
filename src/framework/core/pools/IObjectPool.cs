namespace GameFramework;

/// <summary>
/// Selects the objects that a pool must release: about <paramref name="toReleaseCount"/> of the candidates, and all that were last used before
/// <paramref name="expireTime"/>. The callback may change the order of the list <paramref name="candidates"/>.
/// </summary>
public delegate LinkedList<T>? ReleaseObjectFilterCallback<T>(LinkedList<T> candidates, int toReleaseCount, DateTime expireTime) where T : ObjectBase;

public interface IObjectPool<T> where T : ObjectBase
{
    [KnownOutside] string Name { get; }
    [KnownOutside] Type ObjectType { get; }
    [KnownOutside] int Count { get; }
    [KnownOutside] int CanReleaseCount { get; }
    [KnownOutside] bool AllowMultiSpawn { get; }
    float AutoReleaseInterval { get; set; }
    int Capacity { get; set; }
    float ExpireTime { get; set; }
    int Priority { get; set; }

    /// <summary>Adds a new object to the pool. <paramref name="spawned"/>: whether it is in use already.</summary>
    void Register(T obj, bool spawned);
    [KnownOutside] bool CanSpawn(string name = "");
    /// <summary>Returns an object with this name that isn't in use, and marks it as used. Returns null if there is none.</summary>
    T? Spawn(string name = "");
    [KnownOutside] void Unspawn(T obj);
    void Unspawn(object target);
    [KnownOutside] void SetLocked(T obj, bool locked);
    [KnownOutside] void SetLocked(object target, bool locked);
    [KnownOutside] void SetPriority(T obj, int priority);
    [KnownOutside] void SetPriority(object target, int priority);
    [KnownOutside] void Release();
    [KnownOutside] void Release(int toReleaseCount);
    [KnownOutside] void Release(ReleaseObjectFilterCallback<T> filter);
    void Release(int toReleaseCount, ReleaseObjectFilterCallback<T> filter);
    [KnownOutside] void ReleaseAllUnused();
}
