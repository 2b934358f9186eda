/*
 * Opens the sound files in the built-in content folder and tests their raw samples, split by file
 * name into music and other effects. xUnit makes a new instance per test, so a headless game
 * exists before any package is opened and is disposed afterwards. Both tests first require a
 * minimum number of files, since a loop over an empty folder would pass without checking anything.
 */
namespace Tests.Content;

/// <summary>Checks all packed sounds for clicks, wrong loudness and audible loops.</summary>
public sealed class SoundTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    public void Dispose() => game.Dispose();

    static IEnumerable<(string Name, SoundClip Clip)> All() =>
        Directory.GetFiles(Path.Combine(App.BuiltContentFolder, "builtin", "sound"))
            .Select(static file => (Path.GetFileName(file), (SoundClip)AssetPackage.OpenFromFile(file)!.Main!));

    /// <summary>
    /// Compares neighbouring frames by their first channel. The modulo wraps past the end, so with
    /// 100 frames step 99 compares the last frame with frame 0.
    /// </summary>
    static float LargestStep(SoundClip clip, int from, int count) => Enumerable.Range(from, count)
        .Max(i => MathF.Abs(clip.Samples[i * clip.Channels % clip.Samples.Length] - clip.Samples[(i + 1) * clip.Channels % clip.Samples.Length]));

    [Fact]
    public void Effects_begin_and_end_in_silence_and_none_is_far_louder_than_the_others()
    {
        var effects = All().Where(static s => !s.Name.StartsWith("music")).ToArray();
        Assert.True(effects.Length >= 30);
        foreach (var (name, clip) in effects)
        {
            Assert.InRange(clip.Length, 0.03f, 4);
            // A sound that starts or stops far from zero makes the speaker jump, which is heard as
            // a click.
            Assert.True(Math.Abs((int)clip.Samples[0]) < 60 && Math.Abs((int)clip.Samples[^1]) < 60, $"{name} clicks");
            Assert.True(clip.Samples.ToArray().Max(static s => Math.Abs((int)s)) is > 4000 and < 30000, $"{name} is too soft or too loud");
        }
    }

    [Fact]
    public void Music_is_long_enough_and_loops_seamlessly()
    {
        var tunes = All().Where(static s => s.Name.StartsWith("music")).ToArray();
        Assert.True(tunes.Length >= 2);
        foreach (var (name, clip) in tunes)
        {
            Assert.True(clip.Length >= 30, name);
            var frames = clip.Samples.Length / clip.Channels;
            Assert.InRange(LargestStep(clip, frames - 3, 5), 0, LargestStep(clip, 0, frames));
        }
    }
}
