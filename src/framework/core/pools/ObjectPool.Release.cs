namespace GameFramework;

// Which objects go, and when.
sealed partial class ObjectPool<T>
{
    public override void Release() => Release(Count - capacity);
    public override void Release(int toReleaseCount) => Release(toReleaseCount, DefaultReleaseFilter);
    public void Release(ReleaseObjectFilterCallback<T> filter) => Release(Count - capacity, filter);

    public void Release(int toReleaseCount, ReleaseObjectFilterCallback<T> filter)
    {
        if (filter == null) throw new GameFrameworkException("Release object filter callback is invalid.");
        sinceRelease = 0;
        if (toReleaseCount <= 0 && expireTime == float.MaxValue && filter == DefaultReleaseFilter) return;
        var candidates = new LinkedList<T>(entries.Where(entry => entry.CanRelease).Select(entry => entry.Object));
        foreach (var obj in filter(candidates, Math.Max(0, toReleaseCount), ExpireDate()) ?? [])
        {
            if (obj == null) throw new GameFrameworkException("Can not release null object.");
            var node = entries.First;
            while (node != null && !ReferenceEquals(node.Value.Object, obj)) node = node.Next;
            Drop(node ?? throw new GameFrameworkException("Can not release object which is not found."));
        }
    }

    /// <summary>Nothing is older than the earliest date, which also stands for "never".</summary>
    DateTime ExpireDate()
    {
        var now = Clock.Now;
        return expireTime < (now - DateTime.MinValue).TotalSeconds ? now.AddSeconds(-expireTime) : DateTime.MinValue;
    }

    static LinkedList<T> DefaultReleaseFilter(LinkedList<T> candidates, int toReleaseCount, DateTime expireTime)
    {
        var chosen = new LinkedList<T>();
        if (expireTime > DateTime.MinValue)
            for (var node = candidates.First; node != null;)
            {
                var (obj, next) = (node.Value, node.Next);
                if (obj.LastUseTime <= expireTime)
                {
                    candidates.Remove(node);
                    chosen.AddLast(obj);
                }
                node = next;
            }
        foreach (var obj in candidates.OrderBy(o => o.Priority).ThenBy(o => o.LastUseTime).Take(toReleaseCount - chosen.Count).ToArray())
            chosen.AddLast(obj);
        return chosen;
    }

    public override void ReleaseAllUnused()
    {
        for (var node = entries.First; node != null;)
        {
            var next = node.Next;
            if (node.Value.CanRelease) Drop(node);
            node = next;
        }
    }

    internal override void Shutdown()
    {
        while (entries.First is { } node) Drop(node);
    }

    internal override void Update(float elapse, float realElapse)
    {
        sinceRelease += realElapse;
        if (sinceRelease < AutoReleaseInterval) return;
        CLog.Log($"Object pool '{FullName}' auto release start.");
        Release();
        CLog.Log($"Object pool '{FullName}' auto release complete.");
    }

    void Drop(LinkedListNode<PooledObjectEntry<T>> node)
    {
        var obj = node.Value.Object;
        entries.Remove(node);
        obj.Release();
        CLog.Log($"Object pool '{FullName}' release '{obj.Name}'.");
    }
}
