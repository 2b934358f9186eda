using System.Numerics;

namespace Engine;

/// <summary>
/// The part of the window that shows the game. It is centred and as large as the screen's aspect ratio allows; bars fill the rest.
/// Left and bottom are in pixels from the window's lower left corner, as in OpenGL.
/// </summary>
readonly record struct Viewport(int Left, int Bottom, int Width, int Height)
{
    public static Viewport CreateFittedToWindow(Vector2 screen, int windowWidth, int windowHeight)
    {
        var scale = MathF.Min(windowWidth / screen.X, windowHeight / screen.Y);
        var width = Math.Max(1, (int)MathF.Round(screen.X * scale));
        var height = Math.Max(1, (int)MathF.Round(screen.Y * scale));
        // Round up: if both distances are 0, no bars are drawn, and a single free line of pixels would stay empty.
        return new((windowWidth - width + 1) / 2, (windowHeight - height + 1) / 2, width, height);
    }

    /// <summary>Converts a window position in pixels from the upper left to logical screen units.</summary>
    public Vector2 WindowToScreen(Vector2 point, Vector2 screen, int windowHeight) =>
        new Vector2(point.X - Left, windowHeight - point.Y - Bottom) * screen / new Vector2(Width, Height);
}
