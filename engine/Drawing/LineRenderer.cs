using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Draws a band along a list of points. The material's texture runs along the band from left to right, repeats by length and can
/// move. It must not be part of an atlas, because it is repeated as a whole.
/// </summary>
public sealed class LineRenderer : Renderer
{
    readonly LineBand band = new();

    /// <summary>Points of the line in world space. They can be changed at any time.</summary>
    public List<Vector3> Points { get; } = [];
    public float Width { get; set; } = 0.1f;
    /// <summary>Number of texture repeats per unit of length.</summary>
    public float Tiling { get; set; } = 1;
    /// <summary>Speed of the texture towards the last point, in repeats per second.</summary>
    public float Speed { get; set; }
    /// <summary>Whether the line lies flat on the ground instead of facing the camera.</summary>
    public bool IsFlat { get; set; } = true;

    internal override void Draw(DrawList list)
    {
        if (Points.Count < 2) return;
        if (Material?.Texture is { Repeats: false } picture) picture.Repeats = true;
        Vector3? eye = IsFlat ? null : list.Camera.Object.Position;
        var passed = (float)(Clock.Time * Speed % 1);
        band.Build(CollectionsMarshal.AsSpan(Points), Width, Tiling, passed, eye, Colour.Packed);
        var middle = (Points[0] + Points[^1]) / 2;
        list.AddTriangles(new(LayerIndex, SortingOrder, list.GetDepth(middle)), band.Corners, band.Triangles, null, Material, default);
    }
}
