/*
 * Checks how a label splits its text into lines and shrinks it to fit. Each test places a label on
 * its own TestScreen, sets text and size, and reads label.Arranged, whose lines are index ranges
 * into the text and whose Scale is the factor applied to the size. A property set between two
 * reads shows up in the next arrangement without a game step.
 */
using Tests.Engine.Widgets;

namespace Tests.Engine.Text;

public class LineTests
{
    /// <summary>
    /// Cuts the text at the Start and End of each arranged line. A space before a break stays at
    /// the end of its line, while a line feed belongs to no line.
    /// </summary>
    static string[] Lines(Label label)
    {
        var layout = label.Arranged;
        var lines = new string[layout.Lines.Length];
        for (var i = 0; i < lines.Length; i++) lines[i] = label.Text[layout.Lines[i].Start..layout.Lines[i].End];
        return lines;
    }

    // The bars mark where lines may break.
    [IcuTheory]
    [InlineData("Take |every |tower |before |the |enemy |does.")]
    [InlineData("占领|每|一|座|塔，|不要|让|敌人|（红色）|占领|你|的|基地！|告诉|我们|你|有|多|喜欢|它")]
    [InlineData("兵|士|を|送|り、|す|べ|て|の|塔|を|占|領|し|ちゃ|お|う。|「ゲー|ム」")]
    [InlineData("탑 |사이에 |선을 |그리세요 |지금")]
    [InlineData("ลาก|เส้น|ระหว่าง|หอคอย|ส่ง|ทหาร|และ|ยึด|หอคอย")]
    public void Lines_break_only_where_the_language_allows_it(string marked)
    {
        using var screen = new TestScreen();
        var text = marked.Replace("|", "");
        var allowed = new HashSet<int>();
        // Collects the end offset of each part in the unmarked text. The largest offset so far is
        // the end of the previous part: "Take |every |tower " gives 5, 11 and 17.
        foreach (var part in marked.Split('|')) allowed.Add(allowed.Count == 0 ? part.Length : allowed.Max() + part.Length);
        for (var width = 130; width < 300; width += 35)
        {
            var label = screen.Place<Label>("text", 300, 300, width, 400);
            (label.Text, label.Wraps, label.Size) = (text, true, 30);
            var lines = Lines(label);
            Assert.Equal(text, string.Concat(lines));
            Assert.True(lines.Length > 1);
            var end = 0;
            foreach (var line in lines) Assert.Contains(end += line.Length, allowed);
        }
    }

    [Fact]
    public void Centred_lines_are_about_equally_long()
    {
        using var screen = new TestScreen();
        var label = screen.Place<Label>("text", 300, 300, 400, 400);
        (label.Text, label.Wraps, label.Size) = ("Every tower of the island counts", true, 30);
        Assert.Equal(["Every tower of ", "the island counts"], Lines(label));
        // Aligned left, the first line takes as many words as fit, while the centred text broke
        // earlier to balance both lines.
        label.Align = TextAlign.Left;
        Assert.Equal(["Every tower of the island ", "counts"], Lines(label));
    }

    [Fact]
    public void Line_breaks_in_the_text_are_kept_and_empty_lines_take_up_space()
    {
        using var screen = new TestScreen();
        var label = screen.Place<Label>("text", 300, 300);
        label.Text = "one\n\nthree";
        Assert.Equal(["one", "", "three"], Lines(label));
        var three = label.PreferredSize.Y;
        label.Text = "one";
        Assert.Equal(three, label.PreferredSize.Y * 3, 0.01);
    }

    [Fact]
    public void A_text_shrinks_until_it_fits_but_not_below_the_minimum_size()
    {
        using var screen = new TestScreen();
        var label = screen.Place<Label>("text", 300, 300, 200, 60);
        (label.Text, label.Size) = ("Play", 40);
        Assert.Equal(1, label.Arranged.Scale);

        label.Text = "Play once more";
        var last = label.Arranged.Glyphs[^1];
        // Measured from the centre, the right edge of the 200 wide label is at 100, so the shrunk
        // text must fill the width almost exactly.
        Assert.InRange(last.Position.X + last.Advance, 98, 101);

        label.Text = "Play once more, and then another time";
        // The product is the effective size, which stops at the minimum even if the text is still
        // too long.
        Assert.Equal(Label.SmallestReadable, label.Arranged.Scale * 40, 0.01);

        // A minimum of 0 turns shrinking off instead of permitting any size.
        label.MinimumSize = 0;
        Assert.Equal(1, label.Arranged.Scale);
    }

    [Fact]
    public void A_wrapped_text_shrinks_before_a_word_is_cut()
    {
        using var screen = new TestScreen();
        var label = screen.Place<Label>("text", 300, 300, 200, 200);
        (label.Text, label.Size, label.Wraps) = ("Unbelievable victory", 40, true);
        Assert.Equal(["Unbelievable ", "victory"], Lines(label));
        Assert.InRange(label.Arranged.Scale, 0.6f, 0.95f);
    }
}
