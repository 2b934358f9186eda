namespace GameFramework;

/// <summary>
/// Shows effects by their IDs in the running game's table. Each effect that is shown gets a unique ID, by which it can be closed before its end.
/// </summary>
public sealed class EffectModule : GameFrameModule
{
    const int None = 0, Inherited = -1, Untouched = -9999;

    readonly Dictionary<int, BaseEffect> active = [];
    readonly List<(BaseEffect Effect, int Uid, double End)> scheduledEnds = [];
    readonly Action<BaseEffect> onEnded;

    public EffectModule() => onEnded = ended => active.Remove(ended.UID);

    public override int Priority => ModulePriority.EffectModule;
    public override void Start() { }

    public override void Update(float elapse, float realElapse)
    {
        for (var i = scheduledEnds.Count - 1; i >= 0; i--)
        {
            var (effect, uid, end) = scheduledEnds[i];
            // The effect may have been closed since then, and reused with a new UID.
            var isOver = effect.IsDisposed || effect.UID != uid;
            if (!isOver && Clock.Time < end) continue;
            scheduledEnds.RemoveAt(i);
            if (!isOver) effect.End();
        }
    }

    /// <summary>Schedules the end of an effect after its duration in the table.</summary>
    internal void ScheduleEnd(BaseEffect effect) => scheduledEnds.Add((effect, effect.UID, Clock.Time + effect.Config.duration));

    public override void Init(object?[] args)
    {
        (data, isRead) = ([], false);
        FinishInit();
    }

    public override void Shutdown()
    {
        CloseAll();
        data.Clear();
        scheduledEnds.Clear();
        pools.Clear();
        DestroyRoots();
        IsInitialized = false;
    }

    public int Show(int id, SceneObject? parent = null) => Show(id, default, parent, Inherited, Inherited);
    public int Show(int id, Vector3 pos, SceneObject? parent = null, int layer = Inherited, int order = Inherited) =>
        Show(id, pos, default, parent, layer, order);
    public int Show(int id, Vector3 pos, Vector3 rot, SceneObject? parent, int layer, int order) => Show(id, pos, rot, default, 0, parent, layer, order);

    /// <summary>
    /// Shows an effect and returns its unique ID, or 0 if there is no such effect. Flying effects and lines end at <paramref
    /// name="target"/>, a point in the world. An order of -1 means just above the surrounding canvas, and -9999 keeps the template's
    /// own orders. Layer -1 is the topmost sorting layer.
    /// </summary>
    public int Show(int id, Vector3 pos, Vector3 rot, Vector3 target, float time, SceneObject? parent, int layer, int order)
    {
        var idle = parent == null ? GetOrCreatePool(id, layer, order) : null;
        if (TakeUnusedEffect(idle, pos, rot) is not { } effect)
        {
            effect = Create(id, pos, rot, target, time, parent, layer, order, idle);
            if (effect == null) return None;
        }
        effect.onComplete = onEnded;
        active[effect.UID] = effect;
        effect.Start();
        var uid = effect.UID;
        if (parent != null) RegisterCloseWithListRow(parent, id, uid);
        return uid;
    }

    // A method of its own, because inside Show the lambda would allocate memory for every effect, also for those without a parent.
    void RegisterCloseWithListRow(SceneObject parent, int id, int uid) => RecyclingList.RegisterCellCleanup((parent, id), () => Close(uid));

    // Pool of effects in the world: battles show the same ones again and again. An effect is only reused if no caller has got a reference to it. Otherwise the
    // caller could still change or end it, and the next effect would keep the changes.

    readonly Dictionary<(int Id, int Layer, int Order), Stack<BaseEffect>> pools = [];

    Stack<BaseEffect> GetOrCreatePool(int id, int layer, int order)
    {
        if (!pools.TryGetValue((id, layer, order), out var idle)) pools[(id, layer, order)] = idle = [];
        return idle;
    }

    static BaseEffect? TakeUnusedEffect(Stack<BaseEffect>? idle, Vector3 pos, Vector3 rot)
    {
        while (idle?.TryPop(out var effect) == true)
            if (effect.TryReuse(pos, rot)) return effect;
        return null;
    }

    /// <summary>Creates and starts an effect for a caller that closes it: <see cref="Close"/> and <see cref="CloseAll"/> don't affect it.</summary>
    [KnownOutside]
    public T? CreateEffect<T>(int id, Vector3 pos, Vector3 rot, Vector3 target, float time, SceneObject? parent, int layer, int order) where T : BaseEffect
    {
        var effect = Create(id, pos, rot, target, time, parent, layer, order) as T;
        effect?.Start();
        return effect;
    }

