using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Shows the player why the program can't start: in the log, and on Windows in a message box if there is no console.</summary>
public static partial class StartError
{
    const uint ErrorIcon = 0x10;

    public static void Report(string message)
    {
        Log.Error(message);
        if (OperatingSystem.IsWindows() && GetConsoleWindow() == 0) ShowMessageBox(0, message, App.ProductName, ErrorIcon);
    }

    [LibraryImport("kernel32")]
    private static partial IntPtr GetConsoleWindow();
    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowMessageBox(IntPtr owner, string text, string title, uint style);
}
