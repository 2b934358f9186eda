/*
 * Recolours a mesh in place by the height of its vertices. Modify first finds the lowest and
 * highest vertex of the whole mesh, then passes each vertex's relative height, from 0 to 1, to
 * BlendColour, so a text of several lines gets one gradient across all of them.
 */
using System.Runtime.InteropServices;

namespace GameFramework;

/// <summary>Replaces the colours of a graphic with a vertical gradient from its lowest to its highest vertex.</summary>
[KnownOutside("For templates of other games.")]
public sealed class TextVerticalGradientTwoColor : MeshEffect
{
    public Colour topColor { get; set { field = value; MarkGraphicChanged(); } } = Colour.White;
    public Colour bottomColor { get; set { field = value; MarkGraphicChanged(); } } = Colour.Black;
    /// <summary>Relative height at which both colours are mixed evenly, from 0 (bottom) to 1 (top).</summary>
    public float center { get; set { field = value; MarkGraphicChanged(); } } = 0.5f;

    public override void Modify(MeshBuilder mesh)
    {
        var vertices = CollectionsMarshal.AsSpan(mesh.Vertices);
        // Reading vertices[0] below needs at least one vertex.
        if (vertices.IsEmpty) return;
        var (lowest, highest) = (vertices[0].Position.Y, vertices[0].Position.Y);
        foreach (ref readonly var vertex in vertices)
            (lowest, highest) = (MathF.Min(lowest, vertex.Position.Y), MathF.Max(highest, vertex.Position.Y));
        // A flat mesh counts as height 1, which also avoids dividing by zero.
        foreach (ref var vertex in vertices)
            vertex.Colour = BlendColour(highest > lowest ? (vertex.Position.Y - lowest) / (highest - lowest) : 1);
    }

    internal uint BlendColour(float height)
    {
        var (top, bottom) = (topColor.Packed, bottomColor.Packed);
        if (center == 0) return bottom;
        if (center == 1) return top;
        var blended = 0u;
        for (var shift = 0; shift < 32; shift += 8)
        {
            var (high, low) = ((int)(top >> shift & 255), (int)(bottom >> shift & 255));
            var middle = (int)(low + (high - low) * 0.5f);
            // With low 0, high 255 and center 0.5, middle is 127; height 0.25 gives 63 and height
            // 0.75 gives 191, as the fraction is cut off.
            var channel = height < center
                ? low + (middle - low) * Math.Clamp(height / center, 0, 1)
                : middle + (high - middle) * Math.Clamp((height - center) / (1 - center), 0, 1);
            blended |= ((uint)channel & 255) << shift;
        }
        return blended;
    }
}
