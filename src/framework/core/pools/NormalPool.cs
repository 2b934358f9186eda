namespace GameFramework;

/// <summary>Reuses copies of templates, for effects and characters that appear often.</summary>
public sealed class NormalPool
{
    readonly Dictionary<string, ResourcesInfo> records = [];
    IObjectPool<NormalPoolObject>? pool;
    SceneObject? root;
    string name = "";
    bool usesResourcesModule;

    static ObjectPoolManager Manager => GameFrameEntry.GetModule<ObjectPoolManager>();

    /// <summary>Creates the pool. Copies that aren't in use become hidden children of <paramref name="poolRoot"/>.</summary>
    public void CreateObjectPool(string poolName, int capacity, float expireTime, SceneObject? poolRoot, bool loadsThroughResourcesModule)
    {
        (name, root, usesResourcesModule) = (poolName, poolRoot, loadsThroughResourcesModule);
        pool = Manager.CreateSingleSpawnObjectPool<NormalPoolObject>(name);
        (pool.AutoReleaseInterval, pool.Capacity, pool.ExpireTime, pool.Priority) = (expireTime, capacity, expireTime, 0);
        records.Clear();
    }

    /// <summary>
    /// Passes a copy of the template to <paramref name="result"/>: at once if an unused one exists, otherwise after the template was loaded.
    /// Doesn't call <paramref name="result"/> if the template doesn't exist.
    /// </summary>
    public void Spawn(string path, Action<SceneObject>? result)
    {
        if (TakeUnusedCopy(path) is { } free) result?.Invoke(free);
        else Load(path, result);
    }

    void Load(string path, Action<SceneObject>? result)
    {
        var requestedPool = pool;
        if (!usesResourcesModule || !IContentLoader.Current.UsesBundles) IContentLoader.Current.LoadTemplateCopy(path, UseLoadedCopy);
        else if (records.TryGetValue(path, out var known)) UseLoadedCopy(known.Instantiate(false));
        else GameFrameEntry.GetModule<ResourcesModule>().LoadPrefab(path, record =>
        {
            if (record == null) return;
            // Keep one reference to each template. Release this one if the pool was destroyed in the meantime, or another request has loaded the template, too.
            if (requestedPool != pool || !records.TryAdd(path, record)) GameFrameEntry.GetModule<ResourcesModule>().UnloadUnusedBundle(record);
            if (requestedPool == pool) UseLoadedCopy(record.Instantiate(false));
        });

        void UseLoadedCopy(SceneObject? copy)
        {
            if (copy != null && RegisterOrDestroyIfPoolClosed(requestedPool, path, copy).IsAlive) result?.Invoke(copy);
        }
    }

    /// <summary>Returns a copy of the template. The copy is destroyed already if the pool was destroyed while the template was loading.</summary>
    [KnownOutside] public async Task<SceneObject> Spawn(string path)
    {
        if (TakeUnusedCopy(path) is { } free) return free;
        var requestedPool = pool;
        return RegisterOrDestroyIfPoolClosed(requestedPool, path, await IContentLoader.Current.LoadTemplateCopy(path));
    }

    SceneObject? TakeUnusedCopy(string path)
    {
        while (pool!.Spawn(path) is { } free)
        {
            if (free.Copy.IsAlive) return free.Copy;
            // The copies were destroyed together with the scene that contained them, so remove all of them from the pool.
            pool.Unspawn(free.Target);
            pool.Release(0, static (candidates, _, _) => new(candidates.Where(static parked => !parked.Copy.IsAlive)));
        }
        return null;
    }

    SceneObject RegisterOrDestroyIfPoolClosed(IObjectPool<NormalPoolObject>? requestedPool, string path, SceneObject copy)
    {
        if (requestedPool == pool) pool!.Register(new(path, copy, root), spawned: true);
        else copy.Destroy();
        return copy;
    }

    public void UnSpawn(SceneObject copy) => pool!.Unspawn((object)copy);

    public void DestroyObjectPool()
    {
        Manager.DestroyObjectPool<NormalPoolObject>(name);
        pool = null;
        root?.Destroy();
        foreach (var record in records.Values) GameFrameEntry.GetModule<ResourcesModule>().UnloadUnusedBundle(record);
        records.Clear();
    }
}

sealed class NormalPoolObject(string path, SceneObject copy, SceneObject? root) : ObjectBase(path, copy)
{
    SceneObject? lastParent;

    public SceneObject Copy => copy;

    public override void OnSpawn()
    {
        if (!copy.IsAlive) return;
        if (lastParent is { IsAlive: true }) copy.SetParent(lastParent);
        copy.SetActive(true);
    }

    public override void OnUnspawn()
    {
        if (!copy.IsAlive) return;
        lastParent = copy.Parent;
        copy.SetActive(false);
        copy.SetParent(root is { IsAlive: true } ? root : null);
    }

    public override void Release() => copy.Destroy();
}
