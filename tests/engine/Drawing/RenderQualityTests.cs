/*
 * Checks that RenderQuality lowers its demands on a slow machine, raises them again on a fast one
 * and does not swing between steps. PlayFrames feeds it frames whose length follows from its own
 * current cost, on a clock that runs on from call to call.
 */
namespace Tests.Engine.Drawing;

public class RenderQualityTests
{
    readonly object scene = new();
    double now;

    /// <summary>Simulates frames on a machine that needs <paramref name="speed"/> milliseconds for a frame of cost 1.</summary>
    void PlayFrames(RenderQuality quality, double seconds, float speed)
    {
        for (var end = now + seconds; now < end;)
        {
            // Read anew for each frame, so a cheaper step shortens the very next one.
            var work = speed * quality.Current.Cost;
            now += Math.Max(work, 16.7) / 1000;
            quality.Update(scene, work, now);
        }
    }

    [Fact]
    public void Quality_drops_until_frames_are_short_enough_and_recovers_when_there_is_time()
    {
        var quality = new RenderQuality(isSoftware: false);
        var best = quality.Current;
        PlayFrames(quality, 0.9, 40);
        Assert.Equal(best, quality.Current);
        PlayFrames(quality, 12, 28);
        Assert.True(quality.Current.Cost * 28 <= quality.Current.MaxTime);
        Assert.True(quality.Current.Scale < 1);
        // At 4 ms there is ample time, so the quality must climb back to where it started.
        PlayFrames(quality, 40, 4);
        Assert.Equal(best, quality.Current);
    }

    [Theory]
    [InlineData(10), InlineData(15), InlineData(16.5), InlineData(19), InlineData(22), InlineData(26)]
    public void Quality_settles_at_one_step(float speed)
    {
        var quality = new RenderQuality(isSoftware: true);
        PlayFrames(quality, 15, speed);
        var step = quality.Current;
        for (var i = 0; i < 600; i++)
        {
            PlayFrames(quality, 0.1, speed);
            Assert.Equal(step, quality.Current);
        }
    }
}
