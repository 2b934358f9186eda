using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner with all that a mesh effect may want to read or write.</summary>
public struct GraphicVertex
{
    public Vector3 Position, Normal;
    public Vector4 Tangent;
    /// <summary>Not multiplied by its alpha; see <see cref="Engine.Colour.Packed"/>.</summary>
    public uint Colour;
    public Vector2 Uv, Uv1, Uv2, Uv3;
}

/// <summary>The triangles of one graphic. A glyph is one quad: upper left, upper right, lower right, lower left.</summary>
public sealed class MeshBuilder
{
    public List<GraphicVertex> Vertices { get; } = [];
    public List<ushort> Indices { get; } = [];

    /// <summary>
    /// What lies below these triangles and keeps its own colours whatever effects do to them: edges of
    /// letters, shadows. It uses the same texture.
    /// </summary>
    public MeshBuilder Under => under ??= new();
    MeshBuilder? under;

    /// <summary>Effects may start anew; what lies below stays.</summary>
    public void Clear()
    {
        Vertices.Clear();
        Indices.Clear();
    }

    /// <summary>Forgets everything, for the next graphic.</summary>
    internal void Reset()
    {
        Clear();
        under?.Reset();
    }

    /// <summary>Puts what lies below in front of the list, to be drawn first. Runs after all effects.</summary>
    internal void Finish()
    {
        if (under is not { Vertices.Count: > 0 }) return;
        under.Finish();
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

    /// <summary>A rectangle from its lower left to its upper right corner; uv runs from the picture's upper left.</summary>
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

    /// <summary>Three vertices for each triangle, as effects that add copies of everything like them.</summary>
    public void GetTriangleStream(List<GraphicVertex> stream)
    {
        stream.Clear();
        foreach (var index in Indices) stream.Add(Vertices[index]);
    }

    /// <summary>The outermost shape, of which shadows are thrown: a letter's edge, where it has one.</summary>
    internal void GetSilhouette(List<GraphicVertex> stream) => (Under.Vertices.Count > 0 ? Under : this).GetTriangleStream(stream);

    /// <summary>The same triangles elsewhere in one colour, as transparent as they are.</summary>
    internal void AddCopy(List<GraphicVertex> stream, Vector2 shift, Colour colour)
    {
        foreach (var vertex in stream)
        {
            Indices.Add((ushort)Vertices.Count);
            var alpha = (vertex.Colour >> 24) / 255f;
            Vertices.Add(vertex with { Position = vertex.Position + new Vector3(shift, 0), Colour = colour.WithAlpha(colour.A * alpha).Packed });
        }
    }
}
