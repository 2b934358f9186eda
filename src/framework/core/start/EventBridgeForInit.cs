namespace GameFramework;

/// <summary>Notifies the application when it must initialise itself. Handlers can be added on any thread.</summary>
[KnownOutside("For programs that start the framework themselves.")]
public static class EventBridgeForInit
{
    public static event Action? OnInitializeRequested;

    public static void DisPatch() => OnInitializeRequested?.Invoke();
}
