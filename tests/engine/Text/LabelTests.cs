/*
 * Tests labels from their markup down to their vertices, including outlines, shadows, shared
 * glyphs and allocations. Most tests place a label on a TestScreen, set its text and look at the
 * arranged glyphs or at the result of GetWorldVertices. There, each visible letter has four
 * vertices for each layer, and the layers follow one another from the bottom to the top: shadow,
 * outline, letters. The tests therefore pick a layer by slicing the array.
 */
using System.Numerics;
using Tests.Engine.Widgets;

namespace Tests.Engine.Text;

public class LabelTests
{
    /// <summary>
    /// Unknown tags, invalid colours and a closing tag without an opening one stay in the text. A
    /// closing tag also ends the tags opened inside it, as &lt;/b&gt; does with the open &lt;i&gt;.
    /// </summary>
    [Theory]
    [InlineData("<b>a</b> <i>b</i>", "a b")]
    [InlineData("<color=#FF0000>red</color>, <color=\"blue\">blue</color>", "red, blue")]
    [InlineData("<size=50>big</size><size='20'>small", "bigsmall")]
    [InlineData("1 < 2 > 0 <x> <color=nothing> </b>", "1 < 2 > 0 <x> <color=nothing> </b>")]
    [InlineData("<b>open <i>both</b> closed", "open both closed")]
    public void Tags_are_removed_and_everything_else_is_shown(string text, string plain)
    {
        using var game = new HeadlessGame(new());
        var shaped = new ShapedText();
        shaped.ShapeText(text, new(32, 400), Font.Default, readsMarkup: true);
        Assert.Equal(plain, shaped.Plain.ToString());
        // The same object is used again, so the second result must replace the first one
        // completely.
        shaped.ShapeText(text, new(32, 400), Font.Default, readsMarkup: false);
        Assert.Equal(text, shaped.Plain.ToString());
    }

    [Fact]
    public void Tags_change_colour_and_size_up_to_their_closing_tag()
    {
        using var screen = new TestScreen();
        var label = screen.Place<Label>("text", 300, 300, 600);
        (label.Size, label.Text) = (30, "a<color=red>b<size=40>c</size></color>d");
        var red = Colour.FromRgb(0xFF0000);
        // The closing size tag restores 30 but leaves the colour alone. Null means that no tag
        // sets a colour.
        Assert.Equal([(30, null), (30, red), (40, red), (30, null)], label.Arranged.Glyphs.ToArray().Select(g => ((int)g.Size, g.Colour)));
    }

    /// <summary>
    /// Paints all vertices it receives black, so a vertex that keeps another colour was not passed
    /// through the effect.
    /// </summary>
    class Paint : Component, IMeshEffect
    {
        public void Modify(MeshBuilder mesh)
        {
            for (var i = 0; i < mesh.Vertices.Count; i++) mesh.Vertices[i] = mesh.Vertices[i] with { Colour = Colour.Black.Packed };
        }
    }

    [Fact]
    public void All_outlines_are_drawn_below_the_letters_and_keep_their_colour()
    {
        using var screen = new TestScreen();
        var label = screen.Place<Label>("text", 300, 300, 600);
        (label.Text, label.EdgeWidth, label.EdgeColour) = ("AB C", 8, Colour.FromRgb(0x112233));
        label.Object.Add<Paint>();
        var vertices = label.GetWorldVertices(1).ToArray();
        // Three visible letters, since the space has no vertices, times two layers, times four
        // corners.
        Assert.Equal(3 * 2 * 4, vertices.Length);
        Assert.All(vertices[..12], v => Assert.Equal(Colour.FromRgb(0x112233).Packed, v.Colour));
        Assert.All(vertices[12..], v => Assert.Equal(Colour.Black.Packed, v.Colour));
        // The first outline and the first letter both belong to the A. An edge width of 8 reaches
        // out by about 4 on each side, since half of it lies inside the letter.
        var (edge, face) = (vertices[..4], vertices[12..16]);
        Assert.InRange(face.Min(v => v.Position.X) - edge.Min(v => v.Position.X), 3, 5);
        Assert.InRange(edge.Max(v => v.Position.Y) - face.Max(v => v.Position.Y), 3, 5);
    }

