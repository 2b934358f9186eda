using System.Numerics;

namespace Engine;

/// <summary>
/// Base class of the simple shapes that bodies collide with and physics queries find. A collider follows every movement of its object
/// immediately.
/// </summary>
public abstract class Collider : Component
{
    RoundedBox shape;
    int placeVersion;
    bool isOutdated = true;

    /// <summary>Whether the collider only reports contacts and lets bodies pass through. Physics queries still find it.</summary>
    public bool IsTrigger { get; set; }
    public Vector3 Centre { get; set { field = value; MarkShapeChanged(); } }

    /// <summary>Version number of the collider's size and centre. It doesn't change when the object moves.</summary>
    internal int ShapeVersion { get; private set; }

    /// <summary>The collider's current shape in world space.</summary>
    internal ref readonly RoundedBox Shape
    {
        get
        {
            if (!isOutdated && placeVersion == Object.PlaceVersion) return ref shape;
            var (half, radius) = GetHalfSizeAndRadius(Vector3.Abs(Object.WorldScale));
            shape = new(Object.ToWorld(Centre), Object.Rotation, half, radius);
            placeVersion = Object.PlaceVersion;
            isOutdated = false;
            return ref shape;
        }
    }

    /// <summary>Returns half the side lengths and the radius of the shape, multiplied by the object's scale.</summary>
    private protected abstract (Vector3 Half, float Radius) GetHalfSizeAndRadius(Vector3 scale);

    private protected void MarkShapeChanged()
    {
        isOutdated = true;
        ShapeVersion++;
    }

    protected override void OnEnabled() => Physics.Colliders.Add(this);

    protected override void OnDisabled()
    {
        Physics.Colliders.Remove(this);
        BodyWorld.RemoveStaticBody(this);
    }
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set { field = value; MarkShapeChanged(); } } = Vector3.One;
    private protected override (Vector3, float) GetHalfSizeAndRadius(Vector3 scale) => (Vector3.Abs(Size) * scale / 2, 0);
}

public sealed class SphereCollider : Collider
{
    public float Radius { get; set { field = value; MarkShapeChanged(); } } = 0.5f;
    private protected override (Vector3, float) GetHalfSizeAndRadius(Vector3 scale) => (Vector3.Zero, Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)));
}

/// <summary>A capsule along the object's y axis. The height includes both caps.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set { field = value; MarkShapeChanged(); } } = 0.5f;
    public float Height { get; set { field = value; MarkShapeChanged(); } } = 2;

    private protected override (Vector3, float) GetHalfSizeAndRadius(Vector3 scale)
    {
        var radius = Radius * MathF.Max(scale.X, scale.Z);
        return (new(0, MathF.Max(0, Height * scale.Y / 2 - radius), 0), radius);
    }
}
