/*
 * Builds the draw lists for three ReverseMarks and compares the clip regions of their draw calls.
 */
using Tests.Engine.Widgets;

namespace Tests.Framework.Ui;

public sealed class ReverseMarkTests
{
    [Fact]
    public void ReverseMark_is_drawn_only_outside_its_parents_masks_unless_it_has_a_mask()
    {
        using var screen = new TestScreen();
        var mask = screen.Place<Mask>("mask", 200, 200, 200, 200);
        mask.Radius = 20;
        TestScreen.Place<ReverseMark>(mask.Object, "cover", 100, 100, 400, 400);
        TestScreen.Place<ReverseMark>(mask.Object, "own", 100, 100, 400, 400).Object.Add<Mask>();
        screen.Place<ReverseMark>("free", 300, 300, 400, 400);

        var lists = new RenderQueue();
        lists.BuildDrawLists();
        // The mask is 200 wide around (200, 200), so it covers 100 to 300. Only "cover" is clipped
        // to the outside of it, and the other two marks have no clip.
        Assert.Equal([new ClipRegion { HasOutside = true, Outside = new(100, 100, 300, 300), OutsideRadius = 20 }, default],
            lists.All[^1].DrawCalls.ToArray().Select(step => step.Clip));
    }
}
