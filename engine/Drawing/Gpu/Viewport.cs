using System.Numerics;

namespace Engine;

/// <summary>
/// The part of a window that shows the screen: as large as its shape allows and centred; bars fill the rest.
/// Left and bottom count in pixels from the lower left, as the graphics card does.
/// </summary>
readonly record struct Viewport(int Left, int Bottom, int Width, int Height)
{
    public static Viewport Fit(Vector2 screen, int windowWidth, int windowHeight)
    {
        var scale = MathF.Min(windowWidth / screen.X, windowHeight / screen.Y);
        var width = Math.Max(1, (int)MathF.Round(screen.X * scale));
        var height = Math.Max(1, (int)MathF.Round(screen.Y * scale));
        return new((windowWidth - width) / 2, (windowHeight - height) / 2, width, height);
    }

    /// <summary>A window's point, counted from its upper left, in logical units.</summary>
    public Vector2 ToScreen(Vector2 point, Vector2 screen, int windowHeight) =>
        new Vector2(point.X - Left, windowHeight - point.Y - Bottom) * screen / new Vector2(Width, Height);
}
