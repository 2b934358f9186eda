using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A band through points. Its material's texture runs along it from left to right, repeats by length and may
/// move; it should lie alone in its picture.
/// </summary>
public sealed class LineRenderer : Renderer
{
    readonly LineBand band = new();

    /// <summary>In world space. Change them freely.</summary>
    public List<Vector3> Points { get; } = [];
    public float Width { get; set; } = 0.1f;
    /// <summary>Repeats of the texture for one unit of length.</summary>
    public float Tiling { get; set; } = 1;
    /// <summary>Repeats that pass by in a second, towards the last point.</summary>
    public float Speed { get; set; }
    /// <summary>Lies flat on the ground instead of facing the camera.</summary>
    public bool IsFlat { get; set; } = true;

    internal override void Draw(DrawList list)
    {
        if (Points.Count < 2) return;
        if (Material?.Texture is { Repeats: false } picture) picture.Repeats = true;
        Vector3? eye = IsFlat ? null : list.Camera.Object.Position;
        var passed = (float)(Clock.Time * Speed % 1);
        band.Build(CollectionsMarshal.AsSpan(Points), Width, Tiling, passed, eye, Colour.Packed);
        var middle = (Points[0] + Points[^1]) / 2;
        list.AddTriangles(new(LayerIndex, SortingOrder, list.DepthOf(middle)), band.Corners, band.Triangles, null, Material, default);
    }
}
