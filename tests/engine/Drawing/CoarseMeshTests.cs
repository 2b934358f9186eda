/*
 * Tests the two ways of making a mesh smaller: MeshSimplifier removes corners that add nothing to
 * the shape, and FacetedMesh shares equal corners through indices. Both start from a flat field
 * whose size, colours and areas are easy to calculate, and a cube serves as the shape that cannot
 * be simplified.
 */
using System.Numerics;

namespace Tests.Engine.Drawing;

public class CoarseMeshTests
{
    /// <summary>A flat field of squares, half red and half blue, whose inner corners say nothing.</summary>
    static Mesh Field()
    {
        const int size = 8;
        var (positions, colours) = (new List<Vector3>(), new List<uint>());
        for (var x = 0; x < size; x++)
            for (var z = 0; z < size; z++)
            {
                // Both triangles, a-b-c and a-c-d, are wound so that they face up. 64 squares give
                // 128 triangles with 384 unshared corners.
                Vector3 a = new(x, 0, z), b = new(x, 0, z + 1), c = new(x + 1, 0, z + 1), d = new(x + 1, 0, z);
                positions.AddRange([a, b, c, a, c, d]);
                colours.AddRange(Enumerable.Repeat((x < size / 2 ? new Colour(1, 0, 0) : new Colour(0, 0, 1)).Packed, 6));
            }
        return new([.. positions], [.. positions.Select(_ => Vector3.UnitY)], [.. colours]);
    }

    /// <summary>
    /// The area is signed: a triangle that was turned over would be subtracted, so the sum also
    /// reveals flipped faces. Each triangle counts by the colour of its first corner.
    /// </summary>
    static float AreaOf(Mesh mesh, Colour colour)
    {
        var area = 0f;
        for (var i = 0; i < mesh.Positions.Length; i += 3)
            if (mesh.Colours[i] == colour.Packed)
                area += Vector3.Cross(mesh.Positions[i + 1] - mesh.Positions[i], mesh.Positions[i + 2] - mesh.Positions[i]).Y / 2;
        return area;
    }

    [Fact]
    public void Needless_corners_go_while_outline_and_colours_stay()
    {
        var coarse = MeshSimplifier.Simplify(Field(), 0.01f);
        // Two rectangles of different colours need at least four triangles, and the field starts
        // with 128.
        Assert.InRange(coarse.Positions.Length / 3, 4, 24);
        Assert.Equal((Vector3.Zero, new Vector3(8, 0, 8)), (coarse.Min, coarse.Max));
        // Each colour covers 4 by 8 units, so the border between them must not move.
        Assert.Equal(32, AreaOf(coarse, new(1, 0, 0)), 0.5);
        Assert.Equal(32, AreaOf(coarse, new(0, 0, 1)), 0.5);
    }

    [Fact]
    public void A_solid_whose_every_corner_counts_stays_as_it_is()
    {
        var cube = Shapes.Cube(1, Colour.White);
        Assert.Equal(cube.Positions.Length, MeshSimplifier.Simplify(cube, 0.01f).Positions.Length);
    }

    [Fact]
    public void Corners_are_shared_without_changing_any_face()
    {
        var field = Field();
        var faceted = FacetedMesh.TryMake(field)!;
        Assert.Equal(field.Positions.Length, faceted.Indices.Length);
        Assert.True(faceted.Positions.Length < field.Positions.Length / 2);
        for (var i = 0; i < faceted.Indices.Length; i += 3)
        {
            // Sets are compared because a face may begin with a different corner after sharing,
            // though the faces keep their order.
            var corners = faceted.Indices.AsSpan(i, 3).ToArray().Select(index => faceted.Positions[index]).ToHashSet();
            Assert.True(corners.SetEquals(field.Positions[i..(i + 3)]));
            // The colour of a face is read from its last corner, as the others may be shared with
            // faces of another colour.
            Assert.Equal(field.Colours[i], faceted.Colours[faceted.Indices[i + 2]]);
        }
    }
}
