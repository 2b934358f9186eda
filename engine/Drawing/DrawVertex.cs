using System.Numerics;

namespace Engine;

/// <summary>A vertex of a flat triangle in world space. Its colour isn't premultiplied by alpha.</summary>
public struct DrawVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public uint Colour;
    /// <summary>Two more texture coordinates, for shaders that need to know a rectangle of the texture.</summary>
    public Vector4 Uv12;
}
