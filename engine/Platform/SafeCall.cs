namespace Engine;

/// <summary>Runs callbacks and logs their exceptions, so that a failing callback doesn't interrupt the frame.</summary>
public static class SafeCall
{
    public static void Run(Action? action)
    {
        if (action == null) return;
        try { action(); }
        catch (Exception failure) { Log.Error(failure); }
    }

    public static void Run<T>(Action<T>? action, T value)
    {
        if (action == null) return;
        try { action(value); }
        catch (Exception failure) { Log.Error(failure); }
    }
}
