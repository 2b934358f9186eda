using System.Numerics;

namespace Engine;

/// <summary>A polygon in the x-y plane of its object. It defines the touch area of buttons with an irregular shape.</summary>
public sealed class PolygonArea : Component
{
    /// <summary>The polygon's corners in order. The last one is connected to the first.</summary>
    public Vector2[] Points { get; set; } = [];

    public bool Contains(Vector2 worldPoint)
    {
        var local = Object.ToLocal(new(worldPoint, Object.Position.Z));
        var isInside = false;
        for (int i = 0, before = Points.Length - 1; i < Points.Length; before = i++)
        {
            var (a, b) = (Points[i], Points[before]);
            if (a.Y > local.Y != b.Y > local.Y && local.X < (b.X - a.X) * (local.Y - a.Y) / (b.Y - a.Y) + a.X) isInside = !isInside;
        }
        return isInside;
    }
}
