using System.Numerics;

namespace Engine;

/// <summary>
/// Scales a root canvas, so that its widgets look equally large on every screen. The size of the canvas is the screen's size divided by
/// <see cref="Scale"/>.
/// </summary>
public sealed class CanvasScaler : Component
{
    Vector2 reference = new(Screen.DesignWidth, Screen.DesignHeight);
    float match;

    /// <summary>The screen size in logical units at which the scale is 1.</summary>
    public Vector2 Reference { get => reference; set { reference = value; RefitCanvas(); } }
    /// <summary>Whether the scale follows the screen's width (0), its height (1) or a mixture of both (between 0 and 1).</summary>
    public float Match { get => match; set { match = value; RefitCanvas(); } }

    public float Scale
    {
        get
        {
            var ratio = Screen.Size / reference;
            return match switch
            {
                <= 0 => ratio.X,
                >= 1 => ratio.Y,
                _ => MathF.Pow(ratio.X, 1 - match) * MathF.Pow(ratio.Y, match),
            };
        }
    }

    void RefitCanvas()
    {
        if (IsCreated) Get<Canvas>()?.FitToScreen();
    }
}
