/*
 * Takes entries out of the pool and releases their objects: by count, by age, through a caller's
 * filter, or all at shutdown. Update adds up real time and calls Release once AutoReleaseInterval
 * is reached. Counted and filtered releases reset sinceRelease, so a manual one postpones the
 * automatic one. Each path ends in Drop.
 */
namespace GameFramework;

// Which objects go, and when.
sealed partial class ObjectPool<T>
{
    public override void Release() => Release(Count - capacity);
    public void Release(ReleaseObjectFilterCallback<T> filter) => Release(Count - capacity, filter);

    /// <summary>Runs whenever an object comes back: what has expired goes, then the least wanted, up to the count.</summary>
    public override void Release(int toReleaseCount)
    {
        sinceRelease = 0;
        var before = Count;
        DropUnusedSince(ExpireDate());
        // Expired objects count towards the number: with 10 objects and capacity 7, 3 must go, and
        // if 2 had expired, one more follows. Below capacity the number is negative, so only
        // expired ones go.
        for (var left = toReleaseCount - (before - Count); left > 0 && FindLeastWanted() is { } node; left--) Drop(node);
    }

    public void Release(int toReleaseCount, ReleaseObjectFilterCallback<T> filter)
    {
        if (filter == null) throw new GameFrameworkException("Release object filter callback is invalid.");
        sinceRelease = 0;
        // The filter gets a separate list, so reordering it leaves entries untouched. Expired
        // objects stay unless the filter returns them.
        var candidates = new LinkedList<T>(entries.Where(entry => entry.CanRelease).Select(entry => entry.Object));
        foreach (var obj in filter(candidates, Math.Max(0, toReleaseCount), ExpireDate()) ?? [])
        {
            if (obj == null) throw new GameFrameworkException("Can not release null object.");
            var node = entries.First;
            while (node != null && !ReferenceEquals(node.Value.Object, obj)) node = node.Next;
            Drop(node ?? throw new GameFrameworkException("Can not release object which is not found."));
        }
    }

    public override void ReleaseAllUnused() => DropUnusedSince(DateTime.MaxValue);

    /// <summary>Nothing is older than the earliest date, which also stands for "never".</summary>
    DateTime ExpireDate()
    {
        var now = Clock.Now;
        // Subtracting an expireTime as large as float.MaxValue would leave DateTime's range and
        // throw, hence the comparison first.
        return expireTime < (now - DateTime.MinValue).TotalSeconds ? now.AddSeconds(-expireTime) : DateTime.MinValue;
    }

    void DropUnusedSince(DateTime date)
    {
        for (var node = entries.First; node != null;)
        {
            // Read before Drop, because removing a node clears its Next and would end the loop
            // early.
            var next = node.Next;
            if (node.Value.CanRelease && node.Value.Object.LastUseTime <= date) Drop(node);
            node = next;
        }
    }

    /// <summary>Of the lowest priority, and among these the longest without use.</summary>
    LinkedListNode<PooledObjectEntry<T>>? FindLeastWanted()
    {
        LinkedListNode<PooledObjectEntry<T>>? least = null;
        for (var node = entries.First; node != null; node = node.Next)
            if (node.Value.CanRelease && (least == null || IsLessWanted(node.Value.Object, least.Value.Object))) least = node;
        return least;
    }

    static bool IsLessWanted(T obj, T other) =>
        obj.Priority < other.Priority || obj.Priority == other.Priority && obj.LastUseTime < other.LastUseTime;

    /// <summary>
    /// Doesn't check CanRelease, so nothing stays behind.
    /// </summary>
    internal override void Shutdown()
    {
        while (entries.First is { } node) Drop(node);
    }

    internal override void Update(float elapse, float realElapse)
    {
        sinceRelease += realElapse;
        if (sinceRelease < AutoReleaseInterval) return;
        CLog.DefaultLog($"Object pool '{FullName}' auto release start.");
        Release();
        CLog.DefaultLog($"Object pool '{FullName}' auto release complete.");
    }

    void Drop(LinkedListNode<PooledObjectEntry<T>> node)
    {
        var obj = node.Value.Object;
        // Removed first, so the pool no longer holds the object while it is released.
        entries.Remove(node);
        obj.Release();
        CLog.DefaultLog($"Object pool '{FullName}' release '{obj.Name}'.");
    }
}
