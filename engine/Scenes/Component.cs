using System.Collections;

namespace Engine;

/// <summary>
/// A part of an object. Override the hooks that are needed; each says when it runs. A hook that fails is
/// logged and the others go on.
/// </summary>
public abstract partial class Component
{
    bool enabled = true, live, ended;

    public SceneObject Object { get; private set; } = null!;
    public bool IsAlive => !ended && Object.IsAlive;
    /// <summary>OnCreated has run.</summary>
    public bool IsCreated { get; private set; }
    /// <summary>Enabled on an active object: the only ones whose frame hooks run.</summary>
    public bool IsEffectivelyEnabled => live;
    internal bool HasStarted { get; set; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (IsCreated) RefreshEnabled();
        }
    }

    /// <summary>Once: at once when added to an active object, else when the object first becomes active. All of a template's branch is in place.</summary>
    protected virtual void OnCreated() { }
    /// <summary>After creation, and each time the component becomes live again. The whole branch has been created.</summary>
    protected virtual void OnEnabled() { }
    /// <summary>
    /// Once, when live: at the beginning of the frame, or before OnLateFrame for those that this frame brought.
    /// No other frame hook and no picture comes before it.
    /// </summary>
    protected virtual void OnStart() { }
    /// <summary>Every frame after the presses were delivered, in the order of creation.</summary>
    protected virtual void OnFrame() { }
    /// <summary>Every frame after all OnFrame, waits, routines and tweens; for those who follow others.</summary>
    protected virtual void OnLateFrame() { }
    /// <summary>Zero or more times a frame before OnFrame, once for every <see cref="Clock.FixedStep"/> of game time.</summary>
    protected virtual void OnFixedStep() { }
    /// <summary>The component stops being live; also before it is destroyed.</summary>
    protected virtual void OnDisabled() { }
    /// <summary>Once, if it was ever created. Children have ended already.</summary>
    protected virtual void OnDestroyed() { }
    /// <summary>The window got or lost the focus. A window that never had it doesn't lose it.</summary>
    protected virtual void OnFocus(bool focused) { }
    /// <summary>The window was hidden (true) or shown again.</summary>
    protected virtual void OnPause(bool paused) { }
    /// <summary>The program ends; everything still works.</summary>
    protected virtual void OnQuit() { }
    /// <summary>A key went down, repeats included.</summary>
    protected virtual void OnKey(Key key, bool repeated) { }

    internal void AttachTo(SceneObject target)
    {
        Object = target;
        OnAttached();
    }

    /// <summary>For the engine's own parts that the object must know before anything runs.</summary>
    internal virtual void OnAttached() { }

    internal void Create()
    {
        if (IsCreated || ended) return;
        IsCreated = true;
        HookList.Register(this);
        Call(static c => c.OnCreated());
    }

    internal void RefreshEnabled()
    {
        var now = enabled && !ended && Object.IsActive && IsCreated;
        if (now == live) return;
        live = now;
        if (now) Call(static c => c.OnEnabled());
        else Call(static c => c.OnDisabled());
    }

    internal void End()
    {
        if (ended) return;
        ended = true;
        RefreshEnabled();
        if (!IsCreated) return;
        Call(static c => c.OnDestroyed());
        HookList.Remove(this);
    }

    /// <summary>Takes the component off its object.</summary>
    public void Remove()
    {
        if (ended) return;
        End();
        Object.Remove(this);
    }

    void Call(Action<Component> hook)
    {
        try { hook(this); }
        catch (Exception failure) { Log.Error(failure); }
    }

    /// <summary>Runs a routine up to its first wait, then on in later frames, until it ends, is stopped or this component goes.</summary>
    public Routine StartRoutine(IEnumerator steps) => Routine.Start(steps, this);
    public void StopRoutines() => Routine.StopAllOf(this);

    public T? Get<T>() where T : class => Object.Get<T>();

    internal void CallStart() => OnStart();
    internal void CallFrame() => OnFrame();
    internal void CallLateFrame() => OnLateFrame();
    internal void CallFixedStep() => OnFixedStep();
    internal void CallFocus(bool on) => OnFocus(on);
    internal void CallPause(bool on) => OnPause(on);
    internal void CallQuit() => OnQuit();
    internal void CallKey(Key key, bool repeated) => OnKey(key, repeated);
}
