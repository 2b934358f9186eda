using System.Numerics;

namespace Engine;

/// <summary>A flat shape in the x and y of its object, for buttons of irregular form.</summary>
public sealed class PolygonArea : Component
{
    /// <summary>The corners in order; the last is joined to the first.</summary>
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
