using System.Numerics;

namespace Engine;

// Where the object is. Left-handed: x right, y up, z into the picture; angles in degrees, turned about z,
// then x, then y.
public sealed partial class SceneObject
{
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 world = Matrix4x4.Identity;
    bool worldStale = true;
    int placeVersion;

    /// <summary>Another number after every move of the object or an ancestor; for those who keep derived values.</summary>
    public int PlaceVersion
    {
        get
        {
            if (worldStale) _ = World;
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
            MarkMoved();
            RectTransform?.OnPositionSet();
        }
    }

    /// <summary>Used by <see cref="Engine.RectTransform"/>, whose anchors are the truth.</summary>
    internal void SetPositionFromRect(Vector2 position)
    {
        var place = new Vector3(position, localPosition.Z);
        if (localPosition == place) return;
        localPosition = place;
        MarkMoved();
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;
            localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            MarkMoved();
        }
    }

    public Vector3 LocalAngles { get => Angles.Of(localRotation); set => LocalRotation = Angles.ToRotation(value); }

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

    public Vector3 WorldAngles { get => Angles.Of(Rotation); set => Rotation = Angles.ToRotation(value); }

    /// <summary>The scales of the object and its ancestors multiplied; exact while nothing is sheared.</summary>
    public Vector3 WorldScale => Parent == null ? localScale : Parent.WorldScale * localScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    /// <summary>When set, the object turns there from upright the short way.</summary>
    public Vector3 Up
    {
        get => Vector3.Transform(Vector3.UnitY, Rotation);
        set
        {
            if (value.LengthSquared() > 1e-10f) Rotation = Angles.FromUpright(value);
        }
    }
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    /// <summary>From the object's own space to the world's (row vectors).</summary>
    public Matrix4x4 World
    {
        get
        {
            if (!worldStale) return world;
            var local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            local.Translation = localPosition;
            world = Parent == null ? local : local * Parent.World;
            worldStale = false;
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
        if (direction.LengthSquared() > 1e-10f) Rotation = Angles.RotationTowards(direction, up ?? Vector3.UnitY);
    }

    /// <summary>Moves along the object's own axes, or the world's.</summary>
    public void Move(Vector3 way, bool ownAxes = true) => Position += ownAxes ? Vector3.Transform(way, Rotation) : way;

    /// <summary>Turns by degrees about the object's own axes, or the world's.</summary>
    public void Rotate(Vector3 degrees, bool ownAxes = true) =>
        Rotation = Quaternion.Normalize(ownAxes ? Rotation * Angles.ToRotation(degrees) : Angles.ToRotation(degrees) * Rotation);

    public void RotateAround(Vector3 point, Vector3 axis, float degrees)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * Angles.ToRadians);
        Position = point + Vector3.Transform(Position - point, turn);
        Rotation = Quaternion.Normalize(turn * Rotation);
    }

    void SetWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Position = position;
        Rotation = rotation;
        var above = Parent?.WorldScale ?? Vector3.One;
        LocalScale = new(Ratio(scale.X, above.X), Ratio(scale.Y, above.Y), Ratio(scale.Z, above.Z));
        static float Ratio(float a, float b) => b == 0 ? 0 : a / b;
    }

    void MarkMoved()
    {
        // A child works out its place by its parent's: below a stale one all are stale already.
        if (worldStale) return;
        worldStale = true;
        for (var i = 0; i < children.Count; i++) children[i].MarkMoved();
    }
}
