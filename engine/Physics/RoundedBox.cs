using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A rotated box with rounded edges in world space. It represents all kinds of colliders: with only a radius it is a sphere, with one
/// long side a capsule, and without a radius a box. With a radius, X and Z of <see cref="Half"/> must be 0, or rays hit a wrong shape.
/// </summary>
readonly record struct RoundedBox(Vector3 Centre, Quaternion Rotation, Vector3 Half, float Radius) : ISupportMappable
{
    /// <summary>Distance from the centre to the farthest point of the shape.</summary>
    public float Reach => Half.Length() + Radius;

    /// <summary>
    /// Returns whether a ray hits the shape, with the distance and the surface normal at that point. The ray's direction must have
    /// length 1. A ray that begins inside doesn't hit.
    /// </summary>
    public bool IsHitByRay(in Ray ray, out float distance, out Vector3 normal)
    {
        var back = Quaternion.Conjugate(Rotation);
        var origin = Vector3.Transform(ray.Origin - Centre, back);
        var way = Vector3.Transform(ray.Direction, back);
        if (!(Radius > 0 ? IsCapsuleHitByRay(origin, way, out distance, out normal) : IsBoxHitByRay(origin, way, out distance, out normal))) return false;
        normal = Vector3.Transform(normal, Rotation);
        return true;
    }

    bool IsBoxHitByRay(Vector3 origin, Vector3 way, out float distance, out Vector3 normal)
    {
        distance = float.NegativeInfinity;
        normal = default;
        var leaves = float.PositiveInfinity;
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(way[axis]) < 1e-9f)
            {
                if (MathF.Abs(origin[axis]) > Half[axis]) return false;
                continue;
            }
            var side = MathF.Sign(way[axis]);
            leaves = MathF.Min(leaves, (side * Half[axis] - origin[axis]) / way[axis]);
            var enters = (-side * Half[axis] - origin[axis]) / way[axis];
            if (enters <= distance) continue;
            distance = enters;
            normal = default;
            normal[axis] = -side;
        }
        return distance >= 0 && distance <= leaves;
    }

    /// <summary>
    /// Tests the endless cylinder around the capsule's axis first. If the ray hits it above or below the capsule's straight part,
    /// tests the sphere at that end.
    /// </summary>
    bool IsCapsuleHitByRay(Vector3 origin, Vector3 way, out float distance, out Vector3 normal)
    {
        normal = default;
        var (flatOrigin, flatWay) = (origin with { Y = 0 }, way with { Y = 0 });
        if (!IsSphereHitByRay(flatOrigin, flatWay, out distance)) return false;
        var height = origin.Y + way.Y * distance;
        var end = new Vector3(0, Math.Clamp(height, -Half.Y, Half.Y), 0);
        if (end.Y != height && !IsSphereHitByRay(origin - end, way, out distance)) return false;
        normal = (origin + way * distance - end) / Radius;
        return distance >= 0;
    }

    /// <summary>Returns the smaller solution of |origin + way * distance| = radius, or false if there is none.</summary>
    bool IsSphereHitByRay(Vector3 origin, Vector3 way, out float distance)
    {
        var a = way.LengthSquared();
        var b = Vector3.Dot(origin, way);
        var c = origin.LengthSquared() - Radius * Radius;
        // A ray parallel to the cylinder's axis is either always inside the endless cylinder or never.
        distance = float.NegativeInfinity;
        if (a < 1e-12f) return c <= 0;
        var root = b * b - a * c;
        if (root < 0) return false;
        distance = (-b - MathF.Sqrt(root)) / a;
        return true;
    }

    /// <summary>Returns the distance between the shape and a segment, or 0 if they touch.</summary>
    public float GetDistanceToSegment(Vector3 from, Vector3 to)
    {
        var back = Quaternion.Conjugate(Rotation);
        var start = Vector3.Transform(from - Centre, back);
        var way = Vector3.Transform(to - from, back);
        // The distance has a single minimum along the segment, so bisection finds it.
        float low = 0, high = 1;
        for (var i = 0; i < 24; i++)
        {
            var middle = (low + high) / 2;
            if (Vector3.Dot(GetOffsetFromBox(start + way * middle), way) > 0) high = middle;
            else low = middle;
        }
        return MathF.Max(0, GetOffsetFromBox(start + way * low).Length() - Radius);
    }

    Vector3 GetOffsetFromBox(Vector3 point) => point - Vector3.Clamp(point, -Half, Half);

    public bool Overlaps(in RoundedBox other) =>
        Vector3.Distance(Centre, other.Centre) <= Reach + other.Reach
        && NarrowPhase.Overlap(this, other, ToJitter(Rotation), ToJitter(other.Rotation), ToJitter(Centre), ToJitter(other.Centre));

    public void SupportMap(in JVector direction, out JVector result)
    {
        var way = new Vector3(direction.X, direction.Y, direction.Z);
        var corner = new Vector3(MathF.CopySign(Half.X, way.X), MathF.CopySign(Half.Y, way.Y), MathF.CopySign(Half.Z, way.Z));
        var length = way.Length();
        result = ToJitter(length > 0 ? corner + way * (Radius / length) : corner);
    }

    public void GetCenter(out JVector point) => point = default;

    static JVector ToJitter(Vector3 v) => new(v.X, v.Y, v.Z);
    static JQuaternion ToJitter(Quaternion q) => new(q.X, q.Y, q.Z, q.W);
}
