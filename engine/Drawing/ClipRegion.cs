using System.Numerics;

namespace Engine;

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
