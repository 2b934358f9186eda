namespace GameFramework;

/// <summary>Keeps objects for another use, until they expire or are too many.</summary>
sealed partial class ObjectPool<T> : ObjectPoolBase, IObjectPool<T> where T : ObjectBase
{
    readonly LinkedList<PooledObjectEntry<T>> entries = new();
    int capacity;
    float expireTime, sinceRelease;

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

    public void Register(T obj, bool spawned)
    {
        entries.AddLast(new PooledObjectEntry<T>(obj, spawned));
        Release();
    }

    public bool CanSpawn(string name = "") => FindFree(name) != null;
    public T? Spawn(string name = "") => FindFree(name)?.Spawn();

    PooledObjectEntry<T>? FindFree(string name)
    {
        foreach (var entry in entries)
            if (entry.Object.Name == name && (AllowMultiSpawn || !entry.IsInUse)) return entry;
        return null;
    }

    public void Unspawn(T obj) => Unspawn((obj ?? throw new GameFrameworkException("Object is invalid.")).HashCode);

    public void Unspawn(int hashCode)
    {
        if (hashCode == 0) throw new GameFrameworkException("Target is invalid.");
        foreach (var entry in entries)
        {
            if (entry.Object.HashCode != hashCode) continue;
            GiveBack(entry);
            return;
        }
        throw NotFound();
    }

    public void Unspawn(object target)
    {
        if (target == null) throw new GameFrameworkException("Target is invalid.");
        if (entries.Count > 0) GiveBack(FindTarget(target));
    }

    void GiveBack(PooledObjectEntry<T> entry)
    {
        entry.Unspawn();
        Release();
    }

    public void SetLocked(T obj, bool locked) => SetLocked((obj ?? throw new GameFrameworkException("Object is invalid.")).Target, locked);

    public void SetLocked(object target, bool locked)
    {
        var obj = FindTarget(target).Object;
        CLog.DefaultLog($"Object pool '{FullName}' set locked '{obj.Name}' to '{locked}.");
        obj.Locked = locked;
    }

    public void SetPriority(T obj, int priority) => SetPriority((obj ?? throw new GameFrameworkException("Object is invalid.")).Target, priority);

    public void SetPriority(object target, int priority)
    {
        var obj = FindTarget(target).Object;
        CLog.DefaultLog($"Object pool '{FullName}' set priority '{obj.Name}' to '{priority}.");
        obj.Priority = priority;
    }

    PooledObjectEntry<T> FindTarget(object target)
    {
        if (target == null) throw new GameFrameworkException("Target is invalid.");
        foreach (var entry in entries)
            if (ReferenceEquals(entry.Object.Target, target)) return entry;
        throw NotFound();
    }

    GameFrameworkException NotFound() => new($"Can not find target in object pool '{FullName}'.");

    public override ObjectInfo[] GetAllObjectInfos() =>
        [.. entries.Select(e => new ObjectInfo(e.Object.Name, e.Object.Locked, e.Object.Priority, e.Object.LastUseTime, e.SpawnCount))];
}
