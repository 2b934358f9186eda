namespace GameFramework;

/// <summary>Lets the application be told when it is time to prepare itself. Any thread may subscribe.</summary>
[KnownOutside("For programs that start the framework themselves.")]
public static class EventBridgeForInit
{
    public static event Action? OnInitializeRequested;

    public static void DisPatch() => OnInitializeRequested?.Invoke();
}
