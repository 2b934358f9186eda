/*
 * Checks which font draws each letter, what happens when a letter or font is missing, and the
 * order of right-to-left text. Draw places a new label and returns its arranged glyphs, each with
 * the index of its character in the text, its font face and its X position. The tests compare
 * faces or sort by position, and use the index to get back to the letter. The font language and
 * the log event are static, so tests that touch them restore them.
 */
using Tests.Engine.Widgets;

namespace Tests.Engine.Text;

public class FaceTests
{
    static (int Index, FontFace Face, float X)[] Draw(TestScreen screen, string text)
    {
        var label = screen.Place<Label>("text", 300, 300, 600);
        label.Text = text;
        var glyphs = label.Arranged.Glyphs.ToArray();
        return [.. glyphs.Select(g => (g.Index, g.Face, g.Position.X))];
    }

    [Theory]
    [InlineData("Příliš žluťoučký kůň")]
    [InlineData("Сыграть ещё раз")]
    [InlineData("Đánh bại kẻ thù")]
    [InlineData("开始第二关")]
    public void All_letters_of_a_text_are_drawn_in_the_same_font(string text)
    {
        using var screen = new TestScreen();
        var glyphs = Draw(screen, text);
        Assert.Single(glyphs.Select(g => g.Face).Distinct());
        // A text drawn only as boxes would also have a single face, so that case is excluded.
        Assert.NotEqual(FontFace.Boxes, glyphs[0].Face);
    }

    [Fact]
    public void Digits_are_drawn_in_the_same_font_beside_every_script()
    {
        using var screen = new TestScreen();
        // The face of digits without any other script is the reference for the mixed texts.
        var alone = Draw(screen, "12")[0].Face;
        foreach (var text in new[] { "第12关", "Level 12", "ด่าน 12", "المرحلة 12" })
            Assert.All(Draw(screen, text).Where(g => char.IsAsciiDigit(text[g.Index])), g => Assert.Equal(alone, g.Face));
    }

    /// <summary>
    /// Chinese and Japanese share one code point for this character but draw it differently, so
    /// only the language can decide.
    /// </summary>
    [Fact]
    public void The_language_selects_the_variant_of_shared_characters()
    {
        using var screen = new TestScreen();
        var label = screen.Place<Label>("text", 300, 300, 600);
        label.Text = "直";
        var chinese = label.Arranged.Glyphs[0].Glyph;
        try
        {
            Font.Language = "ja";
            // The text hasn't changed, so the label must notice the new language by itself and
            // arrange its glyphs again.
            Assert.NotEqual(chinese, label.Arranged.Glyphs[0].Glyph);
            Font.Language = "cs";
            Assert.Equal(Draw(screen, "Úroveň")[0].Face, Draw(screen, "Start 12")[0].Face);
        }
        finally { Font.Language = ""; }
        Assert.Equal(chinese, label.Arranged.Glyphs[0].Glyph);
    }

    [Fact]
    public void Letters_missing_in_all_fonts_are_drawn_as_boxes_and_logged_once()
    {
        using var screen = new TestScreen();
        var lines = new List<string>();
        Action<string, string, LogKind> listener = (message, _, _) => lines.Add(message);
        Log.Written += listener;
        var glyphs = Draw(screen, "a\U0003FFF0\U0003FFF1 b");
        Draw(screen, "\U0003FFF2");
        Log.Written -= listener;
        // Each missing letter takes two UTF-16 characters. The indices are therefore 0 for a, 1
        // and 3 for the boxes, 5 for the space and 6 for b.
        Assert.Equal([0, 1, 3, 5, 6], glyphs.Select(g => g.Index));
        Assert.Equal([1, 3], glyphs.Where(g => g.Face == FontFace.Boxes).Select(g => g.Index));
        Assert.Single(lines, line => line.Contains("U+3FFF0"));
        // Three different letters are missing in two labels, yet only the first of them is logged.
        Assert.Single(lines);
    }

    [Fact]
    public void A_font_that_is_not_installed_is_replaced_and_logged_once()
    {
        using var screen = new TestScreen();
        var lines = new List<string>();
        Action<string, string, LogKind> listener = (message, _, _) => lines.Add(message);
        var label = screen.Place<Label>("text", 300, 300, 600);
        (label.Text, label.Font) = ("Play", new Font { Families = ["No Such Letters"] });
        // Taken before the listener is attached. The label with the missing font is arranged only
        // afterwards, so that its warning is caught.
        var usual = Draw(screen, "Play")[0].Face.Family;
        Log.Written += listener;
        Assert.Equal(usual, label.Arranged.Glyphs[0].Face.Family);
        // A new text forces a new arrangement, which must not log the font again.
        label.Text = "Play again";
        Assert.Equal(usual, label.Arranged.Glyphs[0].Face.Family);
        Log.Written -= listener;
        Assert.Contains("No Such Letters", Assert.Single(lines));
    }

    // <c>seen</c> contains the letters in the order in which they appear on the screen, from left to right.
    [IcuTheory]
    [InlineData("ابدأ 12 الآن", "نلآا 12 أدبا")]
    [InlineData("Level שלום 7!", "Level 7 םולש!")]
    [InlineData("שלום TOY (7)", "TOY (7) םולש")]
    public void Right_to_left_text_is_shown_in_the_right_order(string text, string seen)
    {
        using var screen = new TestScreen();
        // Sorting by X gives the order on the screen, and the index leads back to the character
        // that each glyph stands for.
        var order = Draw(screen, text).OrderBy(g => g.X).Select(g => text[g.Index]).ToArray();
        // Some letters are combined into one glyph, and brackets are mirrored in right-to-left text.
        var expected = seen.Replace('(', '|').Replace(')', '|');
        var actual = new string(order).Replace('(', '|').Replace(')', '|');
        // Characters without a glyph of their own are left out of the expected text. If lam and
        // alef with madda join into one glyph with the index of the lam, the alef is missing in
        // both strings.
        Assert.Equal(string.Concat(expected.Where(actual.Contains)), actual);
    }
}
