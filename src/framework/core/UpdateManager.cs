namespace GameFramework;

/// <summary>
/// Calls handlers every frame or every fixed time step, for objects that aren't components. Such objects can also start their routines on this component.
/// Removed handlers are called until the next frame begins. <see cref="GameStartEntry"/> destroys this component's object when a game ends, and so removes all
/// handlers.
/// </summary>
public sealed class UpdateManager : Component
{
    public delegate void UpdateHandle();

    readonly record struct Entry(int Id, UpdateHandle Handle);

    static UpdateManager? instance;

    readonly List<Entry> forced = [], frames = [], fixedSteps = [];
    readonly HashSet<int> ids = [];
    readonly List<int> removedIds = [];
    readonly List<UpdateHandle> removedHandles = [];
    readonly Dictionary<int, UpdateData> labels = [];
    int lastId;

    /// <summary>Whether all handlers are paused. Removals also wait until it is false again. Neither game here sets it.</summary>
    public bool isPause;

    static UpdateManager() => App.Exited += () => instance = null;

    public static UpdateManager Instance => Helper.GetOrCreatePersistentComponent(ref instance);

    /// <summary>Adds a handler that is called every frame. Returns its ID.</summary>
    public static int AddHandle(UpdateHandle handle) => Instance.Add(Instance.frames, handle);
    /// <summary>Adds a handler that is called every frame, before the handlers of <see cref="AddHandle"/>. Returns its ID.</summary>
    [KnownOutside] public static int AddForceHandle(UpdateHandle handle) => Instance.Add(Instance.forced, handle);
    /// <summary>Adds a handler that is called every fixed time step. Returns its ID.</summary>
    public static int AddFixedHandle(UpdateHandle handle) => Instance.Add(Instance.fixedSteps, handle);

    public static void RemoveHandleById(int id)
    {
        if (instance is { IsAlive: true } && !instance.removedIds.Contains(id)) instance.removedIds.Add(id);
    }

    /// <summary>Removes a handler from the frame handlers and from the fixed-step handlers. If it was added several times, removes it once from each.</summary>
    public static void RemoveHandle(UpdateHandle handle)
    {
        if (instance is { IsAlive: true } && !instance.removedHandles.Contains(handle)) instance.removedHandles.Add(handle);
    }

    /// <summary>Stores descriptions of a handler, which are only visible in a debugger.</summary>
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
        ApplyRemovals();
        RunHandlers(forced);
        RunHandlers(frames);
    }

    protected override void OnFixedStep()
    {
        if (!isPause) RunHandlers(fixedSteps);
    }

    /// <summary>Calls all handlers of a list. Handlers that are added during this call run for the first time in the next frame or step.</summary>
    void RunHandlers(List<Entry> list)
    {
        var count = list.Count;
        for (var i = 0; i < count && IsAlive; i++) list[i].Handle();
    }

    void ApplyRemovals()
    {
        foreach (var id in removedIds)
        {
            if (!ids.Contains(id)) continue;
            if (!Remove(frames, id) && !Remove(forced, id)) Remove(fixedSteps, id);
        }
        removedIds.Clear();
        foreach (var handle in removedHandles)
        {
            if (!Remove(frames, handle)) Remove(forced, handle);
            Remove(fixedSteps, handle);
        }
        removedHandles.Clear();
    }

    bool Remove(List<Entry> list, int id)
    {
        // A loop instead of FindIndex, whose lambda would allocate memory: sounds and shots remove their handlers all the time.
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
