namespace Engine;

/// <summary>Finds and calls the parts of an object that handle an event.</summary>
static class Handlers
{
    /// <summary>The object itself or its nearest ancestor with a live part of that kind.</summary>
    public static SceneObject? Find<T>(SceneObject? from) where T : class
    {
        for (var at = from; at != null; at = at.Parent)
            if (Has<T>(at)) return at;
        return null;
    }

    public static bool Has<T>(SceneObject target) where T : class
    {
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is T && target.Components[i].IsEffectivelyEnabled) return true;
        return false;
    }

    public static void Call<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        for (var i = 0; i < target?.Components.Count; i++)
            if (target.Components[i] is T handler && target.Components[i].IsEffectivelyEnabled) Run(handler, pointer, call);
    }

    /// <summary>For what must reach also those that were hidden or switched off meanwhile.</summary>
    public static void CallIncludingInactive<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        for (var i = 0; i < target?.Components.Count; i++)
            if (target.Components[i] is T handler && target.Components[i] is { IsAlive: true, IsCreated: true }) Run(handler, pointer, call);
    }

    public static void Call<T>(SceneObject? target, Action<T> call) where T : class
    {
        for (var i = 0; i < target?.Components.Count; i++)
        {
            if (target.Components[i] is not T handler || !target.Components[i].IsEffectivelyEnabled) continue;
            try { call(handler); }
            catch (Exception failure) { Log.Error(failure); }
        }
    }

    static void Run<T>(T handler, PointerEvent pointer, Action<T, PointerEvent> call)
    {
        try { call(handler, pointer); }
        catch (Exception failure) { Log.Error(failure); }
    }
}
