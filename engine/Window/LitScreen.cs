using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Keeps the machine from darkening the screen while somebody only watches. It ends with the window.</summary>
static partial class LitScreen
{
    const uint Continuous = 0x80000000, NeedsDisplay = 2;

    static bool isOn;

    public static void Keep()
    {
        if (isOn) return;
        isOn = true;
        if (OperatingSystem.IsWindows()) SetThreadExecutionState(Continuous | NeedsDisplay);
        else if (OperatingSystem.IsMacOS()) Ask("caffeinate", "-d", "-w", $"{Environment.ProcessId}");
        else Ask("xdg-screensaver", "suspend", $"{WindowNumber()}");
    }

    /// <summary>A machine without this helper darkens its screen as ever.</summary>
    static void Ask(string helper, params string[] words)
    {
        try { Process.Start(new ProcessStartInfo(helper, words) { RedirectStandardOutput = true, RedirectStandardError = true })?.Dispose(); }
        catch (Win32Exception) { }
    }

    static unsafe nuint WindowNumber() => Raylib.GetWindowHandle() is var handle && handle != null ? *(nuint*)handle : 0;

    [LibraryImport("kernel32")] private static partial uint SetThreadExecutionState(uint state);
}
