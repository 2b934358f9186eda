namespace Engine;

public static partial class Game
{
    /// <summary>
    /// After the last hook of a game, and before the first of the next one. Whoever keeps state for the
    /// whole run starts anew here: tests play many games in one process.
    /// </summary>
    public static event Action? Ended;

    internal static void TellEnded()
    {
        foreach (var listener in Ended?.GetInvocationList() ?? []) Guard.Run((Action)listener);
    }
}
