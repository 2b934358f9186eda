namespace GameFramework;

/// <summary>
/// Selects the objects that a pool must release: about <paramref name="toReleaseCount"/> of the candidates, and all that were last used before
/// <paramref name="expireTime"/>. The callback may change the order of the list <paramref name="candidates"/>.
/// </summary>
public delegate LinkedList<T>? ReleaseObjectFilterCallback<T>(LinkedList<T> candidates, int toReleaseCount, DateTime expireTime) where T : ObjectBase;

[KnownOutside]
public interface IObjectPool<T> where T : ObjectBase
{
    string Name { get; }
    Type ObjectType { get; }
    int Count { get; }
    int CanReleaseCount { get; }
    bool AllowMultiSpawn { get; }
    float AutoReleaseInterval { get; set; }
    int Capacity { get; set; }
    float ExpireTime { get; set; }
    int Priority { get; set; }

    /// <summary>Adds a new object to the pool. <paramref name="spawned"/>: whether it is in use already.</summary>
    void Register(T obj, bool spawned);
    bool CanSpawn(string name = "");
    /// <summary>Returns an object with this name that isn't in use, and marks it as used. Returns null if there is none.</summary>
    T? Spawn(string name = "");
    void Unspawn(T obj);
    void Unspawn(object target);
    void SetLocked(T obj, bool locked);
    void SetLocked(object target, bool locked);
    void SetPriority(T obj, int priority);
    void SetPriority(object target, int priority);
    void Release();
    void Release(int toReleaseCount);
    void Release(ReleaseObjectFilterCallback<T> filter);
    void Release(int toReleaseCount, ReleaseObjectFilterCallback<T> filter);
    void ReleaseAllUnused();
}
