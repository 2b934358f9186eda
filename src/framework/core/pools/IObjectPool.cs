namespace GameFramework;

/// <summary>Chooses what goes: of the candidates, which it may reorder, about so many, and whatever was last used before the expiry.</summary>
public delegate LinkedList<T>? ReleaseObjectFilterCallback<T>(LinkedList<T> candidates, int toReleaseCount, DateTime expireTime) where T : ObjectBase;

public interface IObjectPool<T> where T : ObjectBase
{
    string Name { get; }
    [KnownOutside] Type ObjectType { get; }
    [KnownOutside] int Count { get; }
    [KnownOutside] int CanReleaseCount { get; }
    [KnownOutside] bool AllowMultiSpawn { get; }
    float AutoReleaseInterval { get; set; }
    int Capacity { get; set; }
    float ExpireTime { get; set; }
    int Priority { get; set; }

    /// <summary>Takes a new object in, in use or free.</summary>
    void Register(T obj, bool spawned);
    [KnownOutside] bool CanSpawn(string name = "");
    /// <summary>The first free object of that name; none when there is no such.</summary>
    T? Spawn(string name = "");
    [KnownOutside] void Unspawn(T obj);
    void Unspawn(object target);
    void SetLocked(T obj, bool locked);
    void SetLocked(object target, bool locked);
    void SetPriority(T obj, int priority);
    void SetPriority(object target, int priority);
    [KnownOutside] void Release();
    [KnownOutside] void Release(int toReleaseCount);
    [KnownOutside] void Release(ReleaseObjectFilterCallback<T> filter);
    void Release(int toReleaseCount, ReleaseObjectFilterCallback<T> filter);
    [KnownOutside] void ReleaseAllUnused();
}
