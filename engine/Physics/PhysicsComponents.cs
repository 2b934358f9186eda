/*
 * Registers the colliders, Body and PolygonArea as component types under text names, and gives
 * each property a name with a getter and a setter.
 */
namespace Engine;

sealed class PhysicsComponents : IComponentList
{
    public void AddComponentTypes()
    {
        ComponentTypes.AddBaseClass<Collider>()
            .With("trigger", c => c.IsTrigger, (c, v) => c.IsTrigger = v)
            .With("centre", c => c.Centre, (c, v) => c.Centre = v);
        ComponentTypes.Add<BoxCollider>("box-collider")
            .With("size", c => c.Size, (c, v) => c.Size = v);
        // The setter goes through the Radius property, which raises ShapeVersion, so a body that
        // uses the collider rebuilds its shapes before the next step.
        ComponentTypes.Add<SphereCollider>("sphere-collider")
            .With("radius", c => c.Radius, (c, v) => c.Radius = v);
        ComponentTypes.Add<CapsuleCollider>("capsule-collider")
            .With("radius", c => c.Radius, (c, v) => c.Radius = v)
            .With("height", c => c.Height, (c, v) => c.Height = v);
        ComponentTypes.Add<Body>("body")
            .With("mass", b => b.Mass, (b, v) => b.Mass = v)
            .With("kinematic", b => b.IsKinematic, (b, v) => b.IsKinematic = v);
        ComponentTypes.Add<PolygonArea>("polygon-area")
            .With("points", p => p.Points, (p, v) => p.Points = v);
    }
}
