using System.Numerics;

namespace Engine;

/// <summary>A corner of a flat triangle, in world space; the colour is not multiplied by its alpha.</summary>
public struct DrawVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public uint Colour;
    /// <summary>A second and a third place in the texture, for shaders that must know more than one.</summary>
    public Vector4 Uv12;
}

/// <summary>
/// Where flat things may show, in logical screen units: inside one rectangle with round corners and
/// outside another one. The default cuts nothing.
/// </summary>
public record struct Clip
{
    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Inside, Outside;
    public float InsideRadius, OutsideRadius;
    public bool HasInside, HasOutside;
}

/// <summary>The place of one thing in the picture: sorting layer, order, depth (far first), then the order of submission.</summary>
public readonly record struct DrawOrder(int Layer, int Order, float Depth = 0);
