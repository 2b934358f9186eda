/*
 * Supplies simple shapes with known corners to the drawing tests: a flat renderer that can repeat
 * its square to produce many vertices, and a cube mesh.
 */
using System.Numerics;

namespace Tests.Engine.Drawing;

/// <summary>Draws a square in the x-y plane of its object, one unit wide.</summary>
sealed class Square : Renderer
{
    public Texture? Texture { get; set; }
    public ClipRegion Clip { get; set; }
    public int Copies { get; set; } = 1;

    /// <summary>
    /// All copies lie in the same place and share one sorting key. Up to 16,384 of them fit, as the
    /// indices have 16 bits and each copy takes 4 vertices.
    /// </summary>
    internal override void Draw(DrawList list)
    {
        var corners = new DrawVertex[Copies * 4];
        var indices = new ushort[Copies * 6];
        for (var i = 0; i < Copies; i++)
        {
            for (var k = 0; k < 4; k++)
            {
                // Runs from the upper left corner to the right, then down and back. Texture
                // coordinates count downwards, hence 0.5 - y for the position.
                var corner = new Vector2(k is 0 or 3 ? 0 : 1, k < 2 ? 0 : 1);
                corners[i * 4 + k] = new() { Position = Object.ToWorld(new(corner.X - 0.5f, 0.5f - corner.Y, 0)), Uv = corner, Colour = Colour.Packed };
            }
            ReadOnlySpan<int> order = [0, 1, 2, 2, 3, 0];
            for (var k = 0; k < 6; k++) indices[i * 6 + k] = (ushort)(i * 4 + order[k]);
        }
        list.AddTriangles(new(LayerIndex, SortingOrder, list.GetDepth(Object.Position)), corners, indices, Texture, Material, Clip);
    }
}

static class Shapes
{
    public static Mesh CreateCube(float size, Colour colour)
    {
        List<Vector3> positions = [], normals = [];
        for (var axis = 0; axis < 3; axis++)
            foreach (var end in (ReadOnlySpan<int>)[-1, 1])
            {
                // v changes its sign with the side, so that u × v points along the normal on both
                // sides and the triangles keep the same winding seen from outside.
                Vector3 u = default, v = default, normal = default;
                (u[(axis + 1) % 3], v[(axis + 2) % 3], normal[axis]) = (1, end, end);
                foreach (var corner in (ReadOnlySpan<Vector3>)[normal - u - v, normal + u - v, normal + u + v, normal - u - v, normal + u + v, normal - u + v])
                {
                    // The corners lie at ±1, so a size of 1 gives ±0.5.
                    positions.Add(corner * size / 2);
                    normals.Add(normal);
                }
            }
        return new([.. positions], [.. normals], [.. positions.Select(_ => colour.Packed)]);
    }
}
