using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A connection to the display. It is opened before the window, to check that a window can open at all: without a display or OpenGL, the window library
/// crashes the process.
/// </summary>
sealed partial class DisplayConnection : IDisposable
{
    public const string NoOpenGL = "This display can't show the game: it needs a graphics driver with OpenGL 3.3 or newer.";
    const string X11 = "libX11.so.6";

    readonly IntPtr display;

    DisplayConnection(IntPtr display) => this.display = display;

    /// <summary>
    /// Connects to the display. If no window can open, returns null and the problem. Keep the connection until the window is open: a virtual display restarts
    /// when its last client leaves, and refuses new clients while it restarts.
    /// </summary>
    public static DisplayConnection? OpenIfPossible(out string problem)
    {
        problem = "";
        if (!OperatingSystem.IsLinux()) return new(0);
        try
        {
            var connection = new DisplayConnection(XOpenDisplay(0));
            if (connection.display == 0)
            {
                problem = "There is no display to open a window on.";
                return null;
            }
            if (XQueryExtension(connection.display, "GLX", out _, out _, out _) != 0) return connection;
            connection.Dispose();
            problem = NoOpenGL;
        }
        catch (DllNotFoundException) { problem = $"The library '{X11}', which opens the window, is missing on this machine."; }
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
