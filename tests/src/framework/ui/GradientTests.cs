/*
 * Checks two gradients for text on small meshes from CreateLetters, where each letter is a quad of
 * its own. The two-colour gradient runs over the height of the whole mesh, while the three-colour
 * one cuts every letter into bands. Both change the mesh in place through Modify.
 */
using System.Numerics;

namespace Tests.Framework.Ui;

public sealed class GradientTests
{
    static MeshBuilder CreateLetters(int count, uint colour = 0xFF808080)
    {
        var mesh = new MeshBuilder();
        for (var i = 0; i < count; i++) mesh.AddQuad(new(i * 10, 100), new(i * 10 + 8, 120), new(0.2f, 0.4f), new(0.3f, 0.6f), colour);
        return mesh;
    }

    /// <summary>
    /// The mix reaches one half at the centre. With centre 0.25, height 0.125 gives a quarter: 0.25
    /// * 255 = 63.75, cut to 0x3F.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0, 0xFF000000)]
    [InlineData(0.5f, 0.5f, 0xFF7F7F7F)]
    [InlineData(0.5f, 1, 0xFFFFFFFF)]
    [InlineData(0.25f, 0.125f, 0xFF3F3F3F)]
    [InlineData(0.25f, 0.25f, 0xFF7F7F7F)]
    [InlineData(0, 0.7f, 0xFF000000)]
    [InlineData(1, 0.2f, 0xFFFFFFFF)]
    public void Two_colours_are_mixed_evenly_at_the_centre(float middle, float height, uint colour) =>
        Assert.Equal(colour.ToString("X"), new TextVerticalGradientTwoColor { center = middle }.BlendColour(height).ToString("X"));

    [Fact]
    public void The_two_colour_gradient_spans_all_lines()
    {
        var mesh = CreateLetters(2);
        // Adds a lower line, so the mesh spans 80 to 120. Both lines meet at 100, which is the
        // middle and gets 0x7F.
        mesh.AddQuad(new(0, 80), new(8, 100), default, default, 0);
        new TextVerticalGradientTwoColor().Modify(mesh);
        Assert.Equal([0xFFFFFFFF, 0xFF7F7F7F, 0xFF7F7F7F, 0xFF000000], new[] { 0, 3, 8, 11 }.Select(i => mesh.Vertices[i].Colour));
        // An empty mesh has no height to span and must be accepted.
        new TextVerticalGradientTwoColor().Modify(new());
    }

    [Fact]
    public void The_colour_bands_span_each_letter_separately()
    {
        var mesh = CreateLetters(2, colour: 0x00808080);
        new TextVerticalGradientThreeColor().Modify(mesh);
        // Each letter becomes 5 bands of 6 corners, which makes 30 per letter.
        Assert.Equal((60, 60), (mesh.Vertices.Count, mesh.Indices.Count));
        var letter = mesh.Vertices.Skip(30).ToArray();
        Assert.All(letter, corner =>
            Assert.Equal(corner.Position.Y is 100 or 120 ? 0x00808080u : corner.Position.Y == 106 ? 0xFFFF0000 : 0xFF0000FF, corner.Colour));
        Assert.Equal([120, 117, 110, 106, 102, 100], letter.Select(corner => corner.Position.Y).Distinct());
        // The cut is 3 of 20 below the top, and the second texture coordinate is 0.4 at the top:
        // 0.4 + 0.2 * 3 / 20 = 0.43.
        var cut = letter.First(corner => corner.Position.Y == 117);
        Assert.Equal((new Vector3(18, 117, 0), 0.3f, 0.43f), (cut.Position, cut.Uv.X, MathF.Round(cut.Uv.Y, 4)));
    }
}
