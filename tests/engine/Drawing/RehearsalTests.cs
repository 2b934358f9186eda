namespace Tests.Engine.Drawing;

public class RehearsalTests
{
    [Fact]
    public void Every_piece_has_its_turn_once_and_slow_frames_still_get_on()
    {
        var isLate = true;
        var rehearsal = new RenderWarmUp(() => isLate);
        // To find out what there is took long already; later frames do a piece however late they are.
        Assert.Equal([], Frame());
        Assert.Equal([0], Frame());
        Assert.Equal([1], Frame());
        Assert.True(rehearsal.IsIncomplete);
        isLate = false;
        Assert.Equal([2, 3, 4], Frame());
        Assert.False(rehearsal.IsIncomplete);

        int[] Frame()
        {
            rehearsal.Begin();
            return [.. Enumerable.Range(0, 5).Where(_ => !rehearsal.ShouldSkip())];
        }
    }
}
