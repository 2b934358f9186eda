namespace GameFramework;

/// <summary>Event arguments that are reused.</summary>
public abstract class GameFrameworkEventArgs : EventArgs
{
    public abstract void Clear();
}

static class GameFrameworkEvents
{
    /// <summary>Tells everybody, whatever one of them does with it, then empties the arguments.</summary>
    public static void Raise<T>(this EventHandler<T>? handlers, object sender, T args) where T : GameFrameworkEventArgs
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try { handler(sender, args); }
            catch (Exception failure) { Log.Error(failure); }
        args.Clear();
    }
}
