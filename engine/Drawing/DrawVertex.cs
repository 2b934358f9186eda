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
public record struct ClipRegion
{
    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Inside, Outside;
    public float InsideRadius, OutsideRadius;
    public bool HasInside, HasOutside;
}

/// <summary>The place of one thing in the picture: sorting layer, window, order, depth (far first), then the order of submission.</summary>
public readonly record struct DrawOrder(int Layer, int Order, float Depth = 0)
{
    internal WindowPlace Window { get; private init; } = new(Layer, Order, 0);

    /// <summary>As a part of a window. What has a layer of its own goes its own way.</summary>
    internal DrawOrder In(in WindowPlace window) => window.Number > 0 && window.Layer == Layer ? this with { Window = window } : this;
}

/// <summary>A window is sorted as a whole, by its own order, then by its number from 1. What belongs to none counts as 0.</summary>
readonly record struct WindowPlace(int Layer, int Order, int Number);
