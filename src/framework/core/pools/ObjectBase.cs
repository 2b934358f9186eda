namespace GameFramework;

/// <summary>Something that is pooled, found by its name.</summary>
public abstract class ObjectBase
{
    int hashCode;

    protected ObjectBase(object target) : this(null, target) { }

    protected ObjectBase(string? name, object target, int priority) : this(name, target, false, priority) { }

    protected ObjectBase(string? name, object target, bool locked = false, int priority = 0)
    {
        Name = name ?? "";
        Target = target ?? throw new GameFrameworkException($"Target '{Name}' is invalid.");
        Locked = locked;
        Priority = priority;
        LastUseTime = Clock.Now;
    }

    public string Name { get; }
    public object Target { get; }
    /// <summary>The target's, unless another one was given; 0 isn't known yet.</summary>
    public virtual int HashCode { get => hashCode == 0 ? hashCode = Target.GetHashCode() : hashCode; set => hashCode = value; }
    /// <summary>Never chosen for release.</summary>
    public bool Locked { get; set; }
    /// <summary>The lowest are released first.</summary>
    public int Priority { get; set; }
    public DateTime LastUseTime { get; internal set; }

    public virtual void OnSpawn() { }
    public virtual void OnUnspawn() { }
    /// <summary>Frees the target for good.</summary>
    public abstract void Release();
}

/// <summary>How a pooled object is doing, for inspection.</summary>
[KnownOutside]
public readonly record struct ObjectInfo(string Name, bool Locked, int Priority, DateTime LastUseTime, int SpawnCount)
{
    public bool IsInUse => SpawnCount > 0;
}
