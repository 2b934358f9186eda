using System.Numerics;

namespace Engine;

public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Object => Collider.Object;
}

/// <summary>Questions about the colliders of the live objects, by layer mask. Answers follow every move at once.</summary>
public static partial class Physics
{
    public static Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    /// <summary>The nearest collider that a ray meets.</summary>
    public static bool Ray(Ray ray, float length, uint mask, out RayHit hit) => throw new NotImplementedException();
    public static bool Segment(Vector3 from, Vector3 to, uint mask, out RayHit hit) => throw new NotImplementedException();
    /// <summary>All colliders that touch a capsule; the count is returned.</summary>
    public static int OverlapCapsule(Vector3 from, Vector3 to, float radius, uint mask, List<Collider> found) => throw new NotImplementedException();
    public static int OverlapBall(Vector3 centre, float radius, uint mask, List<Collider> found) => throw new NotImplementedException();

    /// <summary>Moves the bodies by one fixed step.</summary>
    internal static void Step(float seconds) { }
    internal static void Reset() { }
}

public abstract partial class Collider : Component
{
    /// <summary>Reports touches and stops nobody.</summary>
    public bool IsTrigger { get; set; }
    public Vector3 Centre { get; set; }
}

public sealed class BoxCollider : Collider { public Vector3 Size { get; set; } = Vector3.One; }
public sealed class BallCollider : Collider { public float Radius { get; set; } = 0.5f; }
/// <summary>Upright; the height includes both caps.</summary>
public sealed class CapsuleCollider : Collider { public float Radius { get; set; } = 0.5f; public float Height { get; set; } = 2; }

/// <summary>Lets its object fall, fly and bump into colliders.</summary>
public sealed partial class Body : Component
{
    public float Mass { get; set; } = 1;
    public bool IsKinematic { get; set; }
    public Vector3 Velocity { get; set; }
    public Vector3 Spin { get; set; }
    public void Push(Vector3 impulse) => throw new NotImplementedException();
}

/// <summary>Told when a body enters or leaves a trigger; both sides are told.</summary>
public interface ITrigger
{
    void OnTriggerEnter(Collider other);
    void OnTriggerExit(Collider other);
}

/// <summary>A flat shape in the x and y of its object, for buttons of irregular form.</summary>
public sealed class PolygonArea : Component
{
    public Vector2[] Points { get; set; } = [];
    public bool Contains(Vector2 worldPoint) => throw new NotImplementedException();
}
