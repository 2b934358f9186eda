using System.Numerics;

namespace Engine;

public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Object => Collider.Object;
}

/// <summary>
/// Physics queries on the colliders of active objects, filtered by a layer mask. The results reflect every movement immediately. A
/// ray doesn't hit a collider in which it begins, and objects scaled to zero are never hit.
/// </summary>
public static class Physics
{
    internal static readonly List<Collider> Colliders = [];

    public static readonly Vector3 DefaultGravity = new(0, -9.81f, 0);
    public static Vector3 Gravity { get; set; } = DefaultGravity;

    /// <summary>Returns whether a ray hits a collider within <paramref name="length"/> units. <paramref name="hit"/> describes the nearest one.</summary>
    public static bool Raycast(Ray ray, float length, uint mask, out RayHit hit)
    {
        hit = default;
        var direction = Vector3.Normalize(ray.Direction);
        if (!float.IsFinite(direction.X)) return false;
        ray = ray with { Direction = direction };
        var nearest = length;
        foreach (var collider in Colliders)
        {
            if (!CanBeHit(collider, mask) || !collider.Shape.IsHitByRay(ray, out var distance, out var normal) || distance > nearest) continue;
            nearest = distance;
            hit = new(collider, ray.GetPoint(distance), normal, distance);
        }
        return hit.Collider != null;
    }

    public static bool CastSegment(Vector3 from, Vector3 to, uint mask, out RayHit hit) =>
        Raycast(new(from, to - from), Vector3.Distance(from, to), mask, out hit);

    /// <summary>Fills the list with all colliders that overlap a capsule, and returns their number.</summary>
    public static int FindCollidersTouchingCapsule(Vector3 from, Vector3 to, float radius, uint mask, List<Collider> found)
    {
        found.Clear();
        foreach (var collider in Colliders)
            if (CanBeHit(collider, mask) && collider.Shape.GetDistanceToSegment(from, to) <= radius) found.Add(collider);
        return found.Count;
    }

    public static int FindCollidersTouchingSphere(Vector3 centre, float radius, uint mask, List<Collider> found) =>
        FindCollidersTouchingCapsule(centre, centre, radius, mask, found);

    static bool CanBeHit(Collider collider, uint mask) =>
        (mask >> collider.Object.Layer & 1) != 0 && collider.Shape.Reach > 0;

    /// <summary>Moves all bodies by one fixed step, then notifies triggers.</summary>
    internal static void Step(float seconds)
    {
        BodyWorld.Step(seconds);
        Triggers.Update();
    }

    internal static void Reset()
    {
        Colliders.Clear();
        BodyWorld.Reset();
        Triggers.Reset();
        Gravity = DefaultGravity;
    }
}
