using System.Numerics;

namespace Engine;

public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Object => Collider.Object;
}

/// <summary>
/// Questions about the colliders of the live objects, by layer mask. Answers follow every move at once. A
/// ray doesn't meet the collider in which it begins; what is scaled to nothing isn't there.
/// </summary>
public static class Physics
{
    internal static readonly List<Collider> Colliders = [];

    public static Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    /// <summary>The nearest collider that a ray meets.</summary>
    public static bool Raycast(Ray ray, float length, uint mask, out RayHit hit)
    {
        hit = default;
        var direction = Vector3.Normalize(ray.Direction);
        if (!float.IsFinite(direction.X)) return false;
        ray = ray with { Direction = direction };
        var nearest = length;
        foreach (var collider in Colliders)
        {
            if (!CanBeHit(collider, mask) || !collider.Shape.Intersects(ray, out var distance, out var normal) || distance > nearest) continue;
            nearest = distance;
            hit = new(collider, ray.At(distance), normal, distance);
        }
        return hit.Collider != null;
    }

    public static bool CastSegment(Vector3 from, Vector3 to, uint mask, out RayHit hit) =>
        Raycast(new(from, to - from), Vector3.Distance(from, to), mask, out hit);

    /// <summary>Fills the list with all colliders that touch a capsule; the count is returned.</summary>
    public static int OverlapCapsule(Vector3 from, Vector3 to, float radius, uint mask, List<Collider> found)
    {
        found.Clear();
        foreach (var collider in Colliders)
            if (CanBeHit(collider, mask) && collider.Shape.DistanceTo(from, to) <= radius) found.Add(collider);
        return found.Count;
    }

    public static int OverlapSphere(Vector3 centre, float radius, uint mask, List<Collider> found) =>
        OverlapCapsule(centre, centre, radius, mask, found);

    static bool CanBeHit(Collider collider, uint mask) =>
        (mask >> collider.Object.Layer & 1) != 0 && collider.Shape.Reach > 0;

    /// <summary>Moves the bodies by one fixed step.</summary>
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
        Gravity = new(0, -9.81f, 0);
    }
}
