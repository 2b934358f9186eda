namespace GameFramework;

/// <summary>An entry of an object pool: the pooled object (<see cref="Target"/>) and the name by which the pool finds it.</summary>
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
    /// <summary>The hash code by which the pool finds the object. The target's own hash code, unless another one was set.</summary>
    public virtual int HashCode { get => hashCode == 0 ? hashCode = Target.GetHashCode() : hashCode; set => hashCode = value; }
    /// <summary>Whether the pool must keep this object, even if it is expired or the pool is full.</summary>
    public bool Locked { get; set; }
    /// <summary>When a pool is full, objects with the lowest priority are released first.</summary>
    public int Priority { get; set; }
    public DateTime LastUseTime { get; internal set; }

    public virtual void OnSpawn() { }
    public virtual void OnUnspawn() { }
    /// <summary>Destroys the target after it was removed from the pool.</summary>
    public abstract void Release();
}

/// <summary>Describes the state of a pooled object, for debugging.</summary>
[KnownOutside]
public readonly record struct ObjectInfo(string Name, bool Locked, int Priority, DateTime LastUseTime, int SpawnCount)
{
    public bool IsInUse => SpawnCount > 0;
}
