using System.Numerics;

namespace Engine;

/// <summary>A corner of a flat triangle, in world space; the colour is not multiplied by its alpha.</summary>
public struct DrawVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public uint Colour;
}

/// <summary>
/// Where flat things may show, in the space of their canvas: inside one rectangle with round corners and
/// outside another one. The default cuts nothing.
/// </summary>
public record struct Clip
{
    /// <summary>Left, bottom, right, top in logical screen units.</summary>
    public Vector4 Inside, Outside;
    public float InsideRadius, OutsideRadius;
    public bool HasInside, HasOutside;
}

/// <summary>The place of one thing in the picture: sorting layer, order, depth (far first), then the order of submission.</summary>
public readonly record struct DrawOrder(int Layer, int Order, float Depth = 0);

/// <summary>What one camera draws in one frame. Whatever is visible ends up here; the backend sorts and batches it.</summary>
public sealed partial class DrawList
{
    public Camera Camera { get; internal set; } = null!;

    /// <summary>A solid. Equal meshes with equal materials become one draw call. The tint is the owner's colour.</summary>
    public void Solid(Renderer by, Mesh mesh, Material? material, in Matrix4x4 world, Colour tint, bool castsShadow) => throw new NotImplementedException();

    /// <summary>Flat triangles; the spans are copied.</summary>
    public void Triangles(in DrawOrder order, ReadOnlySpan<DrawVertex> vertices, ReadOnlySpan<ushort> indices, Texture? texture, Material? material, in Clip clip) => throw new NotImplementedException();
}
