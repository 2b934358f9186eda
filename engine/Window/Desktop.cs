using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Whether a window can open at all: without a display the window library brings the process down.</summary>
static partial class Desktop
{
    const string X11 = "libX11.so.6";

    [LibraryImport(X11)]
    private static partial IntPtr XOpenDisplay(IntPtr name);
    [LibraryImport(X11)]
    private static partial int XCloseDisplay(IntPtr display);
    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(IntPtr display, string name, out int major, out int firstEvent, out int firstError);

    public static bool IsThere()
    {
        if (!OperatingSystem.IsLinux()) return true;
        try
        {
            var display = XOpenDisplay(0);
            if (display == 0) return false;
            var canDraw = XQueryExtension(display, "GLX", out _, out _, out _) != 0;
            XCloseDisplay(display);
            return canDraw;
        }
        catch (DllNotFoundException) { return false; }
    }
}
