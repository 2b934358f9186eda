/*
 * Keeps a dictionary of pools under a key built from object type and name, so the same name can
 * serve different types. The creation methods all lead to Create, which builds the generic pool by
 * reflection, and lookups and destruction use the same key. The frame update and shutdown are
 * passed on to each pool, while the release methods work through a copy sorted by priority.
 */
using System.Reflection;

namespace GameFramework;

/// <summary>Creates and destroys all object pools, and updates them every frame so that they release expired objects.</summary>
public sealed class ObjectPoolManager : GameFrameModule, IObjectPoolManager
{
    readonly Dictionary<string, ObjectPoolBase> pools = [];

    public int Count => pools.Count;
    public override int Priority => ModulePriority.ObjectPoolPriority;
    public override void Init(object?[] args) => FinishInit();
    public override void Start() { }

    public override void Update(float elapse, float realElapse)
    {
        // Enumerates the dictionary itself, so no pool may be added while this runs, for example
        // by an object that is being released; the enumeration would throw.
        foreach (var pool in pools.Values) pool.Update(elapse, realElapse);
    }

    public override void Shutdown()
    {
        // Objects still in use are released too, so callers must not use them afterwards.
        foreach (var pool in pools.Values) pool.Shutdown();
        pools.Clear();
        IsInitialized = false;
    }

    public bool HasObjectPool<T>(string? name = "") where T : ObjectBase => HasObjectPool(typeof(T), name);
    /// <summary>
    /// Even this query throws if the type is null or isn't derived from ObjectBase, because the key
    /// is checked first.
    /// </summary>
    public bool HasObjectPool(Type objectType, string? name = "") => pools.ContainsKey(GetPoolKey(objectType, name));
    /// <summary>
    /// The cast holds because Create builds the pool for exactly the type that is part of the key.
    /// </summary>
    public IObjectPool<T>? GetObjectPool<T>(string? name = "") where T : ObjectBase => (IObjectPool<T>?)GetObjectPool(typeof(T), name);
    public ObjectPoolBase? GetObjectPool(Type objectType, string? name = "") => pools.GetValueOrDefault(GetPoolKey(objectType, name));
    /// <summary>
    /// Returns a new array, so pools can be created or destroyed while a caller walks through it.
    /// Sorting puts the lowest priority first.
    /// </summary>
    public ObjectPoolBase[] GetAllObjectPools(bool sort = false) => sort ? [.. pools.Values.OrderBy(pool => pool.Priority)] : [.. pools.Values];

    public IObjectPool<T> CreateSingleSpawnObjectPool<T>(
        string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0) where T : ObjectBase =>
        (IObjectPool<T>)Create(typeof(T), name, false, capacity, expireTime, priority);

    public ObjectPoolBase CreateSingleSpawnObjectPool(
        Type objectType, string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0) =>
        Create(objectType, name, false, capacity, expireTime, priority);

    /// <summary>
    /// An int as third argument selects this overload, so it is a priority: ("a", 10, 5) means
    /// priority 5 without expiry, but ("a", 10, 5f) means expiry after 5 seconds.
    /// </summary>
    public IObjectPool<T> CreateSingleSpawnObjectPool<T>(string? name, int capacity, int priority) where T : ObjectBase =>
        CreateSingleSpawnObjectPool<T>(name, capacity, float.MaxValue, priority);

    public ObjectPoolBase CreateSingleSpawnObjectPool(Type objectType, string? name, int capacity, int priority) =>
        CreateSingleSpawnObjectPool(objectType, name, capacity, float.MaxValue, priority);

    public IObjectPool<T> CreateMultiSpawnObjectPool<T>(
        string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0) where T : ObjectBase =>
        (IObjectPool<T>)Create(typeof(T), name, true, capacity, expireTime, priority);

    public ObjectPoolBase CreateMultiSpawnObjectPool(
        Type objectType, string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0) =>
        Create(objectType, name, true, capacity, expireTime, priority);

    public IObjectPool<T> CreateMultiSpawnObjectPool<T>(string? name, int capacity, int priority) where T : ObjectBase =>
        CreateMultiSpawnObjectPool<T>(name, capacity, float.MaxValue, priority);

    public ObjectPoolBase CreateMultiSpawnObjectPool(Type objectType, string? name, int capacity, int priority) =>
        CreateMultiSpawnObjectPool(objectType, name, capacity, float.MaxValue, priority);

    ObjectPoolBase Create(Type objectType, string? name, bool allowMultiSpawn, int capacity, float expireTime, int priority)
    {
        var key = GetPoolKey(objectType, name);
        // The key doesn't include the spawn mode, so a single-spawn and a multi-spawn pool can't
        // share type and name.
        if (pools.ContainsKey(key)) throw new GameFrameworkException($"Already exist object pool '{key}'.");
        // The arguments must match the order and types of the ObjectPool constructor, which the
        // compiler can't check here. DoNotWrapExceptions lets its GameFrameworkException, for
        // example for a negative capacity, reach the caller directly instead of inside a
        // TargetInvocationException. The pool is then not added.
        var pool = (ObjectPoolBase)Activator.CreateInstance(typeof(ObjectPool<>).MakeGenericType(objectType),
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.DoNotWrapExceptions, null,
            [name, allowMultiSpawn, capacity, expireTime, priority], null)!;
        pools.Add(key, pool);
        return pool;
    }

    public bool DestroyObjectPool<T>(string? name = "") where T : ObjectBase => DestroyObjectPool(typeof(T), name);

    public bool DestroyObjectPool(Type objectType, string? name = "")
    {
        var key = GetPoolKey(objectType, name);
        if (!pools.TryGetValue(key, out var pool)) return false;
        // Releases the pool's objects, including those in use, before the pool is forgotten.
        pool.Shutdown();
        return pools.Remove(key);
    }

    public bool DestroyObjectPool<T>(IObjectPool<T> pool) where T : ObjectBase =>
        DestroyObjectPool(typeof(T), (pool ?? throw new GameFrameworkException("Object pool is invalid.")).Name);

    public bool DestroyObjectPool(ObjectPoolBase pool)
    {
        if (pool == null) throw new GameFrameworkException("Object pool is invalid.");
        // The pool is found by type and name rather than by reference.
        return DestroyObjectPool(pool.ObjectType, pool.Name);
    }

    public void Release()
    {
        foreach (var pool in GetAllObjectPools(sort: true)) pool.Release();
    }

    public void ReleaseAllUnused()
    {
        // Ignores capacity and expiry; objects in use or locked stay.
        foreach (var pool in GetAllObjectPools(sort: true)) pool.ReleaseAllUnused();
    }

    static string GetPoolKey(Type objectType, string? name)
    {
        if (objectType == null) throw new GameFrameworkException("Object type is invalid.");
        if (!objectType.IsAssignableTo(typeof(ObjectBase))) throw new GameFrameworkException($"Object type '{objectType.FullName}' is invalid.");
        return Utility.Text.GetFullName(objectType, name);
    }
}
