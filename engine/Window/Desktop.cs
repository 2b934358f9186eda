using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Whether a window can open at all: without a display the window library brings the process down.</summary>
sealed partial class Desktop : IDisposable
{
    const string X11 = "libX11.so.6";

    readonly IntPtr display;

    Desktop(IntPtr display) => this.display = display;

    /// <summary>
    /// None when there is no display. Hold it until the window is open: a virtual display starts anew when its
    /// last guest leaves, and turns away who comes meanwhile.
    /// </summary>
    public static Desktop? TryOpen()
    {
        if (!OperatingSystem.IsLinux()) return new(0);
        try
        {
            var desktop = new Desktop(XOpenDisplay(0));
            if (desktop.display == 0) return null;
            if (XQueryExtension(desktop.display, "GLX", out _, out _, out _) != 0) return desktop;
            desktop.Dispose();
        }
        catch (DllNotFoundException) { }
        return null;
    }

    public void Dispose()
    {
        if (display != 0) XCloseDisplay(display);
    }

    [LibraryImport(X11)]
    private static partial IntPtr XOpenDisplay(IntPtr name);
    [LibraryImport(X11)]
    private static partial int XCloseDisplay(IntPtr display);
    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(IntPtr display, string name, out int major, out int firstEvent, out int firstError);
}
