/*
 * Checks how presses reach listeners on images, buttons, list cells, drag and long-press triggers,
 * polygons and colliders. Each test places widgets on a test screen, lets the scripted input tap,
 * drag or hold at screen positions, and compares the texts that the listeners have added to the
 * shared list. Positions matter: a square placed at (360, 640) covers 100 pixels to each side of
 * that point, and later taps aim inside or outside of it.
 */
using System.Numerics;
using Tests.Engine.Widgets;

namespace Tests.Framework.Windows;

public sealed class ListenerTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly List<string> events = [];

    public void Dispose() => screen.Dispose();

    SceneObject AddSquare(string name = "square", float x = 360) => screen.Place<Image>(name, x, 640, 200, 200).Object;

    [Fact]
    public void An_image_keeps_only_its_last_click_listener_and_a_button_keeps_all()
    {
        // The picture spans x = 100 to 300 and the button below 400 to 600, so a tap reaches just
        // one of them. The second AddClick on the picture replaces the first and passes its extra
        // arguments, 2 and "second", to the listener.
        var picture = AddSquare("picture", 200);
        picture.AddClick(() => events.Add("first"));
        picture.AddClick((number, word) => events.Add($"{word} {number}"), 2, "second");
        picture.AddDown(() => events.Add("down"));
        screen.Game.Tap(picture);
        Assert.Equal(["down", "second 2"], events);

        events.Clear();
        var button = AddSquare("button", 500).Add<Button>();
        // The global click message is sent once per listener, right after it, hence "button"
        // appears twice in the expected list.
        MsgDispatcher.AddEventListener(GlobalEventType.GF_UIButtonClick, args => events.Add(((Button)args![0]!).Object.Name));
        button.AddClick(() => events.Add("first"));
        button.AddClick(() => events.Add("second"));
        screen.Game.Tap(button.Object);
        Assert.Equal(["first", "button", "second", "button"], events);
    }

    [Fact]
    public void A_reused_list_cell_keeps_its_own_listener_but_not_those_of_earlier_rows()
    {
        var list = screen.Place<RecyclingList>("list", 360, 640, 400, 600);
        list.Content = TestScreen.Place<RectTransform>(list.Object, "content", 200, 300, 400, 600).Object;
        list.Cell = TestScreen.Place<Image>(list.Content, "cell", 0, 0, 90, 100).Object;
        list.Cell.Add<Button>();
        var known = new HashSet<SceneObject>();
        var video = new VideoBtnEvent();
        // Filling runs again for cells that are reused. The "press" listener is added once per
        // cell, guarded by the set, and must survive, whereas the "row" listener is added at each
        // filling and must not pile up.
        list.Fill = (cell, position) =>
        {
            if (position == 1) video.AddListener(_ => events.Add("video"));
            var button = cell.Get<Button>()!;
            if (known.Add(cell)) button.AddClick(() => events.Add("press"));
            button.AddClick(() => events.Add($"row {position}"));
        };
        // Positions start at 1. Row 1 is tapped with 1, 2 and 3 rows in the list, and each time
        // every listener must answer exactly once.
        for (list.Count = 1; list.Count < 4; list.Count++)
        {
            screen.Game.Step();
            screen.Game.Tap(list.FindCell(1)!);
            video.Invoke(true);
            Assert.Equal(["press", "row 1", "video"], events);
            events.Clear();
        }
    }

    [Fact]
    public void A_drag_raises_no_click()
    {
        var square = AddSquare();
        var listener = DragEventListener.Get(square, "mine");
        (listener.onClick, listener.onDrag, listener.onEndDrag) = (_ => events.Add("click"), _ => events.Add("drag"), _ => events.Add("end"));
        // The way of 40 pixels is split over two frames, which gives two drag events, then the end
        // and no click.
        screen.Game.Drag(new(360, 640), new(400, 640), frames: 2);
        Assert.Equal(["drag", "drag", "end"], events);
        screen.Game.Tap(square);
        Assert.Equal("click", events[^1]);
        Assert.Equal("mine", listener.arg);
    }

    [Fact]
    public void A_long_press_must_exceed_its_duration_and_suppresses_the_click()
    {
        var trigger = AddSquare().Add<LongPressOrClickEventTrigger>();
        trigger.durationThreshold = 0.5f;
        trigger.onLongPress += () => events.Add("long");
        trigger.onClick += () => events.Add("click");
        screen.Game.Touch.Press(new(360, 640));
        // The first step delivers the press and the next four add 4 * 0.125 = 0.5 seconds. That
        // equals the threshold without exceeding it, so nothing is raised yet. These numbers are
        // exact as floats.
        screen.Game.Step(1, 0.125f);
        screen.Game.Step(4, 0.125f);
        Assert.Empty(events);
        // The press is measured in scaled time, so it doesn't age while the time scale is 0. The
        // scale must be 1 again before the two steps that take the press beyond 0.5 seconds.
        Clock.TimeScale = 0;
        screen.Game.Step(4, 0.125f);
        Assert.Empty(events);
        Clock.TimeScale = 1;
        screen.Game.Step(2, 0.125f);
        screen.Game.Touch.Release(new(360, 640));
        screen.Game.Step();
        Assert.Equal(["long"], events);
        screen.Game.Tap(new Vector2(360, 640));
        // Waiting long after the tap shows that a released press can't turn into a long one.
        screen.Game.Step(60);
        Assert.Equal(["long", "click"], events);
    }

    [Fact]
    public void Presses_outside_a_polygon_reach_the_widget_behind_it()
    {
        AddSquare().AddClick(() => events.Add("below"));
        var triangle = screen.Place<UIPolygonImage>("triangle", 360, 640, 200, 200);
        // The points are relative to the centre at (360, 640) and leave out the half where x + y >
        // 0. The tap at (300, 580) is at (-60, -60), inside; the one at (420, 700) is at (60, 60),
        // outside, but still on the square behind.
        triangle.Object.Add<PolygonArea>().Points = [new(-100, -100), new(100, -100), new(-100, 100)];
        triangle.AddClick(() => events.Add("triangle"));
        screen.Game.Tap(new Vector2(300, 580));
        screen.Game.Tap(new Vector2(420, 700));
        Assert.Equal(["triangle", "below"], events);
    }

    [Fact]
    public void A_press_on_a_collider_counts_unless_a_widget_covers_it()
    {
        var camera = new SceneObject("camera") { Tag = "MainCamera", Position = new(0, 0, -10) }.Add<Camera>();
        (camera.Orthographic, camera.Size) = (true, 6.4f);
        var solid = new SceneObject("solid").Add<BoxCollider>().Object.Add<ModelClick>();
        solid.unityEvent += () => events.Add("solid");
        screen.Game.Tap(new Vector2(360, 640));
        // This tap misses the collider, so the list keeps its single entry.
        screen.Game.Tap(new Vector2(500, 640));
        Assert.Equal(["solid"], events);
        AddSquare();
        screen.Game.Tap(new Vector2(360, 640));
        Assert.Single(events);
        // Without the check, the collider takes the press although the square still covers it.
        solid.needCheck = false;
        screen.Game.Tap(new Vector2(360, 640));
        Assert.Equal(2, events.Count);
    }
}
