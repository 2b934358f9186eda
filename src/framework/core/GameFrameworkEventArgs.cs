namespace GameFramework;

/// <summary>Base of event arguments that are cleared after each event, so that they can be reused.</summary>
public abstract class GameFrameworkEventArgs : EventArgs
{
    public abstract void Clear();
}

static class GameFrameworkEvents
{
    /// <summary>Calls all handlers of an event, even if one of them throws, then clears the arguments.</summary>
    public static void RaiseAndClearArguments<T>(this EventHandler<T>? handlers, object sender, T args) where T : GameFrameworkEventArgs
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try { handler(sender, args); }
            catch (Exception failure) { Log.Error(failure); }
        args.Clear();
    }
}