    [Fact]
    public void The_shadow_of_a_label_has_the_shape_of_its_outline()
    {
        using var screen = new TestScreen();
        var label = screen.Place<Label>("text", 300, 300, 600);
        (label.Text, label.EdgeWidth) = ("A", 8);
        label.Object.Add<ShadowEffect>().Shift = new(0, -5);
        var corners = label.GetWorldVertices(1).ToArray().Select(v => v.Position).ToArray();
        // The last eight vertices are the outline and the letter of the single A; everything
        // before them is shadow.
        var (shadow, edge) = (corners[..^8], corners[^8..^4]);
        Assert.Equal(edge.Min(c => c.Y) - 5, shadow.Min(c => c.Y), 0.01);
        // A shadow made from the letter alone would be narrower than the outline by about 4 on
        // this side.
        Assert.Equal(edge.Max(c => c.X), shadow.Max(c => c.X), 0.01);
    }

    [Fact]
    public void Labels_share_white_glyphs_on_one_atlas_page()
    {
        using var screen = new TestScreen();
        var first = screen.Place<Label>("first", 300, 300, 600);
        var second = screen.Place<Label>("second", 300, 500, 600);
        first.Text = second.Text = "H";
        var corners = first.GetWorldVertices(1).ToArray().Select(v => v.Uv).ToArray();
        Assert.Equal(corners, second.GetWorldVertices(1).ToArray().Select(v => v.Uv));
        var page = first.Texture!;
        Assert.Same(page, second.Texture);
        // Corners 0 and 2 lie opposite each other, so their mean is the centre of the glyph. In an
        // H that is the crossbar, where the pixel must be fully white.
        var middle = (corners[0] + corners[2]) / 2 * new Vector2(page.Width, page.Height);
        var pixel = ((int)middle.Y * page.Width + (int)middle.X) * 4;
        Assert.Equal([255, 255, 255, 255], page.Pixels[pixel..(pixel + 4)]);
    }

    [Fact]
    public void Glyphs_too_large_for_a_page_are_drawn_at_a_lower_resolution()
    {
        using var screen = new TestScreen();
        var label = screen.Place<Label>("text", 300, 300, 3000);
        (label.Text, label.Size) = ("W", 1800);
        var corners = label.GetWorldVertices(1).ToArray().Select(v => v.Position).ToArray();
        // The letter keeps about its requested size on the screen; only its image in the atlas is
        // smaller.
        Assert.InRange(corners.Max(c => c.X) - corners.Min(c => c.X), 1200, 2000);
    }

    [Fact]
    public void A_counting_label_allocates_no_memory()
    {
        using var screen = new TestScreen();
        var label = screen.Place<Label>("clock", 300, 300, 600);
        label.EdgeWidth = 6;
        // The first round fills the caches, so that the second measures only what repeated changes
        // cost.
        Show(200);
        // 200 bytes for 200 changes leave no room for an allocation in each of them.
        Assert.InRange(Garbage.CountBytes(() => Show(200)), 0, 200);
        // The last value is 199, which is 3 minutes and 19 seconds.
        Assert.Equal("03:19", label.Text);

        void Show(int seconds)
        {
            for (var i = 0; i < seconds; i++)
            {
                label.SetFormattedText($"{i / 60:00}:{i % 60:00}");
                label.GetWorldVertices(1);
            }
        }
    }

    [Fact]
    public void The_jump_of_a_counting_label_isnt_restarted_by_each_change()
    {
        using var game = new HeadlessGame(new());
        var label = new SceneObject("count").Add<Label>();
        label.Object.Add<JumpLook>();
        label.Text = "1";
        game.Step(2);
        Assert.Equal(1, label.Object.LocalScale.X);
        // Changes the text in each of 38 frames. If each change restarted the jump, it would never
        // get beyond its beginning.
        for (var count = 2; count < 40; count++)
        {
            label.SetFormattedText($"{count}");
            game.Step();
        }
        Assert.InRange(label.Object.LocalScale.X, 1.001f, 1.3f);
        // Without further changes, the jump must end at exactly the normal size.
        game.Step(40);
        Assert.Equal(1, label.Object.LocalScale.X);
    }
}
