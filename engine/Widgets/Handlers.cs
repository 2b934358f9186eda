namespace Engine;

/// <summary>Finds and calls the components that handle an input event, such as <see cref="IPointerClick"/>.</summary>
static class Handlers
{
    /// <summary>
    /// Returns the nearest object, from <paramref name="from"/> upwards, that has an enabled handler of type <typeparamref name="T"/>.
    /// Returns null if there is none.
    /// </summary>
    public static SceneObject? FindNearestObjectWithHandler<T>(SceneObject? from) where T : class
    {
        for (var at = from; at != null; at = at.Parent)
            if (HasHandler<T>(at)) return at;
        return null;
    }

    public static bool HasHandler<T>(SceneObject target) where T : class
    {
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is T && target.Components[i].IsEffectivelyEnabled) return true;
        return false;
    }

    public static void CallHandlers<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        for (var i = 0; i < target?.Components.Count; i++)
            if (target.Components[i] is T handler && target.Components[i].IsEffectivelyEnabled) CallSafely(handler, pointer, call);
    }

    /// <summary>Calls the handlers even if they have been hidden or disabled since the press. Used for events that end something, such as a release.</summary>
    public static void CallHandlersIncludingInactive<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        for (var i = 0; i < target?.Components.Count; i++)
            if (target.Components[i] is T handler && target.Components[i] is { IsAlive: true, IsCreated: true }) CallSafely(handler, pointer, call);
    }

    public static void CallHandlers<T>(SceneObject? target, Action<T> call) where T : class
    {
        for (var i = 0; i < target?.Components.Count; i++)
            if (target.Components[i] is T handler && target.Components[i].IsEffectivelyEnabled) SafeCall.Run(call, handler);
    }

    static void CallSafely<T>(T handler, PointerEvent pointer, Action<T, PointerEvent> call)
    {
        try { call(handler, pointer); }
        catch (Exception failure) { Log.Error(failure); }
    }
}
