using System.Numerics;

namespace Engine;

/// <summary>Converts between world and screen coordinates. Without a camera they are the same, as on an overlay canvas.</summary>
static class ScreenSpace
{
    public static Vector2 FromWorld(Vector3 point, Camera? camera)
    {
        if (camera != null) point = camera.WorldToScreen(point);
        return new(point.X, point.Y);
    }

    public static Ray GetRay(Vector2 point, Camera? camera) => camera?.GetScreenRay(point) ?? new(new(point, 0), Vector3.UnitZ);

    /// <summary>
    /// Finds the point where a ray hits the XY plane of an object, in the object's local coordinates. Doesn't use the inverse of its
    /// matrix, because flat objects may have a depth scale of 0.
    /// </summary>
    public static bool TryHitPlane(in Matrix4x4 world, in Ray ray, out Vector2 local)
    {
        local = default;
        var right = new Vector3(world.M11, world.M12, world.M13);
        var up = new Vector3(world.M21, world.M22, world.M23);
        var normal = Vector3.Cross(right, up);
        var area = normal.LengthSquared();
        var slope = Vector3.Dot(ray.Direction, normal);
        if (area < 1e-20f || slope * slope < area * 1e-8f) return false;
        var way = ray.GetPoint(Vector3.Dot(world.Translation - ray.Origin, normal) / slope) - world.Translation;
        local = new(Vector3.Dot(Vector3.Cross(way, up), normal) / area, Vector3.Dot(Vector3.Cross(right, way), normal) / area);
        return true;
    }
}
