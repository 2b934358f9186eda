/*
 * Checks with a simulated clock how RenderQuality adapts to the measured work. The quality sets
 * the cost of the next frame and thereby the work reported to it, so Play closes the loop between
 * both.
 */
namespace Tests.Engine.Drawing;

public class PictureQualityTests
{
    readonly object scene = new();
    double now;

    /// <summary>Frames of a machine that needs so many milliseconds for a frame of cost 1.</summary>
    void Play(RenderQuality quality, double seconds, float speed)
    {
        for (var end = now + seconds; now < end;)
        {
            var work = speed * quality.Current.Cost;
            // A fast frame still lasts 16.7 ms, as on a display with 60 Hz.
            now += Math.Max(work, 16.7) / 1000;
            quality.Follow(scene, work, now);
        }
    }

    [Fact]
    public void It_gives_way_until_the_frames_are_short_enough_and_comes_back_with_room()
    {
        var quality = new RenderQuality(isSoftware: false);
        var best = quality.Current;
        // 0.9 seconds of slow frames are too short to change anything.
        Play(quality, 0.9, 40);
        Assert.Equal(best, quality.Current);
        Play(quality, 12, 28);
        Assert.True(quality.Current.Cost * 28 <= quality.Current.MostTime);
        Assert.True(quality.Current.Scale < 1);
        Play(quality, 40, 4);
        Assert.Equal(best, quality.Current);
    }

    [Theory]
    [InlineData(10), InlineData(15), InlineData(16.5), InlineData(19), InlineData(22), InlineData(26)]
    public void It_comes_to_rest(float speed)
    {
        var quality = new RenderQuality(isSoftware: true);
        Play(quality, 15, speed);
        var step = quality.Current;
        // Watches another minute in short pieces, so a brief switch to and fro is noticed too.
        for (var i = 0; i < 600; i++)
        {
            Play(quality, 0.1, speed);
            Assert.Equal(step, quality.Current);
        }
    }
}