    [KnownOutside] public T? CreateEffect<T>(int id, SceneObject? parent, int value) where T : BaseEffect =>
        CreateEffect<T>(id, default, default, default, 0, parent, value, Inherited);

    BaseEffect? Create(int id, Vector3 pos, Vector3 rot, Vector3 target, float time, SceneObject? parent, int layer, int order, Stack<BaseEffect>? idle = null)
    {
        ReadEffectData();
        if (GetEffectDataById(id) is not { } row) return null;
        var sorts = order != Untouched;
        if (row.type == EffectData.Line && parent == null)
        {
            CLog.Error($"连线特效[{id}]没有起点");
            return null;
        }
        var effect = row.type switch
        {
            EffectData.Line => new LineEffect(row, pos, rot, parent!.Position, target, LineRoot, sorts),
            EffectData.Fly => new FlyEffect(row, pos, rot, target, time, parent ?? UiRoot, sorts),
            EffectData.Ui => new UIEffect(row, pos, rot, parent ?? UiRoot, sorts),
            _ => new BaseEffect(row, pos, rot, parent ?? WorldRoot, sorts) { Pool = idle },
        };
        if (order is not (Untouched or Inherited)) effect.SetOrder(GetSortingLayerName(layer), order);
        return effect;
    }

    static string GetSortingLayerName(int layer) => SortingLayers.Names[layer < 0 || layer >= SortingLayers.Names.Count ? ^1 : layer];

    /// <summary>Returns a running effect, or null. The effect isn't reused after its end, because the caller may keep the reference.</summary>
    public BaseEffect? Get(int uid)
    {
        if (!active.TryGetValue(uid, out var effect)) return null;
        effect.Pool = null;
        return effect;
    }

    [KnownOutside] public double GetEffectDuration(int uid) => active.GetValueOrDefault(uid)?.Config.duration ?? 0;

    public void Close(int uid)
    {
        if (active.Remove(uid, out var effect)) effect.Stop();
    }

    public void CloseAll()
    {
        foreach (var effect in active.Values.ToArray()) effect.Stop();
        active.Clear();
    }

    // Parents of effects that are shown without one. Each is created when it is first needed.

    const int LineOrder = 100;

    SceneObject? worldRoot, uiRoot, lineRoot;

    static UIModule Windows => GameFrameEntry.GetModule<UIModule>();

    SceneObject WorldRoot
    {
        get
        {
            if (worldRoot is { IsAlive: true }) return worldRoot;
            worldRoot = new("__WorldEffectRoot");
            worldRoot.KeepAcrossScenes();
            return worldRoot;
        }
    }

    SceneObject UiRoot => uiRoot is { IsAlive: true } ? uiRoot : uiRoot = new("_UIEffectRoot", Windows.canvas);

    SceneObject LineRoot
    {
        get
        {
            if (lineRoot is { IsAlive: true }) return lineRoot;
            lineRoot = new("_LineEffectRoot", Windows.UIRoot.Object);
            var canvas = lineRoot.Add<Canvas>();
            (canvas.OverridesSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, SortingLayers.Names[^1], LineOrder);
            return lineRoot;
        }
    }

    /// <summary>Converts a point in the world to the local space of the line effects, as the player sees it on the screen.</summary>
    public Vector2 WorldToRectLocalPoint(Vector3 world)
    {
        var screenPoint = Windows.UICamera.WorldToScreen(world);
        return LineRoot.RectTransform!.FromScreen(new(screenPoint.X, screenPoint.Y), Windows.UICamera);
    }

    void DestroyRoots()
    {
        foreach (var root in (SceneObject?[])[worldRoot, uiRoot, lineRoot]) root?.Destroy();
        (worldRoot, uiRoot, lineRoot) = (null, null, null);
    }

    // The running game's table of effects

    const string Table = "EffectConfig";

    Dictionary<int, EffectData> data = [];
    bool isRead;

    /// <summary>Reads the effect table once. Logs an error if the game's tables aren't loaded yet.</summary>
    public void ReadEffectData()
    {
        if (isRead) return;
        if (!ConfigRead.HasTables)
        {
            CLog.Error("Effect:配置文件AB资源为null");
            return;
        }
        CLog.EffectLog("Effect:设置特效数据");
        ConfigRead.AddRows(data, ConfigRead.ReadConfigList<EffectData>(Table), static row => row.id, Table);
        isRead = true;
    }

    [KnownOutside] public void SetEffectData(Dictionary<int, EffectData> table) => (data, isRead) = (table, true);

    public EffectData? GetEffectDataById(int id)
    {
        if (data.TryGetValue(id, out var row)) return row;
        CLog.Error($"未找到ID[{id}]为的特效");
        return null;
    }
}
