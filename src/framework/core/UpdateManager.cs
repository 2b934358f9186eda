namespace GameFramework;

/// <summary>
/// Frame and fixed-step handlers for objects that are no components, and the host of their routines. A
/// removal takes effect at the beginning of the next frame's run. The game destroys its object on leaving.
/// </summary>
public sealed class UpdateManager : Component
{
    public delegate void UpdateHandle();

    readonly record struct Entry(int Id, UpdateHandle Handle);

    static UpdateManager? instance;

    readonly List<Entry> forced = [], frames = [], fixedSteps = [];
    readonly HashSet<int> ids = [];
    readonly List<int> goneIds = [];
    readonly List<UpdateHandle> goneHandles = [];
    readonly Dictionary<int, UpdateData> labels = [];
    int lastId;

    /// <summary>Nothing runs and nobody is removed. For games.</summary>
    public bool isPause;

    static UpdateManager() => App.Exited += () => instance = null;

    public static UpdateManager Instance => Helper.GetOrCreatePersistent(ref instance);

    public static int AddHandle(UpdateHandle handle) => Instance.Add(Instance.frames, handle);
    /// <summary>Runs before all others of the frame.</summary>
    [KnownOutside] public static int AddForceHandle(UpdateHandle handle) => Instance.Add(Instance.forced, handle);
    public static int AddFixedHandle(UpdateHandle handle) => Instance.Add(Instance.fixedSteps, handle);

    public static void RemoveHandleById(int id)
    {
        if (instance is { IsAlive: true } && !instance.goneIds.Contains(id)) instance.goneIds.Add(id);
    }

    /// <summary>Takes out one frame handler and one fixed-step handler equal to it.</summary>
    public static void RemoveHandle(UpdateHandle handle)
    {
        if (instance is { IsAlive: true } && !instance.goneHandles.Contains(handle)) instance.goneHandles.Add(handle);
    }

    /// <summary>Names a handler for whoever looks for it in a debugger.</summary>
    [KnownOutside] public static void AddUpdateData(int id, string actionName, string handle)
    {
        if (!Instance.labels.TryAdd(id, new(actionName, handle))) CLog.Error("重复添加：" + id);
    }

    int Add(List<Entry> list, UpdateHandle handle)
    {
        var id = lastId;
        do id++; while (ids.Contains(id));
        lastId = id > int.MaxValue - 2 ? 0 : id;
        ids.Add(id);
        list.Add(new(id, handle));
        return id;
    }

    protected override void OnFrame()
    {
        if (isPause) return;
        RemoveGone();
        Run(forced);
        Run(frames);
    }

    protected override void OnFixedStep()
    {
        if (!isPause) Run(fixedSteps);
    }

    /// <summary>Who is added meanwhile waits for the next run.</summary>
    void Run(List<Entry> list)
    {
        var count = list.Count;
        for (var i = 0; i < count && IsAlive; i++) list[i].Handle();
    }

    void RemoveGone()
    {
        foreach (var id in goneIds)
        {
            if (!ids.Contains(id)) continue;
            if (!Remove(frames, id) && !Remove(forced, id)) Remove(fixedSteps, id);
        }
        goneIds.Clear();
        foreach (var handle in goneHandles)
        {
            if (!Remove(frames, handle)) Remove(forced, handle);
            Remove(fixedSteps, handle);
        }
        goneHandles.Clear();
    }

    bool Remove(List<Entry> list, int id)
    {
        // No closure: sounds and shots come and go all the time.
        var index = list.Count - 1;
        while (index >= 0 && list[index].Id != id) index--;
        return RemoveAt(list, index);
    }

    bool Remove(List<Entry> list, UpdateHandle handle) => RemoveAt(list, list.FindIndex(e => e.Handle == handle));

    bool RemoveAt(List<Entry> list, int index)
    {
        if (index < 0) return false;
        ids.Remove(list[index].Id);
        labels.Remove(list[index].Id);
        list.RemoveAt(index);
        return true;
    }
}
