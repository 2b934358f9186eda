using System.Numerics;

namespace Engine;

/// <summary>
/// Lets its object fall, fly and bump into colliders, with all colliders on it and below it as its own
/// shape. Moving the object itself is allowed at any time.
/// </summary>
public sealed class Body : Component
{
    public float Mass { get; set; } = 1;
    /// <summary>Goes its own way and pushes others, without being pushed or falling.</summary>
    public bool IsKinematic { get; set; }
    /// <summary>Units a second.</summary>
    public Vector3 Velocity { get; set; }
    /// <summary>Radians a second about each axis of the world.</summary>
    public Vector3 AngularVelocity { get; set; }

    public void Push(Vector3 impulse) => Velocity += impulse / Mass;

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
