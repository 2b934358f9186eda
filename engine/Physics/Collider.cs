using System.Numerics;

namespace Engine;

/// <summary>A simple shape by which an object is found and bumped into; it follows the object at once.</summary>
public abstract class Collider : Component
{
    RoundedBox shape;
    int placeVersion;
    bool isStale = true;

    /// <summary>Reports touches and stops nobody. Queries meet it all the same.</summary>
    public bool IsTrigger { get; set; }
    public Vector3 Centre { get; set { field = value; MarkChanged(); } }

    /// <summary>Grows when the collider itself changed, not when its object moved.</summary>
    internal int ShapeVersion { get; private set; }

    /// <summary>Where it is now.</summary>
    internal ref readonly RoundedBox Shape
    {
        get
        {
            if (!isStale && placeVersion == Object.PlaceVersion) return ref shape;
            var (half, radius) = Measure(Vector3.Abs(Object.WorldScale));
            shape = new(Object.ToWorld(Centre), Object.Rotation, half, radius);
            placeVersion = Object.PlaceVersion;
            isStale = false;
            return ref shape;
        }
    }

    /// <summary>Half the sides and the radius under the object's scale.</summary>
    private protected abstract (Vector3 Half, float Radius) Measure(Vector3 scale);

    private protected void MarkChanged()
    {
        isStale = true;
        ShapeVersion++;
    }

    protected override void OnEnabled() => Physics.Colliders.Add(this);

    protected override void OnDisabled()
    {
        Physics.Colliders.Remove(this);
        BodyWorld.Forget(this);
    }
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set { field = value; MarkChanged(); } } = Vector3.One;
    private protected override (Vector3, float) Measure(Vector3 scale) => (Vector3.Abs(Size) * scale / 2, 0);
}

public sealed class SphereCollider : Collider
{
    public float Radius { get; set { field = value; MarkChanged(); } } = 0.5f;
    private protected override (Vector3, float) Measure(Vector3 scale) => (Vector3.Zero, Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)));
}

/// <summary>Upright; the height includes both caps.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set { field = value; MarkChanged(); } } = 0.5f;
    public float Height { get; set { field = value; MarkChanged(); } } = 2;

    private protected override (Vector3, float) Measure(Vector3 scale)
    {
        var radius = Radius * MathF.Max(scale.X, scale.Z);
        return (new(0, MathF.Max(0, Height * scale.Y / 2 - radius), 0), radius);
    }
}
