/*
 * Cuts each letter of a text into five bands and colours the cuts between them, so that the
 * colours blend from one cut to the next. Modify copies the mesh's triangle corners into the
 * shared stream, clears the mesh and has AddGlyph rebuild each letter from its four corners, from
 * top to bottom. AddBand writes each band as two triangles. Setting a colour marks the graphic as
 * changed.
 */
using System.Runtime.InteropServices;

namespace GameFramework;

/// <summary>
/// Colours each letter of a text with a vertical gradient of four colours. The upper and lower edges of the letter keep the text's own colour.
/// </summary>
[KnownOutside("For templates of other games.")]
public sealed class TextVerticalGradientThreeColor : MeshEffect
{
    /// <summary>
    /// Six corners come in as two triangles; five bands of two triangles make 30. The limit in
    /// Modify therefore allows 2184 letters (65520 vertices), and a longer text keeps its mesh
    /// unchanged.
    /// </summary>
    const int StreamOfGlyph = 6, CornersOfGlyph = 30;

    /// <summary>
    /// Shared by all instances, so two calls of Modify must not overlap.
    /// </summary>
    static readonly List<GraphicVertex> stream = [];

    public Colour colorTop { get; set { field = value; MarkGraphicChanged(); } } = new(1, 0, 0);
    public Colour colorCenterTop { get; set { field = value; MarkGraphicChanged(); } } = new(1, 0, 0);
    public Colour colorCenter { get; set { field = value; MarkGraphicChanged(); } } = new(0, 0, 1);
    public Colour colorBottomTop { get; set { field = value; MarkGraphicChanged(); } } = new(1, 0, 0);

    public override void Modify(MeshBuilder mesh)
    {
        mesh.CopyTriangleCornersTo(stream);
        // Skip graphics that don't consist of letters, and texts with too many vertices for 16-bit indices.
        if (stream.Count % StreamOfGlyph != 0 || stream.Count / StreamOfGlyph * CornersOfGlyph > ushort.MaxValue) return;
        mesh.Clear();
        var corners = CollectionsMarshal.AsSpan(stream);
        // Corners 2 and 5 repeat 3 and 0, so four of the six are enough.
        for (var at = 0; at < corners.Length; at += StreamOfGlyph) AddGlyph(mesh, corners[at], corners[at + 1], corners[at + 3], corners[at + 4]);
        for (var corner = 0; corner < mesh.Vertices.Count; corner += 3) mesh.AddTriangle(corner, corner + 1, corner + 2);
    }

    void AddGlyph(MeshBuilder mesh, in GraphicVertex topLeft, in GraphicVertex topRight, in GraphicVertex bottomRight, in GraphicVertex bottomLeft)
    {
        ReadOnlySpan<(float Height, Colour Colour)> cuts = [(0.85f, colorTop), (0.5f, colorCenterTop), (0.3f, colorCenter), (0.1f, colorBottomTop)];
        var (left, right) = (topLeft, topRight);
        foreach (var (height, colour) in cuts)
        {
            // For a letter from 0 to 20, the cuts lie at 17, 10, 6 and 2.
            var (nextLeft, nextRight) = (CreateVertexBetween(bottomLeft, topLeft, height, colour), CreateVertexBetween(bottomRight, topRight, height, colour));
            AddBand(mesh, left, right, nextRight, nextLeft);
            (left, right) = (nextLeft, nextRight);
        }
        AddBand(mesh, left, right, bottomRight, bottomLeft);
    }

    static GraphicVertex CreateVertexBetween(in GraphicVertex low, in GraphicVertex high, float height, Colour colour) => new()
    {
        Position = new(high.Position.X, low.Position.Y + (high.Position.Y - low.Position.Y) * height, 0),
        Uv = Vector2.Lerp(low.Uv, high.Uv, height),
        Colour = colour.Packed,
    };

    /// <summary>
    /// The bands share no vertices, so Modify can join every three in sequence into a triangle.
    /// </summary>
    static void AddBand(MeshBuilder mesh, in GraphicVertex topLeft, in GraphicVertex topRight, in GraphicVertex bottomRight, in GraphicVertex bottomLeft)
    {
        mesh.AddVertex(topLeft);
        mesh.AddVertex(topRight);
        mesh.AddVertex(bottomRight);
        mesh.AddVertex(bottomRight);
        mesh.AddVertex(bottomLeft);
        mesh.AddVertex(topLeft);
    }
}
