using System.Collections;

namespace Engine;

/// <summary>
/// Base class of everything that can be attached to a <see cref="SceneObject"/>. Subclasses override the hooks that they need. If a
/// hook throws an exception, it is logged, and the hooks of other components still run.
/// </summary>
public abstract partial class Component
{
    bool enabled = true, isDestroyed;

    public SceneObject Object { get; private set; } = null!;
    public bool IsAlive => !isDestroyed && Object.IsAlive;
    /// <summary>Whether <see cref="OnCreated"/> has been called.</summary>
    public bool IsCreated { get; private set; }
    /// <summary>Whether the component is enabled and its object is active. Frame hooks are called only while this is true.</summary>
    public bool IsEffectivelyEnabled { get; private set; }
    internal bool HasStarted { get; set; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (IsCreated) CallHookIfEnabledChanged();
        }
    }

    /// <summary>
    /// Called once: immediately if the component is added to an active object, otherwise when the object first becomes active.
    /// Objects from a template already have all their components and descendants.
    /// </summary>
    protected virtual void OnCreated() { }
    /// <summary>Called after <see cref="OnCreated"/> of the whole branch, and each time the component becomes enabled on an active object again.</summary>
    protected virtual void OnEnabled() { }
    /// <summary>
    /// Called once, before the component's first frame hook and before it is drawn: at the beginning of a frame, or before
    /// <see cref="OnLateFrame"/> if the component was added during the frame.
    /// </summary>
    protected virtual void OnStart() { }
    /// <summary>Called every frame after input was processed. Components are called in the order of their creation.</summary>
    protected virtual void OnFrame() { }
    /// <summary>Called every frame after all <see cref="OnFrame"/> hooks, waits, routines and tweens. Meant for components that follow other objects.</summary>
    protected virtual void OnLateFrame() { }
    /// <summary>Called zero or more times per frame before <see cref="OnFrame"/>: once for every <see cref="Clock.FixedStep"/> of game time.</summary>
    protected virtual void OnFixedStep() { }
    /// <summary>Called when the component or its object is disabled, and before the component is destroyed.</summary>
    protected virtual void OnDisabled() { }
    /// <summary>
    /// Called once when the component is destroyed, if <see cref="OnCreated"/> was called before. Components of child objects are
    /// destroyed first.
    /// </summary>
    protected virtual void OnDestroyed() { }
    /// <summary>Called when the window gains or loses the focus. A window that never had the focus doesn't lose it.</summary>
    protected virtual void OnFocus(bool focused) { }
    /// <summary>Called when the window is minimised (true) or restored (false).</summary>
    protected virtual void OnPause(bool paused) { }
    /// <summary>Called when the program ends, while all objects still exist.</summary>
    protected virtual void OnQuit() { }
    /// <summary>Called when a key is pressed, and again for each automatic repeat while it is held.</summary>
    protected virtual void OnKey(Key key, bool repeated) { }

    internal void AttachTo(SceneObject target)
    {
        Object = target;
        OnAttached();
    }

    /// <summary>Called when the component is added to its object, before any other hook. Lets the engine's own components register with the object.</summary>
    internal virtual void OnAttached() { }

    internal void Create()
    {
        if (IsCreated || isDestroyed) return;
        IsCreated = true;
        HookList.Register(this);
        SafeCall.Run(static c => c.OnCreated(), this);
    }

    internal void CallHookIfEnabledChanged()
    {
        var now = enabled && !isDestroyed && Object.IsActive && IsCreated;
        if (now == IsEffectivelyEnabled) return;
        IsEffectivelyEnabled = now;
        if (now) SafeCall.Run(static c => c.OnEnabled(), this);
        else SafeCall.Run(static c => c.OnDisabled(), this);
    }

    internal void DestroyNow()
    {
        if (isDestroyed) return;
        isDestroyed = true;
        CallHookIfEnabledChanged();
        if (!IsCreated) return;
        SafeCall.Run(static c => c.OnDestroyed(), this);
        HookList.CountDestroyed(this);
    }

    /// <summary>Destroys the component and removes it from its object.</summary>
    public void Remove()
    {
        if (isDestroyed) return;
        DestroyNow();
        Object.Remove(this);
    }

    /// <summary>
    /// Starts a routine. It runs immediately up to its first wait and continues in later frames, until it ends, is stopped or this
    /// component is destroyed.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps) => Routine.Start(steps, this);
    public void StopRoutines() => Routine.StopAllOf(this);

    public T? Get<T>() where T : class => Object.Get<T>();

    internal void CallOnStart() => OnStart();
    internal void CallOnFrame() => OnFrame();
    internal void CallOnLateFrame() => OnLateFrame();
    internal void CallOnFixedStep() => OnFixedStep();
    internal void CallOnFocus(bool on) => OnFocus(on);
    internal void CallOnPause(bool on) => OnPause(on);
    internal void CallOnQuit() => OnQuit();
    internal void CallOnKey(Key key, bool repeated) => OnKey(key, repeated);
}
