namespace GameFramework;

/// <summary>
/// A visual effect that is being shown. It loads its template, sets its position and sorting order, and ends after its duration, when
/// its parent is destroyed, or when it is closed. Only <see cref="EffectModule"/> creates effects.
/// </summary>
public class BaseEffect(EffectData config, Vector3 pos, Vector3 rot, SceneObject parent, bool allowsSorting)
{
    static readonly List<Renderer> renderers = [];
    static int lastId;

    TaskCompletionSource? loaded;
    string sortingLayer = "";
    int sortingOrder = -1;
    bool isSortingPending, m_isActive = true, m_isDispose;

    public int UID { get; private set; } = Interlocked.Increment(ref lastId);
    public EffectData Config { get; } = config;
    /// <summary>Called when the effect ends by itself or can't be shown.</summary>
    public Action<BaseEffect>? onComplete { get; set; }
    /// <summary>The copy of the effect's template, or null until the template is loaded.</summary>
    public SceneObject? instance { get; private set; }

    [KnownOutside] public string getEffectFolder() => Config.Folder;

    /// <summary>The pool to which this effect returns when it ends. Null if its object is destroyed instead.</summary>
    internal Stack<BaseEffect>? Pool { get; set; }
    internal bool IsDisposed => m_isDispose;

    public void Start()
    {
        if (instance != null) Play();
        else IContentLoader.Current.LoadTemplateCopy(Config.Path, OnTemplateLoaded);
    }

    /// <summary>
    /// Prepares an effect from the pool to be shown again, with a new UID. Everything else is still as it was created, because no caller has had a
    /// reference to the effect. Returns false if its object has been destroyed.
    /// </summary>
    internal bool TryReuse(Vector3 position, Vector3 rotation)
    {
        if (instance is not { IsAlive: true }) return false;
        (UID, m_isDispose) = (Interlocked.Increment(ref lastId), false);
        (instance.LocalPosition, instance.LocalAngles) = (position, rotation);
        return true;
    }

    /// <summary>Waits until the template is loaded, or until the effect is closed before that.</summary>
    public Task Await() => instance != null || m_isDispose ? Task.CompletedTask : (loaded ??= new()).Task;

    void OnTemplateLoaded(SceneObject copy)
    {
        // Deactivate the copy until it is in the right place. Its animations and particles then start again when it is shown.
        copy.SetActive(false);
        if (m_isDispose || !parent.IsAlive) copy.Destroy();
        else AttachCopy(copy);
        loaded?.TrySetResult();
        Play();
    }

    void AttachCopy(SceneObject copy)
    {
        instance = copy;
        copy.SetParent(parent);
        // Use the parent's layer, so that every camera that shows the parent also shows the effect.
        if (copy.Layer == Layers.Default) copy.SetBranchLayer(parent.Layer);
        (copy.LocalPosition, copy.LocalAngles) = (pos, rot);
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

    /// <summary>Sets the sorting layer and order of all renderers. For canvases, the order is added to their own.</summary>
    public void SetOrder(string layerName, int order)
    {
        (sortingLayer, sortingOrder, isSortingPending) = (layerName, order, instance == null);
        if (instance == null) return;
        renderers.Clear();
        instance.GetAllInBranch(renderers, inactiveToo: true);
        foreach (var renderer in renderers)
        {
            renderer.SortingLayer = layerName;
            renderer.SortingOrder = renderer is Canvas ? renderer.SortingOrder + order : order;
        }
    }

    public virtual void Play()
    {
        if (TryActivate() && Config.duration > 0) GameFrameEntry.GetModule<EffectModule>().ScheduleEnd(this);
    }

    /// <summary>
    /// Activates the effect. Returns false if there is nothing to show, because the effect was closed or its parent destroyed before the template was loaded.
    /// </summary>
    protected bool TryActivate()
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

    /// <summary>Ends the effect after its duration, or because its object has been destroyed.</summary>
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
        if (Pool != null && instance is { IsAlive: true })
        {
            instance.SetActive(false);
            Pool.Push(this);
        }
        else instance?.Destroy();
        loaded?.TrySetResult();
    }

    [KnownOutside] public void SetActive(bool active)
    {
        m_isActive = active;
        instance?.SetActive(active);
    }

    [KnownOutside] public void SetPosition(Vector3 position)
    {
        pos = position;
        if (instance != null) instance.LocalPosition = position;
    }

    /// <summary>Moves the effect to a position in the world, as soon as the template is loaded.</summary>
    [KnownOutside] public async void SetWorldPosition(Vector3 position)
    {
        await Await();
        if (instance != null) instance.Position = position;
    }
}
