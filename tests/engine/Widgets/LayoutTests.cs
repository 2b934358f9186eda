/*
 * Checks the places and sizes that layout groups, fitters and pivots give to widgets. Each test
 * builds a TestScreen, changes children or settings and, where a layout has to run, steps one
 * frame before it reads the result. Group makes a parent with children of growing size, and Places
 * writes their rectangles as text, measured from the parent's lower left corner with y pointing
 * up. Rows and columns therefore start near the parent's full height.
 */
using System.Numerics;

namespace Tests.Engine.Widgets;

public class LayoutTests
{
    /// <summary>Returns the lower left corner and the size of each active child, relative to the parent.</summary>
    static string Places(SceneObject parent) => string.Join("; ", parent.Children.ToArray().Where(c => c.IsActive).Select(child =>
    {
        var area = child.RectTransform!;
        // LocalPosition leads from the parent's pivot to the child's, and Min from a pivot to the
        // lower left corner. With centred pivots in a 400 by 300 parent, a 50 by 40 child at -170,
        // 122 gives -170 - 25 + 200 = 5 and 122 - 20 + 150 = 252.
        var corner = new Vector2(child.LocalPosition.X, child.LocalPosition.Y) + area.Min - parent.RectTransform!.Min;
        return $"{corner.X:0.##} {corner.Y:0.##} {area.Width:0.##}x{area.Height:0.##}";
    }));

    static T Group<T>(TestScreen screen, int children, float width = 400, float height = 300) where T : LayoutGroup, new()
    {
        var group = screen.Place<T>("group", 360, 640, width, height);
        // The sizes differ, 50x40, 60x50, 70x60 and so on, so that the results show which child
        // stands where.
        for (var i = 0; i < children; i++) TestScreen.Place<Image>(group.Object, "child", 0, 0, 50 + 10 * i, 40 + 10 * i);
        return group;
    }

    [Fact]
    public void A_row_is_arranged_again_when_its_children_or_settings_change()
    {
        using var screen = new TestScreen();
        var row = Group<RowLayout>(screen, 3);
        (row.Spacing, row.Padding) = (10, new(5, 6, 7, 8));
        screen.Game.Step();
        // The padding is left, bottom, right, top. The first child starts at x 5 and y 300 - 8 -
        // 40 = 252, the second at x 5 + 50 + 10 = 65.
        Assert.Equal("5 252 50x40; 65 242 60x50; 135 232 70x60", Places(row.Object));

        row.Object.Children[1].SetActive(false);
        // Aligned to the lower right, the row ends at 400 - 7 = 393. The inactive child takes
        // neither room nor spacing.
        row.Align = new(1, 0);
        screen.Game.Step();
        Assert.Equal("263 6 50x40; 323 6 70x60", Places(row.Object));

        // The 50 wide child now comes after the 70 wide one. Stretching changes the heights alone,
        // to 300 - 6 - 8 = 286.
        row.Object.Children[0].MakeLastSibling();
        row.Stretches = true;
        screen.Game.Step();
        Assert.Equal("263 6 70x286; 343 6 50x286", Places(row.Object));

        row.SharesRoom = true;
        screen.Game.Step();
        // The two active children share 400 - 5 - 7 - 10 = 378, which is 189 each; the second
        // starts at 5 + 189 + 10 = 204.
        Assert.Equal("5 6 189x286; 204 6 189x286", Places(row.Object));

        row.Enabled = false;
        // Child 0 is the inactive one, so this removes the left of the two visible children. The
        // other keeps its place because a disabled row arranges nothing.
        row.Object.Children[1].Destroy();
        screen.Game.Step();
        Assert.Equal("204 6 189x286", Places(row.Object));
    }

    [Fact]
    public void A_column_is_arranged_from_top_to_bottom_and_a_grid_row_by_row()
    {
        using var screen = new TestScreen();
        var column = Group<ColumnLayout>(screen, 2);
        column.Spacing = 10;
        screen.Game.Step();
        // The first child's bottom is at 300 - 40 = 260, the second's at 260 - 10 - 50 = 200.
        Assert.Equal("0 260 50x40; 0 200 60x50", Places(column.Object));

        var grid = Group<GridLayout>(screen, 3, width: 250);
        (grid.CellSize, grid.CellSpacing) = (new(100, 80), new(20, 10));
        screen.Game.Step();
        // Two cells and their gap take 220 of the 250; a third would need 340, so it starts a new
        // line at 220 - 10 - 80 = 130.
        Assert.Equal("0 220 100x80; 120 220 100x80; 0 130 100x80", Places(grid.Object));
    }

