using System.Numerics;

namespace Engine;

// Position, rotation and scale. Coordinates are left-handed: x points right, y up and z into the screen. Euler angles are in degrees
// and applied in the order z, x, y.
public sealed partial class SceneObject
{
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 world = Matrix4x4.Identity;
    bool isWorldOutdated = true;
    int placeVersion;

    /// <summary>
    /// Version number that changes whenever the object or one of its ancestors moves. Callers that cache values derived from the
    /// position compare it.
    /// </summary>
    public int PlaceVersion
    {
        get
        {
            if (isWorldOutdated) _ = World;
            return placeVersion;
        }
    }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            localPosition = value;
            MarkWorldOutdated();
            RectTransform?.OnPositionSet();
        }
    }

    /// <summary>
    /// Sets the local position that results from the anchors of <see cref="Engine.RectTransform"/>. Unlike
    /// <see cref="LocalPosition"/>, this doesn't change the anchors.
    /// </summary>
    internal void SetPositionFromRect(Vector2 position)
    {
        var place = new Vector3(position, localPosition.Z);
        if (localPosition == place) return;
        localPosition = place;
        MarkWorldOutdated();
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;
            localRotation = value;
            MarkWorldOutdated();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            MarkWorldOutdated();
        }
    }

    public Vector3 LocalAngles { get => Angles.GetEulerAngles(localRotation); set => LocalRotation = Angles.ToRotation(value); }

    public Vector3 Position
    {
        get => Parent == null ? localPosition : World.Translation;
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent == null ? localRotation : Quaternion.Normalize(Parent.Rotation * localRotation);
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 WorldAngles { get => Angles.GetEulerAngles(Rotation); set => Rotation = Angles.ToRotation(value); }

    /// <summary>The product of the scales of the object and its ancestors. It is exact unless the object is sheared.</summary>
    public Vector3 WorldScale => Parent == null ? localScale : Parent.WorldScale * localScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    /// <summary>The object's up axis in world space. Setting it turns the object from upright to this direction by the shortest rotation.</summary>
    public Vector3 Up
    {
        get => Vector3.Transform(Vector3.UnitY, Rotation);
        set
        {
            if (value.LengthSquared() > 1e-10f) Rotation = Angles.GetRotationFromUp(value);
        }
    }
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    /// <summary>Matrix from the object's local space to world space, for row vectors.</summary>
    public Matrix4x4 World
    {
        get
        {
            if (!isWorldOutdated) return world;
            var local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            local.Translation = localPosition;
            world = Parent == null ? local : local * Parent.World;
            isWorldOutdated = false;
            placeVersion++;
            return world;
        }
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);
    public Vector3 ToLocal(Vector3 point) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(point, inverse) : point - World.Translation;

    public void LookAt(Vector3 target, Vector3? up = null)
    {
        var direction = target - Position;
        if (direction.LengthSquared() > 1e-10f) Rotation = Angles.GetLookRotation(direction, up ?? Vector3.UnitY);
    }

    /// <summary>Moves the object along its own axes, or along the world's if <paramref name="ownAxes"/> is false.</summary>
    public void Move(Vector3 way, bool ownAxes = true) => Position += ownAxes ? Vector3.Transform(way, Rotation) : way;

    /// <summary>Rotates the object by angles in degrees about its own axes, or about the world's if <paramref name="ownAxes"/> is false.</summary>
    public void Rotate(Vector3 degrees, bool ownAxes = true) =>
        Rotation = Quaternion.Normalize(ownAxes ? Rotation * Angles.ToRotation(degrees) : Angles.ToRotation(degrees) * Rotation);

    public void RotateAround(Vector3 point, Vector3 axis, float degrees)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * Angles.ToRadians);
        Position = point + Vector3.Transform(Position - point, turn);
        Rotation = Quaternion.Normalize(turn * Rotation);
    }

    void SetWorldTransform(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Position = position;
        Rotation = rotation;
        var above = Parent?.WorldScale ?? Vector3.One;
        LocalScale = new(Ratio(scale.X, above.X), Ratio(scale.Y, above.Y), Ratio(scale.Z, above.Z));
        static float Ratio(float a, float b) => b == 0 ? 0 : a / b;
    }

    void MarkWorldOutdated()
    {
        // Computing a child's matrix computes its parent's first. So if this matrix is outdated, those of all descendants already are, too.
        if (isWorldOutdated) return;
        isWorldOutdated = true;
        for (var i = 0; i < children.Count; i++) children[i].MarkWorldOutdated();
    }
}
