using System.Numerics;

namespace Engine;

/// <summary>
/// A thing in the one tree of world objects and widgets: a name, a place, children and components.
/// Once destroyed it stays destroyed: <see cref="IsAlive"/> is false and every reference may still ask.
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
            CheckAlive(parent);
            Layer = parent.Layer;
            Attach(parent);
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
    /// <summary>One of <see cref="Layers"/>: cameras and physics queries choose by it.</summary>
    public int Layer { get; set; }
    public bool IsAlive { get; private set; } = true;
    public SceneObject? Parent { get; private set; }
    /// <summary>The scene whose end is this object's end.</summary>
    public Scene Scene { get; internal set; } = null!;
    /// <summary>The widget rectangle, where the object has one.</summary>
    public RectTransform? RectTransform { get; internal set; }

    /// <summary>Its own switch, whatever its ancestors say.</summary>
    public bool IsOwnActive => active;
    /// <summary>Switched on, as are all its ancestors.</summary>
    public bool IsActive { get; private set; }
    bool IsActiveAbove => Parent?.IsActive ?? Scene.IsOpen;

    /// <summary>First drawn first.</summary>
    public SnapshotList<SceneObject> Children => children;
    public SnapshotList<Component> Components => components;
    SnapshotList<SceneObject> Siblings => Parent?.children ?? Scene.Objects;

    /// <summary>Called once, when the object goes.</summary>
    public event Action? Destroyed;

    /// <summary>
    /// Switches the object and with it all that hangs below. Everything that becomes active for the first
    /// time is created first, the whole branch; only then is it enabled.
    /// </summary>
    public void SetActive(bool on)
    {
        if (!IsAlive || active == on) return;
        active = on;
        RefreshActive();
    }

    void RefreshActive()
    {
        var now = active && IsActiveAbove;
        if (now != IsActive)
        {
            MarkActive(now);
            Parent?.RectTransform?.OnChildrenChanged();
        }
        // Also without a change: a hook may do this to one whose branch is just waking or falling asleep, before its turn.
        if (now) Wake();
        else Sleep();
    }

    void MarkActive(bool now)
    {
        IsActive = now;
        foreach (var child in children)
            if (child.active) child.MarkActive(now);
    }

    /// <summary>Creates, then enables what became active in this branch.</summary>
    internal void Wake()
    {
        CreateComponents();
        EnableComponents();
    }

    // Any hook may switch off, move or destroy what is still to come; each step looks again.
    void CreateComponents()
    {
        foreach (var component in components)
            if (IsActive) component.Create();
        foreach (var child in children)
            if (child.IsActive) child.CreateComponents();
    }

    void EnableComponents()
    {
        foreach (var component in components) component.RefreshEnabled();
        foreach (var child in children)
            if (child.IsActive) child.EnableComponents();
    }

    void Sleep()
    {
        foreach (var component in components) component.RefreshEnabled();
        foreach (var child in children) child.Sleep();
    }

    /// <summary>Hangs the object below another one (or none). Its local place stays, unless <paramref name="keepWorld"/>.</summary>
    public void SetParent(SceneObject? parent, bool keepWorld = false)
    {
        if (!IsAlive || parent == Parent) return;
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"'{Name}' can't hang below itself.");
        if (parent != null) CheckAlive(parent);
        var (position, rotation, scale) = keepWorld ? (Position, Rotation, WorldScale) : default;
        Detach();
        if (parent != null) Attach(parent);
        else Scene.Objects.Add(this);
        MarkMoved();
        if (keepWorld) SetWorld(position, rotation, scale);
        RectTransform?.OnParentChanged();
        RefreshActive();
    }

    void Attach(SceneObject parent)
    {
        Parent = parent;
        parent.children.Add(this);
        parent.RectTransform?.OnChildrenChanged();
        if (Scene != parent.Scene) SetScene(parent.Scene);
    }

    void CheckAlive(SceneObject parent)
    {
        if (!parent.IsAlive) throw new InvalidOperationException($"'{Name}' can't hang below '{parent.Name}', which was destroyed.");
    }

    void Detach()
    {
        Siblings.Remove(this);
        Parent?.RectTransform?.OnChildrenChanged();
        Parent = null;
    }

    void SetScene(Scene scene)
    {
        Scene = scene;
        foreach (var child in children) child.SetScene(scene);
    }

    /// <summary>Later children are drawn over earlier ones.</summary>
    public void MoveToIndex(int index)
    {
        if (!IsAlive) return;
        var all = Siblings;
        all.Remove(this);
        all.Insert(Math.Clamp(index, 0, all.Count), this);
        Parent?.RectTransform?.OnChildrenChanged();
    }

    public void MoveToStart() => MoveToIndex(0);
    public void MoveToEnd() => MoveToIndex(int.MaxValue);

    /// <summary>Keeps the object, with its branch, when another scene replaces the running one.</summary>
    public void KeepAcrossScenes()
    {
        if (!IsAlive) return;
        SetParent(null, keepWorld: true);
        Scene.Objects.Remove(this);
        SetScene(Scenes.Kept);
        Scene.Objects.Add(this);
        RefreshActive();
    }

    /// <summary>
    /// Ends the object now, its branch first: tweens, waits and routines that belong to it end quietly.
    /// </summary>
    public void Destroy()
    {
        if (!IsAlive) return;
        SetActive(false);
        if (!IsAlive) return;
        End();
        Detach();
    }

    void End()
    {
        if (!IsAlive) return;
        IsAlive = false;
        foreach (var child in children)
            if (child.Parent == this) child.End();
        foreach (var component in components) component.End();
        SafeCall.Run(Destroyed);
        Destroyed = null;
    }

    /// <summary>Ends the object after some seconds of game time.</summary>
    public void Destroy(float afterSeconds) => Scheduler.After(afterSeconds, Destroy, this);

    public override string ToString() => IsAlive ? Name : Name + " (destroyed)";
}
