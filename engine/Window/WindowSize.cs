using Raylib_cs;

namespace Engine;

/// <summary>Opens the window in the shape of the screen, as large as the desktop allows.</summary>
static class WindowSize
{
    public static bool Open(string title, out string problem)
    {
        using var desktop = Desktop.TryOpen(out problem);
        if (desktop == null) return false;
        WindowLog.Start();
        NativeHeap.KeepFreedMemory();
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow | ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(Screen.Width, Screen.Height, title);
        if (!Raylib.IsWindowReady())
        {
            problem = "The window couldn't be opened.";
            return false;
        }

        var (desktopWidth, desktopHeight) = (Raylib.GetMonitorWidth(0), Raylib.GetMonitorHeight(0));
        var scale = BestScale(desktopWidth, desktopHeight);
        var (width, height) = ((int)(Screen.Width * scale), (int)(Screen.Height * scale));
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition((desktopWidth - width) / 2, (desktopHeight - height) / 2);
        Raylib.SetWindowMinSize(Screen.Width / 4, Screen.Height / 4);
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        // Escape is the player's way back, not out.
        Raylib.SetExitKey(KeyboardKey.Null);
        return true;
    }

    /// <summary>Leaves room for the desktop's own bars; pictures are sharpest when a unit is one pixel.</summary>
    internal static float BestScale(int desktopWidth, int desktopHeight)
    {
        const float free = 0.92f, nearlyOne = 1.25f;
        if (desktopWidth <= 0 || desktopHeight <= 0) return 1;
        var high = desktopHeight * free;
        if (desktopHeight >= Screen.Height) high = MathF.Max(high, Screen.Height);
        var scale = MathF.Min((float)desktopWidth / Screen.Width, high / Screen.Height);
        return scale is >= 1 and < nearlyOne ? 1 : scale;
    }
}
