using System.Numerics;

namespace Engine;

/// <summary>A vertex of a flat triangle in world space. Its colour isn't premultiplied by alpha.</summary>
public struct DrawVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public uint Colour;
    /// <summary>Two more texture coordinates, for shaders that need to know a rectangle of the texture.</summary>
    public Vector4 Uv12;
}

/// <summary>
/// The area in which flat triangles are visible, in logical screen units: inside one rectangle with rounded corners and outside
/// another one. The default clips nothing.
/// </summary>
public record struct ClipRegion
{
    /// <summary>Edges of the two rectangles in the order left, bottom, right, top.</summary>
    public Vector4 Inside, Outside;
    public float InsideRadius, OutsideRadius;
    public bool HasInside, HasOutside;
}

/// <summary>
/// Position of an item in the drawing order. Items are sorted by layer, window, order and depth (far ones first), then in the order
/// in which they were added.
/// </summary>
public readonly record struct DrawOrder(int Layer, int Order, float Depth = 0)
{
    internal WindowPlace Window { get; private init; } = new(Layer, Order, 0);

    /// <summary>
    /// Returns this order with the item sorted as part of <paramref name="window"/>. Returns it unchanged if there is no window, or if the window is on another
    /// layer.
    /// </summary>
    internal DrawOrder WithWindowPlace(in WindowPlace window) => window.Number > 0 && window.Layer == Layer ? this with { Window = window } : this;
}

/// <summary>
/// Position of a window in the drawing order. All items in a window are sorted together, by the window's order and then by its
/// number. Numbers begin at 1; 0 means that an item isn't in a window.
/// </summary>
readonly record struct WindowPlace(int Layer, int Order, int Number);
