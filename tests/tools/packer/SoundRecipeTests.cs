extern alias PackerTool;
using PackerTool::Packer;
using PackerTool::Packer.Sounds;

namespace Tests.Packing;

public class SoundRecipeTests
{
    static SoundClip Render(string xml) => SoundRecipe.RenderClip(TemplateNode.Read(xml, "test.xml"));

    /// <summary>Returns the frequency of a sound between two times in seconds, measured by its zero crossings.</summary>
    static float Hertz(SoundClip clip, float from, float to)
    {
        var rises = new List<int>();
        for (var i = (int)(from * clip.Rate); i < to * clip.Rate; i++)
            if (clip.Samples[(i - 1) * clip.Channels] < 0 && clip.Samples[i * clip.Channels] >= 0) rises.Add(i);
        return (rises.Count - 1f) * clip.Rate / (rises[^1] - rises[0]);
    }

    [Fact]
    public void Notes_have_the_right_frequency_and_start_time()
    {
        var clip = Render("<sound><note of='drop' pitch='A4, 880' step='0.5' length='0.5'/>" +
            "<note of='drop' pitch='Bb3' at='1' slide='12' glide='0.05' length='0.5'/></sound>");
        Assert.Equal(440, Hertz(clip, 0.05f, 0.25f), 3f);
        Assert.Equal(880, Hertz(clip, 0.55f, 0.75f), 5f);
        Assert.Equal(466, Hertz(clip, 1.1f, 1.3f), 4f);
    }

    [Fact]
    public void Tunes_follow_their_chords_and_notes_at_the_end_continue_at_the_beginning()
    {
        // The tune has two bars of two seconds. Its last note lasts one second longer, and continues at the beginning.
        var clip = Render("<tune tempo='120' chords='C Am'><track of='drop' from='A4' steps='1' length='1.5' notes='. . . root'/></tune>");
        Assert.Equal(4, clip.Length, 0.001f);
        Assert.Equal(523, Hertz(clip, 1.6f, 1.9f), 4f);
        Assert.Equal(440, Hertz(clip, 3.6f, 3.9f), 4f);
        Assert.Equal(440, Hertz(clip, 0.1f, 0.3f), 4f);
    }

    [Theory]
    [InlineData("<sound>\n<note of='harp' pitch='C4'/></sound>", 2, "There is no instrument 'harp'.")]
    [InlineData("<sound>\n\n<note of='bell' pitch='H4'/></sound>", 3, "'H4' is not a note.")]
    [InlineData("<sound>\n<note of='bell' pitch='C4' lenght='1'/></sound>", 2, "'note' has no 'lenght'.")]
    [InlineData("<tune tempo='90' chords='C Xm'/>", 1, "'Xm' is not a chord.")]
    [InlineData("<tune tempo='90' chords='C'>\n<track of='bell' notes='C4 . . . . . .'/></tune>", 2, "Bar 1 has 7 steps instead of 8.")]
    public void Errors_are_reported_with_their_line(string xml, int line, string message)
    {
        var fault = Assert.Throws<ContentException>(() => Render(xml));
        Assert.Equal((line, message), (fault.Line, fault.Message));
    }
}
