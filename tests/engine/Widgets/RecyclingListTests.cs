/*
 * Checks that a RecyclingList shows long lists with a handful of cells, which it refills as rows
 * scroll into view. Make builds a list whose Fill callback notes the requested positions in filled
 * and the cell objects in cells. Filled returns the noted positions and clears them, so a test
 * compares only what was filled since its last call. Changes to Count or Refresh are followed by a
 * step before the result is checked.
 */
using System.Numerics;

namespace Tests.Engine.Widgets;

public class RecyclingListTests
{
    readonly List<int> filled = [];
    /// <summary>
    /// Being a set, this counts distinct cell objects, however often they are refilled. It also
    /// keeps those that the list has deactivated.
    /// </summary>
    readonly HashSet<SceneObject> cells = [];

    /// <summary>
    /// The list covers 160 to 560 by 340 to 940 on the screen. A cell of 90 by 100 with a spacing
    /// of 10 repeats every 100 units across and every 110 units down.
    /// </summary>
    RecyclingList Make(TestScreen screen, int columns = 1)
    {
        var list = screen.Place<RecyclingList>("list", 360, 640, 400, 600);
        list.Object.Add<Image>();
        list.Content = TestScreen.Place<RectTransform>(list.Object, "content", 200, 300, 400, 600).Object;
        list.Cell = TestScreen.Place<Image>(list.Content, "cell", 0, 0, 90, 100).Object;
        (list.Spacing, list.Columns) = (new(10), columns);
        list.Fill = (cell, position) =>
        {
            filled.Add(position);
            cells.Add(cell);
        };
        return list;
    }

    string Filled()
    {
        var all = string.Join(" ", filled);
        filled.Clear();
        return all;
    }

    [Fact]
    public void A_list_with_thousands_of_rows_creates_only_a_few_cells()
    {
        using var screen = new TestScreen();
        var list = Make(screen);
        list.Count = 10_000;
        screen.Game.Step();
        // Positions start at 1. Row 6 begins 5 * 110 = 550 units below the top and is still
        // visible in a height of 600, while row 7 would begin at 660.
        Assert.Equal("1 2 3 4 5 6", Filled());
        // Forty drags of 500 units move about 20,000 units, or some 180 rows, which is well beyond
        // the 100 asserted.
        for (var i = 0; i < 40; i++) screen.Game.Drag(new(360, 400), new(360, 900), frames: 4);
        Assert.True(filled.Max() > 100);
        Assert.InRange(cells.Count, 6, 8);

        list.ScrollCellToStart(5000);
        // Discards the rows filled by scrolling, so that the next comparison sees only those
        // refilled by Refresh.
        Filled();
        list.Refresh();
        screen.Game.Step();
        Assert.Equal("5000 5001 5002 5003 5004 5005", Filled());
        Assert.Equal(940, list.FindCell(5000)!.RectTransform!.ToScreen(list.FindCell(5000)!.RectTransform!.Max).Y, 0.01);
        Assert.Null(list.FindCell(4990));
        // The last row can't reach the top without leaving a gap below it, so the list stops at
        // its end, where Position.Y is 0.
        list.ScrollCellToStart(10_000);
        Assert.Equal(0, list.Position.Y);
    }

    [Fact]
    public void A_list_with_columns_fills_its_rows_and_hides_unused_cells()
    {
        using var screen = new TestScreen();
        var list = Make(screen, columns: 4);
        list.Count = 30;
        screen.Game.Step();
        Assert.Equal(24, filled.Count);
        // Four columns take 4 * 90 + 3 * 10 = 390 of 400 units. The remaining 10 are split between
        // both sides, which puts the first centre at 160 + 5 + 45 = 210.
        Assert.Equal([210, 310, 410, 510], Enumerable.Range(1, 4).Select(i => MathF.Round(ScriptedInput.GetScreenPosition(list.FindCell(i)!).X)));
        Assert.Equal(ScriptedInput.GetScreenPosition(list.FindCell(1)!).Y - 110, ScriptedInput.GetScreenPosition(list.FindCell(5)!).Y, 0.01);

        Filled();
        list.Count = 3;
        screen.Game.Step();
        Assert.Equal("1 2 3", Filled());
        Assert.Equal(3, cells.Count(cell => cell.IsActive));
        list.Count = 0;
        screen.Game.Step();
        Assert.DoesNotContain(cells, cell => cell.IsActive);
    }

    [Fact]
    public void A_horizontal_list_reuses_its_cells_and_stays_centred_when_resized()
    {
        using var screen = new TestScreen();
        var list = Make(screen);
        // Anchors the content to the full height of the list, so that it follows when the list is
        // made taller below.
        list.Content!.RectTransform!.SetAnchorsAndOffsets(Vector2.Zero, Vector2.UnitY, Vector2.Zero, new(400, 0));
        (list.IsHorizontal, list.IsVertical, list.Count) = (true, false, 1000);
        screen.Game.Step();
        Assert.Equal("1 2 3 4 5", Filled());
        screen.Game.Drag(new(500, 640), new(300, 640), frames: 4);
        screen.Game.Step(200);
        Assert.True(list.Position.X > 0);
        Assert.InRange(cells.Count, 5, 7);

        var cell = cells.First(c => c.IsActive);
        list.Object.RectTransform!.SetSize(new(400, 800));
        screen.Game.Step();
        Assert.Equal(640, ScriptedInput.GetScreenPosition(cell).Y, 0.01);
    }

    [Fact]
    public void Reused_cells_keep_only_the_listeners_of_their_creation_and_their_current_row()
    {
        using var screen = new TestScreen();
        var list = Make(screen);
        var bought = new List<string>();
        list.Fill = (cell, position) =>
        {
            var button = cell.Get<Button>() ?? cell.Add<Button>();
            // Add returns true only for a cell not seen before, so this listener is added once per
            // cell, while the next line adds one at every fill except for row 3.
            if (cells.Add(cell)) button.Clicked += () => bought.Add("cell");
            if (position != 3) button.Clicked += () => bought.Add($"row {position}");
        };
        list.Count = 100;
        foreach (var row in new[] { 1, 40, 3, 1 })
        {
            list.ScrollCellToStart(row);
            screen.Game.Step();
            list.FindCell(row)!.Get<Button>()!.ClickIfInteractable();
        }
        // Row 3 adds no listener, so a "row" entry left over from an earlier use of its cell would
        // show up here.
        Assert.Equal(["cell", "row 1", "cell", "row 40", "cell", "cell", "row 1"], bought);
    }

    [Fact]
    public void A_list_can_be_scrolled_in_the_frame_in_which_it_is_filled()
    {
        using var screen = new TestScreen();
        var list = Make(screen, columns: 4);
        list.Count = 650;
        list.ScrollCellToStart(634);
        screen.Game.Step();
        Assert.NotNull(list.FindCell(634));
        // Row 1 would be among the filled ones if the list had been filled at its top before it
        // scrolled.
        Assert.DoesNotContain(1, filled);
    }
}
