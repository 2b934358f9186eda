using System.Numerics;

namespace Engine;

/// <summary>
/// A node of the scene tree, which contains world objects and widgets alike. It has a name, a position, children and components.
/// After it was destroyed, <see cref="IsAlive"/> is false and references to it can still be read.
/// </summary>
public sealed partial class SceneObject
{
    readonly SnapshotList<Component> components = new();
    readonly SnapshotList<SceneObject> children = new();
    bool active = true;

    public SceneObject(string name = "Object", SceneObject? parent = null, bool active = true)
    {
        Name = name;
        this.active = active;
        if (parent != null)
        {
            EnsureParentAlive(parent);
            Layer = parent.Layer;
            AddToChildrenOf(parent);
        }
        else
        {
            Scene = Scenes.Active;
            Scene.Objects.Add(this);
        }
        IsActive = active && IsActiveAbove;
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    /// <summary>Index of the object's layer in <see cref="Layers"/>. Cameras and physics queries use layers to choose objects.</summary>
    public int Layer { get; set; }
    public bool IsAlive { get; private set; } = true;
    public SceneObject? Parent { get; private set; }
    /// <summary>The scene that the object belongs to and is destroyed with.</summary>
    public Scene Scene { get; internal set; } = null!;
    /// <summary>The object's rectangle if it is a widget, otherwise null.</summary>
    public RectTransform? RectTransform { get; internal set; }
    /// <summary>Returns the object's rectangle. Adds it if necessary, which makes the object a widget.</summary>
    internal RectTransform GetOrAddRectTransform() => RectTransform ?? Add<RectTransform>();

    /// <summary>Whether the object itself is switched on, regardless of its ancestors.</summary>
    public bool IsOwnActive => active;
    /// <summary>Whether the object and all its ancestors are switched on.</summary>
    public bool IsActive { get; private set; }
    bool IsActiveAbove => Parent?.IsActive ?? Scene.IsOpen;

    /// <summary>The child objects. Widgets among them are drawn in this order, so later ones cover earlier ones.</summary>
    public SnapshotList<SceneObject> Children => children;
    public SnapshotList<Component> Components => components;
    SnapshotList<SceneObject> Siblings => Parent?.children ?? Scene.Objects;

    /// <summary>Raised once, when the object is destroyed.</summary>
    public event Action? Destroyed;

    /// <summary>
    /// Switches the object on or off, which affects all its descendants. When it is switched on, all new components in the branch are
    /// created before any of them is enabled.
    /// </summary>
    public void SetActive(bool on)
    {
        if (!IsAlive || active == on) return;
        active = on;
        UpdateActive();
    }

    void UpdateActive()
    {
        var now = active && IsActiveAbove;
        if (now != IsActive)
        {
            MarkBranchActive(now);
            Parent?.RectTransform?.OnChildrenChanged();
        }
        // Call the hooks even if IsActive hasn't changed here. If another object's hook called this method, the whole branch may already be marked, although
        // this object's own hooks haven't been called yet.
        if (now) CallBranchCreatedAndEnabledHooks();
        else CallBranchDisabledHooks();
    }

    void MarkBranchActive(bool now)
    {
        IsActive = now;
        foreach (var child in children)
            if (child.active) child.MarkBranchActive(now);
    }

    /// <summary>Calls OnCreated on all components in this branch that have become active for the first time, then OnEnabled.</summary>
    internal void CallBranchCreatedAndEnabledHooks()
    {
        CallBranchCreatedHooks();
        CallBranchEnabledHooks();
    }

    // Hooks may switch off, move or destroy objects that are yet to be visited, so each step checks the current state again.
    void CallBranchCreatedHooks()
    {
        foreach (var component in components)
            if (IsActive) component.Create();
        foreach (var child in children)
            if (child.IsActive) child.CallBranchCreatedHooks();
    }

    void CallBranchEnabledHooks()
    {
        foreach (var component in components) component.CallHookIfEnabledChanged();
        foreach (var child in children)
            if (child.IsActive) child.CallBranchEnabledHooks();
    }

    void CallBranchDisabledHooks()
    {
        foreach (var component in components) component.CallHookIfEnabledChanged();
        foreach (var child in children) child.CallBranchDisabledHooks();
    }

    /// <summary>Returns whether this object is <paramref name="root"/> itself or one of its descendants.</summary>
    public bool IsInBranchOf(SceneObject root)
    {
        for (var at = this; at != null; at = at.Parent)
            if (at == root) return true;
        return false;
    }

    /// <summary>
    /// Moves the object below another parent, or to the root of its scene if <paramref name="parent"/> is null. Keeps the local
    /// position, rotation and scale, or those in the world if <paramref name="keepWorld"/> is true.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorld = false)
    {
        if (!IsAlive || parent == Parent) return;
        if (parent != null && parent.IsInBranchOf(this)) throw new InvalidOperationException($"'{Name}' can't become its own descendant.");
        if (parent != null) EnsureParentAlive(parent);
        var (position, rotation, scale) = keepWorld ? (Position, Rotation, WorldScale) : default;
        DetachFromParent();
        if (parent != null) AddToChildrenOf(parent);
        else Scene.Objects.Add(this);
        MarkWorldOutdated();
        if (keepWorld) SetWorldTransform(position, rotation, scale);
        RectTransform?.OnParentChanged();
        UpdateActive();
    }

    void AddToChildrenOf(SceneObject parent)
    {
        Parent = parent;
        parent.children.Add(this);
        parent.RectTransform?.OnChildrenChanged();
        if (Scene != parent.Scene) SetBranchScene(parent.Scene);
    }

    void EnsureParentAlive(SceneObject parent)
    {
        if (!parent.IsAlive) throw new InvalidOperationException($"'{Name}' can't become a child of '{parent.Name}', which was destroyed.");
    }

    void DetachFromParent()
    {
        Siblings.Remove(this);
        Parent?.RectTransform?.OnChildrenChanged();
        Parent = null;
    }

    void SetBranchScene(Scene scene)
    {
        Scene = scene;
        foreach (var child in children) child.SetBranchScene(scene);
    }

    /// <summary>Moves the object to this index among its siblings. Widgets cover their earlier siblings.</summary>
    public void MoveToSiblingIndex(int index)
    {
        if (!IsAlive) return;
        var all = Siblings;
        all.Remove(this);
        all.Insert(Math.Clamp(index, 0, all.Count), this);
        Parent?.RectTransform?.OnChildrenChanged();
    }

    public void MakeFirstSibling() => MoveToSiblingIndex(0);
    public void MakeLastSibling() => MoveToSiblingIndex(int.MaxValue);

    /// <summary>Keeps the object and its descendants when another scene replaces the running one. The object becomes a root object.</summary>
    public void KeepAcrossScenes()
    {
        if (!IsAlive) return;
        SetParent(null, keepWorld: true);
        Scene.Objects.Remove(this);
        SetBranchScene(Scenes.Kept);
        Scene.Objects.Add(this);
        UpdateActive();
    }

    /// <summary>Destroys the object and all its descendants immediately. Tweens, waits and routines that belong to them end without an error.</summary>
    public void Destroy()
    {
        if (!IsAlive) return;
        SetActive(false);
        if (!IsAlive) return;
        DestroyBranch();
        DetachFromParent();
    }

    void DestroyBranch()
    {
        if (!IsAlive) return;
        IsAlive = false;
        foreach (var child in children)
            if (child.Parent == this) child.DestroyBranch();
        foreach (var component in components) component.DestroyNow();
        SafeCall.Run(Destroyed);
        Destroyed = null;
    }

    /// <summary>Destroys the object after a delay in seconds of game time.</summary>
    public void Destroy(float afterSeconds) => Scheduler.RunAfter(afterSeconds, Destroy, this);

    public override string ToString() => IsAlive ? Name : Name + " (destroyed)";
}
