/*
 * Mirrors a Body, or a collider without an enabled one, as a rigid body in the physics library. In
 * each step, BodyWorld calls CopyFromBody for its bodies, lets the world step and then calls
 * CopyToBody, so changes by the game go in and results come out. Lone colliders use
 * UpdateFromCollider instead and are static. The stored position, rotation and shapes hash are
 * what the library last received, and tell whether anything has to be sent again.
 */
using System.Numerics;
using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>The physics library's copy of a <see cref="Body"/>, or of a collider without a body that others can hit.</summary>
sealed class JitterBody(World world)
{
    const float MinThickness = 0.001f;

    readonly RigidBody rigid = world.CreateRigidBody();
    Vector3 position = new(float.NaN);
    Quaternion rotation;
    int shapesHash;

    public void Remove()
    {
        if (!world.IsDisposed) world.Remove(rigid);
    }

    /// <summary>Moves the copy of a collider without a body to the collider's position.</summary>
    public void UpdateFromCollider(Collider collider)
    {
        SetMotionType(MotionType.Static);
        ref readonly var shape = ref collider.Shape;
        MoveTo(shape.Centre, shape.Rotation);
        // Half and Radius already include the object's scale, so a rescaled collider gets a new
        // shape, while one that has only moved keeps its shape.
        if (!ClearShapesIfChanged(HashCode.Combine(shape.Half, shape.Radius))) return;
        rigid.AddShape(CreateShape(shape));
    }

    public void CopyFromBody(Body body)
    {
        SetMotionType(body.IsKinematic ? MotionType.Kinematic : MotionType.Dynamic);
        MoveTo(body.Object.Position, body.Object.Rotation);
        // The shapes are placed relative to the position and rotation fields, so MoveTo has to set
        // these first.
        UpdateShapes(body);
        rigid.Velocity = ToJitter(body.Velocity);
        rigid.AngularVelocity = ToJitter(body.AngularVelocity);
    }

    public void CopyToBody(Body body)
    {
        body.Velocity = FromJitter(rigid.Velocity);
        body.AngularVelocity = FromJitter(rigid.AngularVelocity);
        body.Object.Position = FromJitter(rigid.Position);
        body.Object.Rotation = new(rigid.Orientation.X, rigid.Orientation.Y, rigid.Orientation.Z, rigid.Orientation.W);
        // Read the values back: the object may have rounded them, which must not look like a movement by the game in the next step.
        (position, rotation) = (body.Object.Position, body.Object.Rotation);
    }

    void SetMotionType(MotionType kind)
    {
        if (rigid.MotionType != kind) rigid.MotionType = kind;
    }

    void MoveTo(Vector3 toPosition, Quaternion toRotation)
    {
        // Skip unchanged positions: setting a body's position makes the library drop its contacts.
        if (toPosition == position && toRotation == rotation) return;
        (position, rotation) = (toPosition, toRotation);
        rigid.Position = ToJitter(position);
        rigid.Orientation = ToJitter(rotation);
    }

    void UpdateShapes(Body body)
    {
        // The mass is part of the hash because SetMassInertia only runs after a rebuild. Triggers
        // are left out, so switching IsTrigger changes the hash too.
        var hash = HashCode.Combine(body.Object.WorldScale, body.Mass);
        foreach (var collider in body.Colliders)
            if (!collider.IsTrigger) hash = HashCode.Combine(hash, collider, collider.ShapeVersion);
        if (!ClearShapesIfChanged(hash)) return;

        // Turns world offsets into the body's own axes. For a body at (1, 0, 0), rotated by 90°
        // about y, a collider centre at (3, 0, 0) is 2 units away along x, which becomes (0, 0, 2)
        // locally.
        var back = Quaternion.Conjugate(rotation);
        foreach (var collider in body.Colliders)
        {
            if (collider.IsTrigger) continue;
            ref readonly var shape = ref collider.Shape;
            var place = ToJitter(Vector3.Transform(shape.Centre - position, back));
            var turn = JMatrix.CreateFromQuaternion(ToJitter(back * shape.Rotation));
            rigid.AddShape(new TransformedShape(CreateShape(shape), place, turn), MassInertiaUpdateMode.Preserve);
        }
        // Adding with Preserve leaves the mass alone, so mass and inertia are computed once here,
        // from the complete set of shapes.
        rigid.SetMassInertia(body.Mass);
    }

    bool ClearShapesIfChanged(int newHash)
    {
        if (newHash == shapesHash) return false;
        shapesHash = newHash;
        rigid.ClearShapes(MassInertiaUpdateMode.Preserve);
        return true;
    }

    static RigidBodyShape CreateShape(in RoundedBox shape)
    {
        // The minimum keeps flat boxes from having a side of zero: a Half of (1, 0, 1) gives 2 ×
        // 0.001 × 2.
        if (shape.Radius <= 0) return new BoxShape(ToJitter(Vector3.Max(shape.Half * 2, new(MinThickness))));
        return shape.Half.Y > 0 ? new CapsuleShape(shape.Radius, shape.Half.Y * 2) : new SphereShape(shape.Radius);
    }

    static JVector ToJitter(Vector3 v) => new(v.X, v.Y, v.Z);
    static JQuaternion ToJitter(Quaternion q) => new(q.X, q.Y, q.Z, q.W);
    static Vector3 FromJitter(JVector v) => new(v.X, v.Y, v.Z);
}
