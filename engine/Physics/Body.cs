using System.Numerics;

namespace Engine;

/// <summary>
/// Lets its object fall, fly and collide with others. All colliders on the object and its descendants form the body's shape. The
/// object can still be moved directly at any time.
/// </summary>
public sealed class Body : Component
{
    public float Mass { get; set; } = 1;
    /// <summary>Whether the body only follows its velocity. It then pushes other bodies, but isn't pushed itself and doesn't fall.</summary>
    public bool IsKinematic { get; set; }
    /// <summary>Velocity in units per second.</summary>
    public Vector3 Velocity { get; set; }
    /// <summary>Angular velocity in radians per second about each world axis.</summary>
    public Vector3 AngularVelocity { get; set; }

    internal List<Collider> Colliders { get; } = [];
    internal JitterBody? JitterBody { get; set; }

    protected override void OnEnabled() => BodyWorld.Bodies.Add(this);

    protected override void OnDisabled()
    {
        BodyWorld.Bodies.Remove(this);
        JitterBody?.Remove();
        JitterBody = null;
    }
}
