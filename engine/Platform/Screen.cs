using System.Numerics;

namespace Engine;

/// <summary>
/// The screen in logical units: 720 by 1280, origin at the lower left, y up. Touches, cameras and
/// widgets use nothing else; only the drawing backend knows how many pixels a unit has.
/// </summary>
public static class Screen
{
    public const int DesignWidth = 720, DesignHeight = 1280;

    public static int Width { get; private set; } = DesignWidth;
    public static int Height { get; private set; } = DesignHeight;
    public static Vector2 Size => new(Width, Height);

    /// <summary>Pixels of the window for one logical unit; glyphs are drawn at this sharpness.</summary>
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

    /// <summary>Until the program ends it doesn't go dark by itself, however long nobody touches anything.</summary>
    public static void KeepAwake()
    {
        if (App.HasWindow) DisplaySleep.Prevent();
    }

    public static event Action? Resized;
    internal static event Action? PixelScaleChanged;

    /// <summary>Gives the screen another logical shape, as a phone of another format would.</summary>
    public static void Resize(int width, int height)
    {
        if (width == Width && height == Height) return;
        (Width, Height) = (width, height);
        Resized?.Invoke();
    }
}
