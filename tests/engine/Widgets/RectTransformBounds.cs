using System.Numerics;

namespace Tests;

static class RectTransformBounds
{
    /// <summary>Returns the bounding box of a widget in the local coordinates of another one: left, bottom, right, top.</summary>
    public static Vector4 BoundsIn(this RectTransform area, RectTransform other)
    {
        Matrix4x4.Invert(other.Object.World, out var toOther);
        var corners = new[] { area.Min, area.Max, new(area.Min.X, area.Max.Y), new(area.Max.X, area.Min.Y) }
            .Select(corner => Vector3.Transform(new(corner, 0), area.Object.World * toOther)).ToArray();
        return new(corners.Min(at => at.X), corners.Min(at => at.Y), corners.Max(at => at.X), corners.Max(at => at.Y));
    }
}
