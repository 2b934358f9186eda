/*
 * Checks two ways to make a mesh smaller: dropping corners that add nothing to its shape, and
 * letting triangles share vertices. CreateField supplies a mesh with many redundant corners and a
 * sharp colour border, and GetArea measures how much of each colour is left.
 */
using System.Numerics;

namespace Tests.Engine.Drawing;

public class MeshSimplifierTests
{
    /// <summary>Creates a flat grid of squares, half red and half blue. Its inner corners are redundant.</summary>
    static Mesh CreateField()
    {
        // Gives 8 * 8 * 2 = 128 triangles with 384 unshared corners.
        const int size = 8;
        var (positions, colours) = (new List<Vector3>(), new List<uint>());
        for (var x = 0; x < size; x++)
            for (var z = 0; z < size; z++)
            {
                Vector3 a = new(x, 0, z), b = new(x, 0, z + 1), c = new(x + 1, 0, z + 1), d = new(x + 1, 0, z);
                positions.AddRange([a, b, c, a, c, d]);
                colours.AddRange(Enumerable.Repeat((x < size / 2 ? new Colour(1, 0, 0) : new Colour(0, 0, 1)).Packed, 6));
            }
        return new([.. positions], [.. positions.Select(_ => Vector3.UnitY)], [.. colours]);
    }

    /// <summary>
    /// Adds up signed areas seen from above: a triangle that was turned over would be subtracted.
    /// The colour of its first corner decides whether a triangle counts.
    /// </summary>
    static float GetArea(Mesh mesh, Colour colour)
    {
        var area = 0f;
        for (var i = 0; i < mesh.Positions.Length; i += 3)
            if (mesh.Colours[i] == colour.Packed)
                area += Vector3.Cross(mesh.Positions[i + 1] - mesh.Positions[i], mesh.Positions[i + 2] - mesh.Positions[i]).Y / 2;
        return area;
    }

    [Fact]
    public void Simplifying_removes_redundant_corners_and_keeps_outline_and_colours()
    {
        var coarse = MeshSimplifier.CreateSimplified(CreateField(), 0.01f);
        // Each coloured half needs at least two triangles, hence 4.
        Assert.InRange(coarse.Positions.Length / 3, 4, 24);
        Assert.Equal((Vector3.Zero, new Vector3(8, 0, 8)), (coarse.Min, coarse.Max));
        // Half of the field is 4 * 8 = 32.
        Assert.Equal(32, GetArea(coarse, new(1, 0, 0)), 0.5);
        Assert.Equal(32, GetArea(coarse, new(0, 0, 1)), 0.5);
    }

    [Fact]
    public void A_mesh_without_redundant_corners_stays_unchanged()
    {
        var cube = Shapes.CreateCube(1, Colour.White);
        Assert.Equal(cube.Positions.Length, MeshSimplifier.CreateSimplified(cube, 0.01f).Positions.Length);
    }

    [Fact]
    public void Sharing_vertices_changes_no_triangle()
    {
        var field = CreateField();
        var faceted = FacetedMesh.CreateIfFaceted(field)!;
        Assert.Equal(field.Positions.Length, faceted.Indices.Length);
        Assert.True(faceted.Positions.Length < field.Positions.Length / 2);
        for (var i = 0; i < faceted.Indices.Length; i += 3)
        {
            // The corners are compared as a set, since a triangle may begin at another of its
            // corners. Its colour is looked up through the third index alone.
            var corners = faceted.Indices.AsSpan(i, 3).ToArray().Select(index => faceted.Positions[index]).ToHashSet();
            Assert.True(corners.SetEquals(field.Positions[i..(i + 3)]));
            Assert.Equal(field.Colours[i], faceted.Colours[faceted.Indices[i + 2]]);
        }
    }
}
