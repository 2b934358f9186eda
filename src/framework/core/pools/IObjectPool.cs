namespace GameFramework;

/// <summary>Chooses what goes: of the candidates, which it may reorder, about so many, and whatever was last used before the expiry.</summary>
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

    /// <summary>Takes a new object in, in use or free.</summary>
    void Register(T obj, bool spawned);
    bool CanSpawn(string name = "");
    /// <summary>The first free object of that name; none when there is no such.</summary>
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
