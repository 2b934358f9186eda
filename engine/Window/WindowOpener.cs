using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Opens the window with the aspect ratio of the game's screen, as large as the desktop allows.</summary>
static class WindowOpener
{
    public static bool TryOpenWindow(string title, out string problem)
    {
        using var connection = DisplayConnection.OpenIfPossible(out problem);
        if (connection == null) return false;
        WindowLog.StartForwardingMessages();
        // Without AlwaysRunWindow, Raylib stops the program while the window is minimised: music would continue, and the game could neither save nor quit.
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow | ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(Screen.Width, Screen.Height, title);
        if (!Raylib.IsWindowReady())
        {
            problem = "The window couldn't be opened.";
            return false;
        }

        var area = OperatingSystem.IsWindows()
            ? WindowsDesktop.GetFreeArea()
            : EstimateFreeArea(Raylib.GetMonitorWidth(0), Raylib.GetMonitorHeight(0), Raylib.GetMonitorPosition(0));
        var scale = CalculateWindowScale(area);
        var width = (int)(Screen.Width * scale);
        // Calculate the height from the rounded width, so that the game fills the window. Otherwise, lines of one pixel could stay empty.
        var height = (int)MathF.Round((float)width * Screen.Height / Screen.Width);
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition((int)(area.X + (area.Width - width) / 2), (int)(area.Y + (area.Height - height) / 2));
        Raylib.SetWindowMinSize(Screen.Width / 4, Screen.Height / 4);
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        // Raylib would close the window on Escape, but in the game this key goes back to the previous page.
        Raylib.SetExitKey(KeyboardKey.Null);
        return true;
    }

    /// <summary>
    /// Returns the middle of a monitor, without the space that a task bar usually needs. <paramref name="position"/>: the monitor's upper left corner.
    /// </summary>
    internal static Rectangle EstimateFreeArea(int monitorWidth, int monitorHeight, Vector2 position = default)
    {
        const float free = 0.92f;
        var height = monitorHeight * free;
        // Images are sharpest at a scale of 1, so allow it on every monitor that is high enough.
        if (monitorHeight >= Screen.Height) height = MathF.Max(height, Screen.Height);
        return new(position.X, position.Y + (monitorHeight - height) / 2, monitorWidth, height);
    }

    /// <summary>Returns the scale with which the window fits into an area. Prefers a scale of exactly 1, because images are sharpest then.</summary>
    internal static float CalculateWindowScale(Rectangle area)
    {
        const float nearlyOne = 1.25f;
        if (area.Width <= 0 || area.Height <= 0) return 1;
        var scale = MathF.Min(area.Width / Screen.Width, area.Height / Screen.Height);
        return scale is >= 1 and < nearlyOne ? 1 : scale;
    }
}
