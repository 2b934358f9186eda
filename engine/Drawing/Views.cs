using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite standing in the world, one unit for 100 of the sprite's.</summary>
public sealed partial class SpriteView : Renderer
{
    internal override void Draw(DrawList list) => throw new NotImplementedException();
    public Sprite? Sprite { get; set; }
    /// <summary>Always turned to the camera.</summary>
    public bool FacesCamera { get; set; }
}

/// <summary>A band through points; its texture repeats along it and may move.</summary>
public sealed partial class LineView : Renderer
{
    internal override void Draw(DrawList list) => throw new NotImplementedException();
    /// <summary>In world space. Change them freely.</summary>
    public List<Vector3> Points { get; } = [];
    public float Width { get; set; } = 0.1f;
    /// <summary>Repeats of the texture for one unit of length.</summary>
    public float Tiling { get; set; } = 1;
    /// <summary>Repeats that pass by in a second.</summary>
    public float Speed { get; set; }
    /// <summary>Lies flat on the ground instead of facing the camera.</summary>
    public bool IsFlat { get; set; } = true;
}
