namespace GameFramework;

/// <summary>Touches and keys for listeners that are no components.</summary>
public sealed partial class InputManager : Component
{
    /// <summary>Forgets all listeners.</summary>
    public static void Shutdown() { }
}
