using Jitter2;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// Moves all bodies with the physics library. The library's world exists only while there are bodies, and gets the current positions
/// of all objects before each step.
/// </summary>
static class BodyWorld
{
    public static readonly List<Body> Bodies = [];
    static readonly Dictionary<Collider, JitterBody> staticBodies = [];
    static World? world;

    public static void Step(float seconds)
    {
        if (Bodies.Count == 0)
        {
            if (world != null) Reset();
            return;
        }
        // The physics library needs steps of at most 1/60 s, so it divides each of our steps in two.
        world ??= new() { AllowDeactivation = false, SubstepCount = 2 };
        world.Gravity = new JVector(Physics.Gravity.X, Physics.Gravity.Y, Physics.Gravity.Z);
        AssignColliders(world);
        foreach (var body in Bodies) (body.JitterBody ??= new(world)).CopyFromBody(body);
        world.Step(seconds, multiThread: false);
        foreach (var body in Bodies) body.JitterBody!.CopyToBody(body);
    }

    static void AssignColliders(World world)
    {
        foreach (var body in Bodies) body.Colliders.Clear();
        foreach (var collider in Physics.Colliders)
        {
            if (collider.Object.GetInAncestors<Body>() is { IsEffectivelyEnabled: true } body)
            {
                body.Colliders.Add(collider);
                RemoveStaticBody(collider);
            }
            else if (collider.IsTrigger || collider.Shape.Reach <= 0) RemoveStaticBody(collider);
            else
            {
                if (!staticBodies.TryGetValue(collider, out var staticBody)) staticBodies[collider] = staticBody = new(world);
                staticBody.UpdateFromCollider(collider);
            }
        }
    }

    public static void RemoveStaticBody(Collider collider)
    {
        if (staticBodies.Remove(collider, out var staticBody)) staticBody.Remove();
    }

    public static void Reset()
    {
        world?.Dispose();
        world = null;
        staticBodies.Clear();
        foreach (var body in Bodies) body.JitterBody = null;
        Bodies.Clear();
    }
}
