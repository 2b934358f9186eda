using System.Numerics;
using Tests.Engine.Widgets;

namespace Tests.Framework.Windows;

public sealed class ListenerTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly List<string> heard = [];

    public void Dispose() => screen.Dispose();

    SceneObject Square(string name = "square", float x = 360) => screen.Place<Image>(name, x, 640, 200, 200).Object;

    [Fact]
    public void Of_two_listeners_to_a_picture_the_last_one_hears_and_a_button_tells_all()
    {
        var picture = Square("picture", 200);
        picture.AddClick(() => heard.Add("first"));
        picture.AddClick((number, word) => heard.Add($"{word} {number}"), 2, "second");
        picture.AddDown(() => heard.Add("down"));
        screen.Game.Tap(picture);
        Assert.Equal(["down", "second 2"], heard);

        heard.Clear();
        var button = Square("button", 500).Add<Button>();
        MsgDispatcher.AddEventListener(GlobalEventType.GF_UIButtonClick, args => heard.Add(((Button)args![0]!).Object.Name));
        button.AddClick(() => heard.Add("first"));
        button.AddClick(() => heard.Add("second"));
        screen.Game.Tap(button.Object);
        Assert.Equal(["first", "button", "second", "button"], heard);
    }

    [Fact]
    public void The_lasting_listener_of_a_cell_stays_beside_those_of_its_rows()
    {
        var list = screen.Place<RecyclingList>("list", 360, 640, 400, 600);
        list.Content = TestScreen.Place<RectTransform>(list.Object, "content", 200, 300, 400, 600).Object;
        list.Cell = TestScreen.Place<Image>(list.Content, "cell", 0, 0, 90, 100).Object;
        list.Cell.Add<Button>();
        var known = new HashSet<SceneObject>();
        var video = new VideoBtnEvent();
        list.Fill = (cell, position) =>
        {
            if (position == 1) video.AddListener(_ => heard.Add("video"));
            var button = cell.Get<Button>()!;
            if (known.Add(cell)) button.AddClick(() => heard.Add("press"));
            button.AddClick(() => heard.Add($"row {position}"));
        };
        for (list.Count = 1; list.Count < 4; list.Count++)
        {
            screen.Game.Step();
            screen.Game.Tap(list.FindCell(1)!);
            video.Invoke(true);
            Assert.Equal(["press", "row 1", "video"], heard);
            heard.Clear();
        }
    }

    [Fact]
    public void A_drag_ends_without_a_click()
    {
        var square = Square();
        var listener = DragEventListener.Get(square, "mine");
        (listener.onClick, listener.onDrag, listener.onEndDrag) = (_ => heard.Add("click"), _ => heard.Add("drag"), _ => heard.Add("end"));
        screen.Game.Drag(new(360, 640), new(400, 640), frames: 2);
        Assert.Equal(["drag", "drag", "end"], heard);
        screen.Game.Tap(square);
        Assert.Equal("click", heard[^1]);
        Assert.Equal("mine", listener.arg);
    }

    [Fact]
    public void A_long_press_takes_more_than_its_time_and_swallows_the_click()
    {
        var trigger = Square().Add<LongPressOrClickEventTrigger>();
        trigger.durationThreshold = 0.5f;
        trigger.onLongPress += () => heard.Add("long");
        trigger.onClick += () => heard.Add("click");
        screen.Game.Touch.Press(new(360, 640));
        screen.Game.Step(1, 0.125f);
        screen.Game.Step(4, 0.125f);
        Assert.Empty(heard);
        Clock.TimeScale = 0;
        screen.Game.Step(4, 0.125f);
        Assert.Empty(heard);
        Clock.TimeScale = 1;
        screen.Game.Step(2, 0.125f);
        screen.Game.Touch.Release(new(360, 640));
        screen.Game.Step();
        Assert.Equal(["long"], heard);
        screen.Game.Tap(new Vector2(360, 640));
        screen.Game.Step(60);
        Assert.Equal(["long", "click"], heard);
    }

    [Fact]
    public void Only_the_inside_of_a_polygon_takes_presses_and_lets_others_through()
    {
        Square().AddClick(() => heard.Add("below"));
        var triangle = screen.Place<UIPolygonImage>("triangle", 360, 640, 200, 200);
        triangle.Object.Add<PolygonArea>().Points = [new(-100, -100), new(100, -100), new(-100, 100)];
        triangle.AddClick(() => heard.Add("triangle"));
        screen.Game.Tap(new Vector2(300, 580));
        screen.Game.Tap(new Vector2(420, 700));
        Assert.Equal(["triangle", "below"], heard);
    }

    [Fact]
    public void A_press_on_a_solid_counts_unless_a_widget_lies_above()
    {
        var camera = new SceneObject("camera") { Tag = "MainCamera", Position = new(0, 0, -10) }.Add<Camera>();
        (camera.Orthographic, camera.Size) = (true, 6.4f);
        var solid = new SceneObject("solid").Add<BoxCollider>().Object.Add<ModelClick>();
        solid.unityEvent += () => heard.Add("solid");
        screen.Game.Tap(new Vector2(360, 640));
        screen.Game.Tap(new Vector2(500, 640));
        Assert.Equal(["solid"], heard);
        Square();
        screen.Game.Tap(new Vector2(360, 640));
        Assert.Single(heard);
        solid.needCheck = false;
        screen.Game.Tap(new Vector2(360, 640));
        Assert.Equal(2, heard.Count);
    }
}
