namespace Engine;

/// <summary>
/// Detects mouse presses that begin and end between two checks for input, as a tap on a touch screen or touchpad often does. Raylib misses
/// them. Each system has its own way to detect them.
/// </summary>
abstract class ShortPressDetector : IDisposable
{
    /// <summary>Creates the detector for this system. Returns null if the system doesn't offer the required functions.</summary>
    public static ShortPressDetector? CreateIfPossible()
    {
        try
        {
            return OperatingSystem.IsWindows() ? new WindowsPressDetector()
                : OperatingSystem.IsMacOS() ? new MacPressDetector()
                : LinuxPressDetector.ConnectIfPossible();
        }
        // A library or one of its functions is missing.
        catch (TypeLoadException) { return null; }
    }

    /// <summary>Returns whether the left mouse button was pressed in the window since the last call. On macOS, only once it is released.</summary>
    public abstract bool ConsumePress();

    public virtual void Dispose() { }
}
