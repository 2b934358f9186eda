/*
 * Counts the spawns of one object, tells it about each spawn and return, and notes when it was
 * last used, from which the pool decides what to release.
 */
namespace GameFramework;

/// <summary>A pooled object and the number of callers that use it at the moment.</summary>
sealed class PooledObjectEntry<T> where T : ObjectBase
{
    public PooledObjectEntry(T obj, bool spawned)
    {
        Object = obj ?? throw new GameFrameworkException("Object is invalid.");
        if (!spawned) return;
        SpawnCount = 1;
        obj.OnSpawn();
    }

    public T Object { get; }
    public int SpawnCount { get; private set; }
    public bool IsInUse => SpawnCount > 0;
    public bool CanRelease => !IsInUse && !Object.Locked;

    public T Spawn()
    {
        SpawnCount++;
        Object.LastUseTime = Clock.Now;
        Object.OnSpawn();
        return Object;
    }

    public void Unspawn()
    {
        if (!IsInUse)
        {
            CLog.Warning($"对象[{Object.Name}]已经归还过");
            return;
        }
        // The count drops only after the callback, so the entry can't be released while OnUnspawn
        // runs.
        Object.OnUnspawn();
        Object.LastUseTime = Clock.Now;
        SpawnCount--;
    }
}
