using System.Numerics;

namespace Engine;

/// <summary>
/// The game's screen in logical units: 720 × 1280 by default, with the origin at the lower left and y pointing up. Touches, cameras and
/// widgets use only these units. The conversion to pixels happens while rendering.
/// </summary>
public static class Screen
{
    public const int DesignWidth = 720, DesignHeight = 1280;

    public static int Width { get; private set; } = DesignWidth;
    public static int Height { get; private set; } = DesignHeight;
    public static Vector2 Size => new(Width, Height);

    /// <summary>Number of window pixels per logical unit. Glyphs are drawn at this resolution.</summary>
    public static float PixelScale
    {
        get;
        internal set
        {
            if (field == value) return;
            field = value;
            PixelScaleChanged?.Invoke();
        }
    } = 1;

    /// <summary>Prevents the display from switching off until the program ends.</summary>
    public static void KeepAwake()
    {
        if (App.HasWindow) DisplaySleep.Prevent();
    }

    public static event Action? Resized;
    internal static event Action? PixelScaleChanged;

    /// <summary>Gives the screen another logical shape, as a phone of another format would.</summary>
    [KnownOutside("For scripts that play on other screens")]
    public static void SetLogicalSize(int width, int height)
    {
        if (width == Width && height == Height) return;
        (Width, Height) = (width, height);
        Resized?.Invoke();
    }
}