    [Fact]
    public void Nested_groups_with_size_fitters_get_their_final_size_within_one_frame()
    {
        using var screen = new TestScreen();
        var outer = Group<ColumnLayout>(screen, 0);
        outer.Object.Add<SizeFitter>();
        foreach (var count in new[] { 2, 3 })
        {
            var row = TestScreen.Place<RowLayout>(outer.Object, "row", 0, 0);
            row.Object.Add<SizeFitter>();
            for (var i = 0; i < count; i++) TestScreen.Place<Image>(row.Object, "cell", 0, 0, 50, 30);
        }
        // One frame must do for both levels: the rows need their widths, 100 and 150, before the
        // column can take the larger one and add up the heights to 60.
        screen.Game.Step();
        Assert.Equal("0 30 100x30; 0 0 150x30", Places(outer.Object));
        Assert.Equal(new Vector2(150, 60), outer.Object.RectTransform!.Size);

        // The change lies two levels below the outer group and must still reach it in one frame:
        // 100 + 80 = 180 wide and 100 + 30 = 130 high.
        TestScreen.Place<Image>(outer.Object.Children[0], "tall", 0, 0, 80, 100);
        screen.Game.Step();
        Assert.Equal(new Vector2(180, 130), outer.Object.RectTransform!.Size);
    }

    [Fact]
    public void A_background_covers_its_parent_without_being_distorted()
    {
        using var screen = new TestScreen();
        var frame = screen.Place<RectTransform>("frame", 360, 640, 400, 400);
        var picture = TestScreen.Place<AspectFitter>(frame.Object, "picture", 200, 200);
        (picture.Ratio, picture.Mode) = (2, AspectMode.CoversParent);
        screen.Game.Step();
        Assert.Equal(new Vector2(800, 400), picture.Object.RectTransform!.Size);
        // The ratio is width by height. Filling the height of 400 would give a width of just 800,
        // so the width of 1000 decides and the height becomes 500.
        frame.SetSize(new(1000, 400));
        screen.Game.Step();
        Assert.Equal(new Vector2(1000, 500), picture.Object.RectTransform.Size);
        // To fit inside, the smaller size is taken: a width of 1000 would need a height of 500, so
        // the height of 400 decides.
        picture.Mode = AspectMode.FitsInParent;
        screen.Game.Step();
        Assert.Equal(new Vector2(800, 400), picture.Object.RectTransform.Size);
    }

    [Fact]
    public void Existing_children_are_positioned_when_their_parent_becomes_a_widget()
    {
        using var screen = new TestScreen();
        var plain = new SceneObject("plain", screen.Canvas.Object);
        var child = TestScreen.Place<Image>(plain, "child", 10, 20, 10, 10);
        // The child was placed while its parent had no rectangle. The parent now gets one of 100
        // by 100 around the screen's middle, with its corner at 310, 590, and the child has to
        // move to 10, 20 from there.
        plain.Add<RectTransform>();
        Assert.Equal(new Vector2(320, 610), child.RectTransform.ToScreen(default));
    }

    [Fact]
    public void Changing_the_pivot_moves_neither_the_widget_nor_its_children()
    {
        using var screen = new TestScreen();
        var box = screen.Place<Image>("box", 360, 640, 200, 100).RectTransform;
        var child = TestScreen.Place<Image>(box.Object, "child", 30, 20, 10, 10);
        var before = child.RectTransform.ToScreen(default);
        // The pivot goes to the upper left corner, which lies at 360 - 100 = 260 and 640 + 50 =
        // 690. The origin of the box moves there, while its rectangle and the child stay put.
        box.Pivot = new(0, 1);
        Assert.Equal(before, child.RectTransform.ToScreen(default));
        Assert.Equal(new Vector2(260, 690), box.ToScreen(default));
    }

    [Fact]
    public void The_shade_behind_a_growing_window_covers_the_whole_screen()
    {
        using var screen = new TestScreen();
        var window = screen.Place<RectTransform>("window", 300, 500, 200, 200).Object;
        var shade = new SceneObject("shade", window).Add<Image>().Object;
        shade.Add<ScreenCover>();
        // The shade is a child of the window and shrinks with it, so its cover has to make up for
        // the scale and for the window's place off the centre. The two points lie just inside
        // opposite corners of the 720 by 1280 screen.
        foreach (var scale in new[] { 0.1f, 0.5f, 1 })
        {
            window.LocalScale = new(scale);
            screen.Game.Step();
            Assert.Equal((shade, shade), (screen.Events.HitTest(new(1, 1)), screen.Events.HitTest(new(719, 1279))));
            // The shade's opacity follows the window's scale, so it darkens as the window grows.
            Assert.Equal(scale, shade.Get<CanvasGroup>()!.Alpha);
        }
    }
}
