using Jitter2;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// Moves the bodies with the physics library. Its world exists only while there are bodies, and is told
/// before each step where everything is.
/// </summary>
static class BodyWorld
{
    public static readonly List<Body> Bodies = [];
    static readonly Dictionary<Collider, JitterBody> standing = [];
    static World? world;

    public static void Step(float seconds)
    {
        if (Bodies.Count == 0)
        {
            if (world != null) Reset();
            return;
        }
        // The library wants steps of at most 1/60 s.
        world ??= new() { AllowDeactivation = false, SubstepCount = 2 };
        world.Gravity = new JVector(Physics.Gravity.X, Physics.Gravity.Y, Physics.Gravity.Z);
        ShareColliders(world);
        foreach (var body in Bodies) (body.JitterBody ??= new(world)).BeforeStep(body);
        world.Step(seconds, multiThread: false);
        foreach (var body in Bodies) body.JitterBody!.AfterStep(body);
    }

    static void ShareColliders(World world)
    {
        foreach (var body in Bodies) body.Colliders.Clear();
        foreach (var collider in Physics.Colliders)
        {
            if (collider.Object.GetInAncestors<Body>() is { IsEffectivelyEnabled: true } body)
            {
                body.Colliders.Add(collider);
                Forget(collider);
            }
            else if (collider.IsTrigger || collider.Shape.Reach <= 0) Forget(collider);
            else
            {
                if (!standing.TryGetValue(collider, out var twin)) standing[collider] = twin = new(world);
                twin.PlaceStatic(collider);
            }
        }
    }

    public static void Forget(Collider collider)
    {
        if (standing.Remove(collider, out var twin)) twin.Remove();
    }

    public static void Reset()
    {
        world?.Dispose();
        world = null;
        standing.Clear();
        foreach (var body in Bodies) body.JitterBody = null;
        Bodies.Clear();
    }
}
