/*
 * Owns one rigid body in the physics library's world and keeps it in line with an engine object.
 * For a Body, BeforeStep has to run before the world's step and AfterStep after it, so that the
 * results flow back; a collider alone goes through Stand and becomes a static obstacle. The last
 * position, rotation and shape hash are remembered, so that unchanged places and shapes aren't
 * sent to the library again.
 */
using System.Numerics;
using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>What the physics library holds for a body, or for a collider that stands in the way of bodies.</summary>
sealed class BodyTwin(World world)
{
    const float Thinnest = 0.001f;

    readonly RigidBody rigid = world.CreateRigidBody();
    /// <summary>
    /// NaN equals nothing, not even itself, so the first Place goes through even for an object at
    /// the origin.
    /// </summary>
    Vector3 position = new(float.NaN);
    Quaternion rotation;
    int shapes;

    public void Remove()
    {
        if (!world.IsDisposed) world.Remove(rigid);
    }

    /// <summary>A collider without a body: stands where it is.</summary>
    public void Stand(Collider collider)
    {
        Be(MotionType.Static);
        ref readonly var shape = ref collider.Shape;
        Place(shape.Centre, shape.Rotation);
        // The shape needs no offset, because the rigid body itself sits at the collider's centre.
        if (!IsNewShape(HashCode.Combine(shape.Half, shape.Radius))) return;
        rigid.AddShape(Solid(shape));
    }

    public void BeforeStep(Body body)
    {
        Be(body.IsKinematic ? MotionType.Kinematic : MotionType.Dynamic);
        Place(body.Object.Position, body.Object.Rotation);
        // Has to follow Place, because it lays out the shapes relative to the position and
        // rotation stored there.
        Shape(body);
        rigid.Velocity = To(body.Velocity);
        rigid.AngularVelocity = To(body.Spin);
    }

    public void AfterStep(Body body)
    {
        body.Velocity = From(rigid.Velocity);
        body.Spin = From(rigid.AngularVelocity);
        position = body.Object.Position = From(rigid.Position);
        rotation = body.Object.Rotation = new(rigid.Orientation.X, rigid.Orientation.Y, rigid.Orientation.Z, rigid.Orientation.W);
        // What the object makes of it may differ in the last digits, and must not count as moved by others.
        (position, rotation) = (body.Object.Position, body.Object.Rotation);
    }

    void Be(MotionType kind)
    {
        if (rigid.MotionType != kind) rigid.MotionType = kind;
    }

    void Place(Vector3 toPosition, Quaternion toRotation)
    {
        // The library forgets its contacts when a body is placed.
        if (toPosition == position && toRotation == rotation) return;
        (position, rotation) = (toPosition, toRotation);
        rigid.Position = To(position);
        rigid.Orientation = To(rotation);
    }

    void Shape(Body body)
    {
        var version = HashCode.Combine(body.Object.WorldScale, body.Mass);
        foreach (var collider in body.Colliders)
            if (!collider.IsTrigger) version = HashCode.Combine(version, collider, collider.ShapeVersion);
        if (!IsNewShape(version)) return;

        var back = Quaternion.Conjugate(rotation);
        foreach (var collider in body.Colliders)
        {
            if (collider.IsTrigger) continue;
            ref readonly var shape = ref collider.Shape;
            var place = To(Vector3.Transform(shape.Centre - position, back));
            var turn = JMatrix.CreateFromQuaternion(To(back * shape.Rotation));
            rigid.AddShape(new TransformedShape(Solid(shape), place, turn), MassInertiaUpdateMode.Preserve);
        }
        rigid.SetMassInertia(body.Mass);
    }

    /// <summary>
    /// A result of true has a side effect: the old shapes are already gone, so the caller has to
    /// add the new ones.
    /// </summary>
    bool IsNewShape(int version)
    {
        if (version == shapes) return false;
        shapes = version;
        rigid.ClearShapes(MassInertiaUpdateMode.Preserve);
        return true;
    }

    static RigidBodyShape Solid(in RoundBox shape)
    {
        if (shape.Radius <= 0) return new BoxShape(To(Vector3.Max(shape.Half * 2, new(Thinnest))));
        // With a radius of 0.5 and a Half.Y of 0.5, the capsule gets a length of 1 between its
        // caps and is 2 high in total. With a Half.Y of 0, only the sphere is left.
        return shape.Half.Y > 0 ? new CapsuleShape(shape.Radius, shape.Half.Y * 2) : new SphereShape(shape.Radius);
    }

    static JVector To(Vector3 v) => new(v.X, v.Y, v.Z);
    static JQuaternion To(Quaternion q) => new(q.X, q.Y, q.Z, q.W);
    static Vector3 From(JVector v) => new(v.X, v.Y, v.Z);
}
