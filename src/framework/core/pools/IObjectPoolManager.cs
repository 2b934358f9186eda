namespace GameFramework;

/// <summary>
/// Creates, finds and destroys object pools. A pool is identified by the type of its objects and a name, which may be empty.
/// By default, capacity and expiry time are unlimited.
/// </summary>
[KnownOutside]
public interface IObjectPoolManager
{
    int Count { get; }
    bool HasObjectPool<T>(string? name = "") where T : ObjectBase;
    bool HasObjectPool(Type objectType, string? name = "");
    IObjectPool<T>? GetObjectPool<T>(string? name = "") where T : ObjectBase;
    ObjectPoolBase? GetObjectPool(Type objectType, string? name = "");
    /// <summary>Returns all pools. If <paramref name="sort"/> is true, they are sorted by priority, lowest first.</summary>
    ObjectPoolBase[] GetAllObjectPools(bool sort = false);

    /// <summary>Creates a pool that never returns an object that is still in use.</summary>
    IObjectPool<T> CreateSingleSpawnObjectPool<T>(string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0)
        where T : ObjectBase;
    ObjectPoolBase CreateSingleSpawnObjectPool(Type objectType, string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue,
        int priority = 0);
    IObjectPool<T> CreateSingleSpawnObjectPool<T>(string? name, int capacity, int priority) where T : ObjectBase;
    ObjectPoolBase CreateSingleSpawnObjectPool(Type objectType, string? name, int capacity, int priority);
    /// <summary>Creates a pool whose objects can be used by several callers at the same time.</summary>
    IObjectPool<T> CreateMultiSpawnObjectPool<T>(string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0)
        where T : ObjectBase;
    ObjectPoolBase CreateMultiSpawnObjectPool(Type objectType, string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue,
        int priority = 0);
    IObjectPool<T> CreateMultiSpawnObjectPool<T>(string? name, int capacity, int priority) where T : ObjectBase;
    ObjectPoolBase CreateMultiSpawnObjectPool(Type objectType, string? name, int capacity, int priority);

    bool DestroyObjectPool<T>(string? name = "") where T : ObjectBase;
    bool DestroyObjectPool(Type objectType, string? name = "");
    bool DestroyObjectPool<T>(IObjectPool<T> pool) where T : ObjectBase;
    bool DestroyObjectPool(ObjectPoolBase pool);
    void Release();
    void ReleaseAllUnused();
}
