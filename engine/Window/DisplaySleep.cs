using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Prevents the display from switching off while the player only watches. Ends with the program.</summary>
static partial class DisplaySleep
{
    const string X11 = "libX11.so.6";
    const uint Continuous = 0x80000000, NeedsDisplay = 2;

    static bool isOn;

    public static void Prevent()
    {
        if (isOn) return;
        isOn = true;
        if (OperatingSystem.IsWindows()) SetThreadExecutionState(Continuous | NeedsDisplay);
        else if (OperatingSystem.IsMacOS()) StartHelper("caffeinate", "-d", "-w", $"{Environment.ProcessId}");
        else if (OpenHiddenWindow() is > 0 and var window) StartHelper("xdg-screensaver", "suspend", $"{window}");
    }

    /// <summary>Starts a system tool that keeps the display on. If it isn't installed, the display switches off as usual.</summary>
    static void StartHelper(string helper, params string[] words)
    {
        try { Process.Start(new ProcessStartInfo(helper, words) { RedirectStandardOutput = true, RedirectStandardError = true })?.Dispose(); }
        catch (Win32Exception) { }
    }

    /// <summary>
    /// Opens an invisible window for xdg-screensaver, which keeps the display on as long as this window exists. The game's own window
    /// can't be used, because Raylib doesn't reveal its X11 ID.
    /// </summary>
    static nuint OpenHiddenWindow()
    {
        var display = XOpenDisplay(0);
        if (display == 0) return 0;
        var window = XCreateSimpleWindow(display, XDefaultRootWindow(display), 0, 0, 1, 1, 0, 0, 0);
        XFlush(display);
        return window;
    }

    [LibraryImport("kernel32")] private static partial uint SetThreadExecutionState(uint state);
    [LibraryImport(X11)] private static partial IntPtr XOpenDisplay(IntPtr name);
    [LibraryImport(X11)] private static partial nuint XDefaultRootWindow(IntPtr display);
    [LibraryImport(X11)] private static partial int XFlush(IntPtr display);
    [LibraryImport(X11)]
    private static partial nuint XCreateSimpleWindow(
        IntPtr display, nuint parent, int x, int y, uint width, uint height, uint border, nuint edge, nuint ground);
}
