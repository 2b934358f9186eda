/*
 * Reuses objects that callers register, spawn and unspawn, holding them as entries in one linked
 * list in order of registration. Changes to capacity or expiry time, registrations and returns all
 * end in Release, which drops expired entries first and then the least important unused ones until
 * the capacity is met. Entries that are in use or locked survive this, so the pool can stay above
 * its capacity. Update adds up real time and starts the same release once the interval has passed.
 * Lookups scan the list, so their cost grows with the number of entries.
 */
namespace GameFramework;

/// <summary>Keeps objects so that they can be reused. Releases unused ones when they expire or when the pool has more than its capacity.</summary>
sealed class ObjectPool<T> : ObjectPoolBase, IObjectPool<T> where T : ObjectBase
{
    readonly LinkedList<PooledObjectEntry<T>> entries = new();
    int capacity;
    float expireTime, sinceRelease;

    /// <summary>
    /// AutoReleaseInterval starts out equal to the expiry time but is independent afterwards:
    /// setting ExpireTime later doesn't change it. The setters of Capacity and ExpireTime reject
    /// negative values, so a bad argument makes the construction fail.
    /// </summary>
    public ObjectPool(string? name, bool allowMultiSpawn, int capacity, float expireTime, int priority) : base(name)
    {
        AllowMultiSpawn = allowMultiSpawn;
        AutoReleaseInterval = expireTime;
        Capacity = capacity;
        ExpireTime = expireTime;
        Priority = priority;
    }

    public override Type ObjectType => typeof(T);
    public override int Count => entries.Count;
    public override int CanReleaseCount => entries.Count(entry => entry.CanRelease);
    public override bool AllowMultiSpawn { get; }
    public override float AutoReleaseInterval { get; set; }
    public override int Priority { get; set; }

    public override int Capacity
    {
        get => capacity;
        set
        {
            if (value < 0) throw new GameFrameworkException("Capacity is invalid.");
            if (capacity == value) return;
            capacity = value;
            Release();
        }
    }

    public override float ExpireTime
    {
        get => expireTime;
        set
        {
            if (value < 0) throw new GameFrameworkException("ExpireTime is invalid.");
            if (expireTime == value) return;
            expireTime = value;
            Release();
        }
    }

    string FullName => Utility.Text.GetFullName<T>(Name);

    /// <summary>
    /// The new object takes part in the release that follows. With capacity 2, two entries in use
    /// and a third registered unspawned and unlocked, Count - capacity is 1 and the newcomer itself
    /// is released at once.
    /// </summary>
    public void Register(T obj, bool spawned)
    {
        entries.AddLast(new PooledObjectEntry<T>(obj, spawned));
        Release();
    }

    public bool CanSpawn(string name = "") => FindSpawnable(name) != null;
    /// <summary>
    /// Returns null if no entry matches; the pool doesn't create objects, so the caller must then
    /// make one and register it.
    /// </summary>
    public T? Spawn(string name = "") => FindSpawnable(name)?.Spawn();

    /// <summary>
    /// Takes the earliest registered match. A lock doesn't matter here, because it only prevents
    /// release.
    /// </summary>
    PooledObjectEntry<T>? FindSpawnable(string name)
    {
        foreach (var entry in entries)
            if (entry.Object.Name == name && (AllowMultiSpawn || !entry.IsInUse)) return entry;
        return null;
    }

    public void Unspawn(T obj) => Unspawn((obj ?? throw new GameFrameworkException("Object is invalid.")).HashCode);

    /// <summary>
    /// Finds the entry by the object's own HashCode, whereas the overload for a target compares
    /// references. Zero is rejected as an invalid code.
    /// </summary>
    public void Unspawn(int hashCode)
    {
        if (hashCode == 0) throw new GameFrameworkException("Target is invalid.");
        foreach (var entry in entries)
        {
            if (entry.Object.HashCode != hashCode) continue;
            ReturnAndReleaseSurplus(entry);
            return;
        }
        throw CreateNotFoundException();
    }

    public void Unspawn(object target)
    {
        if (target == null) throw new GameFrameworkException("Target is invalid.");
        // An empty pool ignores the call, but a pool with entries throws if none of them holds the
        // target.
        if (entries.Count > 0) ReturnAndReleaseSurplus(GetEntryOrThrow(target));
    }

    void ReturnAndReleaseSurplus(PooledObjectEntry<T> entry)
    {
        entry.Unspawn();
        Release();
    }

    public void SetLocked(T obj, bool locked) => SetLocked((obj ?? throw new GameFrameworkException("Object is invalid.")).Target, locked);

    /// <summary>
    /// Unlocking doesn't release anything by itself; the object only becomes a candidate for the
    /// next release.
    /// </summary>
    public void SetLocked(object target, bool locked)
    {
        var obj = GetEntryOrThrow(target).Object;
        CLog.DefaultLog($"Object pool '{FullName}' set locked '{obj.Name}' to '{locked}.");
        obj.Locked = locked;
    }

    public void SetPriority(T obj, int priority) => SetPriority((obj ?? throw new GameFrameworkException("Object is invalid.")).Target, priority);

    public void SetPriority(object target, int priority)
    {
        var obj = GetEntryOrThrow(target).Object;
        CLog.DefaultLog($"Object pool '{FullName}' set priority '{obj.Name}' to '{priority}.");
        obj.Priority = priority;
    }

