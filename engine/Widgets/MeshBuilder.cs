using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A vertex of a graphic, with all values that mesh effects can read or change.</summary>
public struct GraphicVertex
{
    public Vector3 Position, Normal;
    public Vector4 Tangent;
    /// <summary>The colour as straight alpha (not premultiplied). See <see cref="Engine.Colour.Packed"/>.</summary>
    public uint Colour;
    public Vector2 Uv, Uv1, Uv2, Uv3;
}

/// <summary>
/// Collects the triangles of one graphic. Each glyph of a text is a quad with the vertex order upper left, upper right, lower right,
/// lower left.
/// </summary>
public sealed class MeshBuilder
{
    public List<GraphicVertex> Vertices { get; } = [];
    public List<ushort> Indices { get; } = [];

    /// <summary>
    /// A second mesh, drawn below this one with the same texture. Mesh effects don't change its colours. It contains the outlines of
    /// letters. Shadows are in its own <see cref="Under"/> mesh, so that they are drawn below the outlines.
    /// </summary>
    public MeshBuilder Under => under ??= new();
    MeshBuilder? under;

    /// <summary>Removes all triangles except those in <see cref="Under"/>, so that an effect can build the mesh again.</summary>
    public void Clear()
    {
        Vertices.Clear();
        Indices.Clear();
    }

    /// <summary>Removes all triangles, including those in <see cref="Under"/>, before the next graphic is built.</summary>
    internal void Reset()
    {
        Clear();
        under?.Reset();
    }

    /// <summary>Inserts the triangles of <see cref="Under"/> before all others, so that they are drawn first. Called after all mesh effects.</summary>
    internal void InsertUnderMeshFirst()
    {
        if (under is not { Vertices.Count: > 0 }) return;
        under.InsertUnderMeshFirst();
        var first = (ushort)under.Vertices.Count;
        foreach (ref var index in CollectionsMarshal.AsSpan(Indices)) index += first;
        Vertices.InsertRange(0, under.Vertices);
        Indices.InsertRange(0, under.Indices);
        under.Clear();
    }

    public void AddVertex(in GraphicVertex vertex) => Vertices.Add(vertex);

    public void AddTriangle(int a, int b, int c)
    {
        Indices.Add((ushort)a);
        Indices.Add((ushort)b);
        Indices.Add((ushort)c);
    }

    /// <summary>
    /// Adds a rectangle with <paramref name="min"/> as its lower left corner. <paramref name="uvMin"/> belongs to its upper left
    /// corner, since textures start at the top.
    /// </summary>
    public void AddQuad(Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, uint colour)
    {
        var first = Vertices.Count;
        Vertices.Add(new() { Position = new(min.X, max.Y, 0), Uv = uvMin, Colour = colour });
        Vertices.Add(new() { Position = new(max, 0), Uv = new(uvMax.X, uvMin.Y), Colour = colour });
        Vertices.Add(new() { Position = new(max.X, min.Y, 0), Uv = uvMax, Colour = colour });
        Vertices.Add(new() { Position = new(min, 0), Uv = new(uvMin.X, uvMax.Y), Colour = colour });
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first + 2, first + 3, first);
    }

    /// <summary>
    /// Fills <paramref name="stream"/> with three vertices for each triangle. Effects that add copies of the whole mesh need no indices
    /// then.
    /// </summary>
    public void CopyTriangleCornersTo(List<GraphicVertex> stream)
    {
        stream.Clear();
        foreach (var index in Indices) stream.Add(Vertices[index]);
    }

    /// <summary>
    /// Fills <paramref name="stream"/> with the triangles that determine the shape of the shadow: the outlines of the letters if there
    /// are any, otherwise the graphic itself.
    /// </summary>
    internal void CopyShadowCornersTo(List<GraphicVertex> stream) => (Under.Vertices.Count > 0 ? Under : this).CopyTriangleCornersTo(stream);

    /// <summary>Adds a copy of the triangles in one colour, moved by <paramref name="shift"/>. Each vertex keeps its opacity.</summary>
    internal void AddColouredCopy(List<GraphicVertex> stream, Vector2 shift, Colour colour)
    {
        foreach (var vertex in stream)
        {
            Indices.Add((ushort)Vertices.Count);
            var alpha = (vertex.Colour >> 24) / 255f;
            Vertices.Add(vertex with { Position = vertex.Position + new Vector3(shift, 0), Colour = colour.WithAlpha(colour.A * alpha).Packed });
        }
    }
}
