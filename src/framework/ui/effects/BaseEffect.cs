namespace GameFramework;

/// <summary>
/// One effect that is shown: it loads its template, takes its place and its order in the picture, and ends after
/// its time, with whatever it hangs on, or when it is closed. Created by <see cref="EffectModule"/> alone.
/// </summary>
[KnownOutside]
public class BaseEffect(EffectData config, Vector3 pos, Vector3 rot, SceneObject parent, bool allowsSorting)
{
    static readonly List<Renderer> renderers = [];
    static int lastId;

    TaskCompletionSource? loaded;
    string sortingLayer = "";
    int sortingOrder = -1;
    bool isSortingPending, m_isActive = true, m_isDispose;
    Vector3 ownScale;

    public int UID { get; private set; } = Interlocked.Increment(ref lastId);
    public EffectData Config { get; } = config;
    /// <summary>Told when the effect ends by itself.</summary>
    public Action<BaseEffect>? onComplete { get; set; }
    /// <summary>None until the template has come.</summary>
    public SceneObject? instance { get; private set; }

    public string getEffectFolder() => Config.Folder;

    /// <summary>Where it waits to be shown again; none for an effect that goes for good.</summary>
    internal Stack<BaseEffect>? Idle { get; init; }
    internal bool IsOver => m_isDispose;

    public void Start()
    {
        if (instance != null) Play();
        else IContentLoader.Current.LoadCopy(Config.Path, Take);
    }

    /// <summary>Another showing, with a number of its own. False when its copy has gone.</summary>
    internal bool Renew(Vector3 position, Vector3 rotation)
    {
        if (instance is not { IsAlive: true }) return false;
        (UID, m_isDispose, m_isActive) = (Interlocked.Increment(ref lastId), false, true);
        // Whoever had it may have moved it elsewhere.
        Tween.KillAll(instance);
        instance.SetParent(parent);
        (instance.LocalPosition, instance.LocalAngles, instance.LocalScale) = (position, rotation, ownScale);
        return true;
    }

    /// <summary>Ends when the template has come, or when the effect is closed before.</summary>
    public Task Await() => instance != null || m_isDispose ? Task.CompletedTask : (loaded ??= new()).Task;

    void Take(SceneObject copy)
    {
        // It begins when it is shown: what it has done until now was in the wrong place.
        copy.SetActive(false);
        if (m_isDispose || !parent.IsAlive) copy.Destroy();
        else Place(copy);
        loaded?.TrySetResult();
        Play();
    }

    void Place(SceneObject copy)
    {
        instance = copy;
        copy.SetParent(parent);
        // Whoever sees the place sees the effect.
        if (copy.Layer == Layers.Default) copy.SetLayer(parent.Layer);
        (copy.LocalPosition, copy.LocalAngles, ownScale) = (pos, rot, copy.LocalScale);
        copy.Destroyed += End;
        SetComponent();
    }

    protected virtual void SetComponent()
    {
        if (!allowsSorting) return;
        if (sortingOrder != -1)
        {
            if (isSortingPending) SetOrder(sortingLayer, sortingOrder);
            return;
        }
        if (instance!.GetInAncestors<Canvas>() is { } canvas) (sortingLayer, sortingOrder) = (canvas.SortingLayer, canvas.SortingOrder + 1);
        SetOrder(sortingLayer, sortingOrder);
    }

    /// <summary>All parts take this place in the picture; canvases count theirs from there.</summary>
    public void SetOrder(string layerName, int order)
    {
        (sortingLayer, sortingOrder, isSortingPending) = (layerName, order, instance == null);
        if (instance == null) return;
        renderers.Clear();
        instance.GetAllInDescendants(renderers, inactiveToo: true);
        foreach (var renderer in renderers)
        {
            renderer.SortingLayer = layerName;
            renderer.SortingOrder = renderer is Canvas ? renderer.SortingOrder + order : order;
        }
    }

    public virtual void Play()
    {
        if (Appear() && Config.duration > 0) GameFrameEntry.GetModule<EffectModule>().EndLater(this);
    }

    /// <summary>False when there is nothing to show: it was closed, or its place had gone, before the template came.</summary>
    protected bool Appear()
    {
        if (instance != null)
        {
            instance.SetActive(m_isActive);
            return !m_isDispose;
        }
        Dispose();
        onComplete?.Invoke(this);
        return false;
    }

    /// <summary>By itself, or with what it hangs on.</summary>
    protected internal void End()
    {
        if (m_isDispose) return;
        Dispose();
        onComplete?.Invoke(this);
    }

    public void Stop() => Dispose();

    public virtual void Dispose()
    {
        if (m_isDispose) return;
        m_isDispose = true;
        if (Idle != null && instance is { IsAlive: true })
        {
            instance.SetActive(false);
            Idle.Push(this);
        }
        else instance?.Destroy();
        loaded?.TrySetResult();
    }

    public void SetActive(bool active)
    {
        m_isActive = active;
        instance?.SetActive(active);
    }

    public void SetPosition(Vector3 position)
    {
        pos = position;
        if (instance != null) instance.LocalPosition = position;
    }

    /// <summary>As soon as there is something to place.</summary>
    public async void SetWorldPosition(Vector3 position)
    {
        await Await();
        if (instance != null) instance.Position = position;
    }
}