    PooledObjectEntry<T> GetEntryOrThrow(object target)
    {
        if (target == null) throw new GameFrameworkException("Target is invalid.");
        // Compares by reference, so a target that is merely equal to the registered one isn't
        // found.
        foreach (var entry in entries)
            if (ReferenceEquals(entry.Object.Target, target)) return entry;
        throw CreateNotFoundException();
    }

    GameFrameworkException CreateNotFoundException() => new($"Can not find target in object pool '{FullName}'.");

    public override ObjectInfo[] GetAllObjectInfos() =>
        [.. entries.Select(e => new ObjectInfo(e.Object.Name, e.Object.Locked, e.Object.Priority, e.Object.LastUseTime, e.SpawnCount))];

    // Releasing objects

    public override void Release() => Release(Count - capacity);
    public void Release(ReleaseObjectFilterCallback<T> filter) => Release(Count - capacity, filter);

    /// <summary>
    /// Releases all expired objects. If these are fewer than <paramref name="toReleaseCount"/>, also releases unused ones with the lowest priority.
    /// Called whenever an object is returned to the pool.
    /// </summary>
    public override void Release(int toReleaseCount)
    {
        sinceRelease = 0;
        var before = Count;
        ReleaseUnusedSince(GetExpiryCutoff());
        // Expired objects count towards the goal. With 10 entries, capacity 6 and 3 expired, the
        // goal is 4 and one more is released here. The loop ends early when only used or locked
        // entries are left.
        for (var left = toReleaseCount - (before - Count); left > 0 && FindLeastImportantUnused() is { } node; left--) RemoveAndReleaseEntry(node);
    }

    public void Release(int toReleaseCount, ReleaseObjectFilterCallback<T> filter)
    {
        if (filter == null) throw new GameFrameworkException("Release object filter callback is invalid.");
        sinceRelease = 0;
        // The filter gets a separate list, so it can change that list without affecting the pool,
        // and entries can be removed while its result is read.
        var candidates = new LinkedList<T>(entries.Where(entry => entry.CanRelease).Select(entry => entry.Object));
        foreach (var obj in filter(candidates, Math.Max(0, toReleaseCount), GetExpiryCutoff()) ?? [])
        {
            // Objects released before a null or unknown object turns up stay released. Naming an
            // object twice also throws if it was registered once, because its entry is gone by
            // then.
            if (obj == null) throw new GameFrameworkException("Can not release null object.");
            var node = entries.First;
            while (node != null && !ReferenceEquals(node.Value.Object, obj)) node = node.Next;
            RemoveAndReleaseEntry(node ?? throw new GameFrameworkException("Can not release object which is not found."));
        }
    }

    public override void ReleaseAllUnused() => ReleaseUnusedSince(DateTime.MaxValue);

    /// <summary>Returns the date before which unused objects are expired. If objects never expire, returns the earliest possible date.</summary>
    DateTime GetExpiryCutoff()
    {
        var now = Clock.Now;
        // Subtracting a huge expiry time such as float.MaxValue would leave the range of DateTime
        // and throw, hence the comparison first. With 60 seconds at 12:00:00 the cutoff is
        // 11:59:00.
        return expireTime < (now - DateTime.MinValue).TotalSeconds ? now.AddSeconds(-expireTime) : DateTime.MinValue;
    }

    void ReleaseUnusedSince(DateTime date)
    {
        for (var node = entries.First; node != null;)
        {
            // Removing a node clears its link to the next one, so the link must be read first.
            var next = node.Next;
            if (node.Value.CanRelease && node.Value.Object.LastUseTime <= date) RemoveAndReleaseEntry(node);
            node = next;
        }
    }

    /// <summary>Returns the unused object with the lowest priority. If several have it, returns the one that was last used the longest time ago.</summary>
    LinkedListNode<PooledObjectEntry<T>>? FindLeastImportantUnused()
    {
        LinkedListNode<PooledObjectEntry<T>>? least = null;
        for (var node = entries.First; node != null; node = node.Next)
            if (node.Value.CanRelease && (least == null || IsLessImportant(node.Value.Object, least.Value.Object))) least = node;
        return least;
    }

    static bool IsLessImportant(T obj, T other) =>
        obj.Priority < other.Priority || obj.Priority == other.Priority && obj.LastUseTime < other.LastUseTime;

    /// <summary>
    /// Releases objects even if they are in use or locked, unlike the other releases.
    /// </summary>
    internal override void Shutdown()
    {
        while (entries.First is { } node) RemoveAndReleaseEntry(node);
    }

    internal override void Update(float elapse, float realElapse)
    {
        sinceRelease += realElapse;
        // Release sets the elapsed time back to zero, which starts the next interval.
        if (sinceRelease < AutoReleaseInterval) return;
        CLog.DefaultLog($"Object pool '{FullName}' auto release start.");
        Release();
        CLog.DefaultLog($"Object pool '{FullName}' auto release complete.");
    }

    void RemoveAndReleaseEntry(LinkedListNode<PooledObjectEntry<T>> node)
    {
        var obj = node.Value.Object;
        // The entry leaves the list before its object is released, so code that runs during the
        // release no longer finds it in the pool.
        entries.Remove(node);
        obj.Release();
        CLog.DefaultLog($"Object pool '{FullName}' release '{obj.Name}'.");
    }
}
