using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Measures how much of the Windows desktop the game can use.</summary>
static unsafe partial class WindowsDesktop
{
    const uint WorkAreaQuery = 0x30;

    /// <summary>Returns the area that the window's content can fill without the window's frame covering the task bar.</summary>
    public static Rectangle GetFreeArea()
    {
        Edges work;
        SystemParametersInfo(WorkAreaQuery, 0, &work, 0);
        var window = new WindowInfo { Size = sizeof(WindowInfo) };
        GetWindowInfo((nint)Raylib.GetWindowHandle(), &window);
        var (frame, content) = (window.Frame, window.Content);
        var (left, top) = (work.Left + content.Left - frame.Left, work.Top + content.Top - frame.Top);
        return new(left, top, work.Right - frame.Right + content.Right - left, work.Bottom - frame.Bottom + content.Bottom - top);
    }

    record struct Edges(int Left, int Top, int Right, int Bottom);
    record struct WindowInfo(int Size, Edges Frame, Edges Content, int Style, int ExtendedStyle, int Status, int BorderWidth, int BorderHeight, int Class);

    [LibraryImport("user32", EntryPoint = "SystemParametersInfoW")]
    private static partial int SystemParametersInfo(uint action, uint number, Edges* result, uint change);
    [LibraryImport("user32")]
    private static partial int GetWindowInfo(nint window, WindowInfo* result);
}
