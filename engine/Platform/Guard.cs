namespace Engine;

/// <summary>Runs outside code so that its failure costs one log line, never the frame.</summary>
static class Guard
{
    public static void Run(Action? action)
    {
        if (action == null) return;
        try { action(); }
        catch (Exception failure) { Log.Error(failure); }
    }
}
