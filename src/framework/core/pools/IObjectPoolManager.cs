namespace GameFramework;

/// <summary>
/// Finds pools by the type of their objects and a name, which may be empty. Pools take what isn't said as
/// unlimited: name the arguments that matter.
/// </summary>
[KnownOutside]
public interface IObjectPoolManager
{
    int Count { get; }
    bool HasObjectPool<T>(string? name = "") where T : ObjectBase;
    bool HasObjectPool(Type objectType, string? name = "");
    IObjectPool<T>? GetObjectPool<T>(string? name = "") where T : ObjectBase;
    ObjectPoolBase? GetObjectPool(Type objectType, string? name = "");
    /// <summary>All pools; on request by their priority, the lowest first.</summary>
    ObjectPoolBase[] GetAllObjectPools(bool sort = false);

    /// <summary>A pool that hands out an object to one user at a time.</summary>
    IObjectPool<T> CreateSingleSpawnObjectPool<T>(string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0)
        where T : ObjectBase;
    ObjectPoolBase CreateSingleSpawnObjectPool(Type objectType, string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue,
        int priority = 0);
    IObjectPool<T> CreateSingleSpawnObjectPool<T>(string? name, int capacity, int priority) where T : ObjectBase;
    ObjectPoolBase CreateSingleSpawnObjectPool(Type objectType, string? name, int capacity, int priority);
    /// <summary>A pool that may hand out an object that is in use.</summary>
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
