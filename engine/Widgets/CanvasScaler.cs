using System.Numerics;

namespace Engine;

/// <summary>Fits a root canvas to the screen: its size is the screen's divided by the scale.</summary>
public sealed class CanvasScaler : Component
{
    Vector2 reference = new(Screen.DesignWidth, Screen.DesignHeight);
    float match;

    public Vector2 Reference { get => reference; set { reference = value; Refit(); } }
    /// <summary>0 follows the screen's width, 1 its height.</summary>
    public float Match { get => match; set { match = value; Refit(); } }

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

    void Refit()
    {
        if (IsCreated) Get<Canvas>()?.Fit();
    }
}
