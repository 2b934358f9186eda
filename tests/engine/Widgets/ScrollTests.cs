/*
 * Checks how a ScrollView follows drags, the mouse wheel and changes in the size of its content.
 * MakeView builds a view of 400 by 400 units, and the tests read its Position, which is 1 at the
 * top of the content and 0 at its end. A distance becomes a change in Position when divided by the
 * hidden height: content of 1000 units hides 600, so 60 units are 0.1. Input takes effect when
 * Game steps, and further steps let the movement run on.
 */
using System.Numerics;

namespace Tests.Engine.Widgets;

public class ScrollTests
{
    /// <summary>
    /// The view covers 160 to 560 by 440 to 840 on the screen. The step lets it place the new
    /// content before a test presses or measures anything.
    /// </summary>
    static ScrollView MakeView(TestScreen screen, float height = 1000)
    {
        var view = screen.Place<ScrollView>("view", 360, 640, 400, 400);
        view.Object.Add<Image>();
        view.Object.Add<Mask>();
        view.Content = TestScreen.Place<RectTransform>(view.Object, "content", 200, 0, 400, height).Object;
        screen.Game.Step();
        return view;
    }

    [Fact]
    public void Dragging_scrolls_the_content_cancels_clicks_and_continues_after_the_release()
    {
        using var screen = new TestScreen();
        var view = MakeView(screen);
        // With the content at its top, this button is 200 units below the upper edge at 840, so
        // its centre is at (360, 640), where the press lands.
        var button = TestScreen.Place<Image>(view.Content!, "button", 200, 800).Object.Add<Button>();
        button.Clicked += () => Assert.Fail("The drag was no click.");
        Assert.Equal(1, view.Position.Y);

        screen.Game.Touch.Press(new(360, 640));
        screen.Game.Step();
        Assert.True(button.IsPressed);
        screen.Game.Touch.Move(new(360, 652));
        screen.Game.Step();
        Assert.False(button.IsPressed);
        // The drag of 12 units is applied in full: 1 - 12 / 600 = 0.98.
        Assert.Equal(0.98f, view.Position.Y, 0.001);
        screen.Game.Touch.Release(new(360, 664));
        screen.Game.Step(2);
        var released = view.Position.Y;
        screen.Game.Step(120);
        // After the release the content must coast at least another 0.05, or 30 units, without
        // running past 0.3.
        Assert.InRange(view.Position.Y, 0.3f, released - 0.05f);
    }

    [Fact]
    public void Content_that_is_dragged_beyond_its_end_springs_back()
    {
        using var screen = new TestScreen();
        var view = MakeView(screen);
        screen.Game.Touch.Press(new(360, 800));
        screen.Game.Step();
        screen.Game.Touch.Move(new(360, 600));
        screen.Game.Step();
        // Following the finger fully would give 1 + 200 / 600 = 1.33. The lower range shows that
        // the content resists beyond its end.
        Assert.InRange(view.Position.Y, 1.05f, 1.25f);
        screen.Game.Touch.Release(new(360, 600));
        screen.Game.Step(90);
        Assert.Equal(1, view.Position.Y);
    }

    [Fact]
    public void Growing_content_keeps_its_position_and_shrinking_content_leaves_no_gap()
    {
        using var screen = new TestScreen();
        var view = MakeView(screen);
        view.Position = new(0, 0.5f);
        view.Content!.RectTransform!.SetSize(new(400, 1600));
        screen.Game.Step();
        // The distance from the top is kept, not the ratio: 0.5 * 600 = 300 units were hidden
        // above, and 300 of the 1200 now hidden give 1 - 0.25 = 0.75.
        Assert.Equal(0.75f, view.Position.Y, 0.001);
        view.Content.RectTransform.SetSize(new(400, 500));
        screen.Game.Step();
        // Only 100 units are hidden now, fewer than the 300 scrolled so far, so the view stops at
        // the end.
        Assert.Equal(0, view.Position.Y);
        view.Content.RectTransform.SetSize(new(400, 200));
        screen.Game.Step();
        // Content shorter than the view is aligned with the upper edge of the view, 640 + 200 =
        // 840.
        Assert.Equal(840, view.Content.RectTransform.ToScreen(view.Content.RectTransform.Max).Y, 0.01);
    }

    [Fact]
    public void A_horizontal_drag_on_a_vertical_list_scrolls_the_pages_around_it()
    {
        using var screen = new TestScreen();
        var pages = screen.Place<ScrollView>("pages", 360, 640, 400, 400);
        (pages.IsHorizontal, pages.IsVertical) = (true, false);
        pages.Content = TestScreen.Place<RectTransform>(pages.Object, "content", 400, 200, 800, 400).Object;
        var list = TestScreen.Place<Image>(pages.Content, "list", 200, 200, 400, 400).Object.Add<ScrollView>();
        list.Content = TestScreen.Place<RectTransform>(list.Object, "rows", 200, 0, 400, 1000).Object;
        screen.Game.Drag(new(400, 640), new(200, 650));
        // The drag goes 200 units left and 10 up, so the outer view takes it and moves by about
        // 200 / 400 = 0.5, although the press began on the inner list.
        Assert.InRange(pages.Position.X, 0.4f, 1);
        Assert.Equal(1, list.Position.Y);
        pages.Position = default;
        screen.Game.Drag(new(400, 640), new(390, 840));
        Assert.Equal(0, pages.Position.X);
        Assert.InRange(list.Position.Y, 0, 0.8f);
    }

    [Fact]
    public void The_mouse_wheel_scrolls_the_view_under_the_mouse()
    {
        using var screen = new TestScreen();
        var view = MakeView(screen);
        screen.Game.Touch.Hover(new(360, 640));
        screen.Game.Touch.Scroll(-2);
        screen.Game.Step(60);
        // Two wheel steps move the content by 280 units, 140 each, and a negative value scrolls
        // towards the end.
        Assert.Equal(1 - 280 / 600f, view.Position.Y, 0.001);
    }

    [Fact]
    public void A_wheel_that_still_spins_does_not_undo_a_drag()
    {
        using var screen = new TestScreen();
        // The tall content hides 2600 units, so neither the drag of 300 units nor the wheel comes
        // near an end that would stop the movement.
        var view = MakeView(screen, height: 3000);
        screen.Game.Touch.Press(new(360, 500));
        screen.Game.Step();
        screen.Game.Touch.Move(new(360, 600));
        screen.Game.Step();
        screen.Game.Touch.Scroll(-1);
        screen.Game.Touch.Move(new(360, 800));
        screen.Game.Step(2);
        var dragged = view.Position.Y;
        screen.Game.Touch.Release(new(360, 800));
        screen.Game.Step(60);
        // After the release, neither the rest of the wheel movement nor any momentum may shift the
        // content.
        Assert.Equal(dragged, view.Position.Y, 0.001);
    }
}
