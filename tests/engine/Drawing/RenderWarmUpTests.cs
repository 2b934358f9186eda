namespace Tests.Engine.Drawing;

public class RenderWarmUpTests
{
    [Fact]
    public void Every_part_is_drawn_once_and_slow_frames_still_make_progress()
    {
        var isLate = true;
        var warmUp = new RenderWarmUp(() => isLate);
        // Collecting the parts has already taken the time of the first frame. Every later frame draws one part, however late it is.
        Assert.Equal([], RunFrame());
        Assert.Equal([0], RunFrame());
        Assert.Equal([1], RunFrame());
        Assert.True(warmUp.IsIncomplete);
        isLate = false;
        Assert.Equal([2, 3, 4], RunFrame());
        Assert.False(warmUp.IsIncomplete);

        int[] RunFrame()
        {
            warmUp.BeginFrame();
            return [.. Enumerable.Range(0, 5).Where(_ => !warmUp.TrySkipNextPart())];
        }
    }
}
