/*
 * Runs the whole gallery without a window and uses it by the names of its visible objects. Each
 * test gets a new instance of the class from xUnit, and with it a new game. Tap finds an object,
 * taps it, lets 30 frames pass and can compare GalleryScene.Happened, the text in which the
 * gallery reports its last action. Errors logged meanwhile are collected by Note and make the test
 * fail in Dispose, even if its own assertions hold.
 */
using System.Numerics;
using Gallery;

namespace Tests.Engine.Widgets;

using Scenes = global::Engine.Scenes;

/// <summary>Plays the gallery as a person would click through it.</summary>
public sealed class GalleryTests : IDisposable
{
    readonly HeadlessGame game = new(GalleryScene.Options());
    readonly List<string> errors = [];

    public GalleryTests()
    {
        // Subscribes before the first frames run, so that errors from the scene's start are
        // collected too.
        Log.Written += Note;
        game.Step(2);
    }

    public void Dispose()
    {
        // Log.Written is static and would otherwise keep this instance and pass it the messages of
        // later tests. The assertion comes last so that a failure can't prevent the clean-up.
        Log.Written -= Note;
        game.Dispose();
        Assert.Empty(errors);
    }

    void Note(string message, string stack, LogKind kind)
    {
        if (kind == LogKind.Error) errors.Add(message);
    }

    static SceneObject Find(string name) => Scenes.Find(name) ?? throw new InvalidOperationException($"Nothing visible is called '{name}'.");

    void Tap(string name, string? happens = null)
    {
        game.Tap(Find(name));
        game.Step(30);
        if (happens != null) Assert.Equal(happens, GalleryScene.Happened);
    }

    [Fact]
    public void Buttons_switch_slider_choices_and_field_answer()
    {
        Tap("Go on", "Go on was pressed");
        Tap("Special", "Special was pressed");
        Tap("Switch", "Special sleeps");
        // The text stays as the switch left it, which shows that the sleeping button raised no
        // click.
        Tap("Special", "Special sleeps");

        var slider = Find("Slider").Get<Slider>()!;
        // The handle is grabbed at its own centre, so there is no offset and the slider's centre
        // gives the middle value, 50.
        game.Drag(TouchScript.CentreOf(slider.Handle!), TouchScript.CentreOf(slider.Object));
        Assert.Equal(50, slider.Value);

        Tap("Dropdown");
        // As child 0 is the pattern item, child 3 is the third choice.
        game.Tap(Find("Choices").Children[3]);
        Assert.Equal("Storm", GalleryScene.Happened);

        Tap("Field");
        game.Touch.Type("Mei 小美");
        game.Step();
        game.Touch.PressKey(Key.Enter);
        game.Step();
        Assert.Equal("Hello, Mei 小美!", GalleryScene.Happened);
    }

    [Fact]
    public void The_long_list_scrolls_and_its_cells_know_their_level()
    {
        Tap("TabList");
        Tap("Level 7", "Level 7");
        // A fast drag over the list, followed by time for it to come to rest. The text must still
        // name level 7, so the drag didn't count as a click on a cell.
        game.Drag(new(360, 500), new(360, 800), frames: 5);
        game.Step(120);
        Assert.Equal("Level 7", GalleryScene.Happened);
        Tap("To the end");
        game.Step(60);
        Tap("Level 4997", "Level 4997 opens after 4996");
    }

    [Fact]
    public void The_tale_fits_its_panel_in_every_language()
    {
        Tap("TabTexts");
        // Each tap on Tell moves on to the next language, so this order must match the gallery's.
        foreach (var language in new[] { "中文", "日本語", "ไทย", "العربية", "English" })
        {
            Tap("Tell", "A tale in " + language);
            foreach (var label in Find("Texts").GetAllBelow<Label>())
            {
                // Measure works in unscaled units, so the width is divided by the scale first and
                // the result multiplied by it. At scale 0.5, an area 300 wide allows lines of 600,
                // and a measured 580 counts as 290. A label that doesn't wrap gets no limit.
                var size = label.Arranged.Measure(label.Wraps ? label.Area.Width / label.Arranged.Scale : float.MaxValue, 1) * label.Arranged.Scale;
                Assert.InRange(size.X, 1, label.Area.Width + 1);
                Assert.InRange(size.Y, 1, label.Area.Height + 1);
            }
        }
    }

    [Fact]
    public void Coins_go_home_by_a_drag_and_run_back_when_lost()
    {
        Tap("TabDrag");
        // The coin is kept in a variable because Find sees visible objects only, and the coin is
        // inactive once it is home.
        var (coin, chest) = (Find("Coin 1"), Find("Chest"));
        var home = TouchScript.CentreOf(coin);
        // Dropped away from the chest, the coin needs some frames to run back to where it started.
        game.Drag(home, new(360, 640));
        game.Step(60);
        Assert.Equal(0, Vector2.Distance(home, TouchScript.CentreOf(coin)), 0.01);
        game.Drag(home, TouchScript.CentreOf(chest));
        Assert.Equal("Coin 1 is home", GalleryScene.Happened);
        Assert.False(coin.IsActive);
    }

    [Fact]
    public void The_pop_up_covers_the_window_and_the_guide_leaves_one_button_open()
    {
        Tap("TabLayers");
        Tap("Guide");
        Tap("Guide");
        // The guide's cover swallows this tap, so the tab with the coins doesn't open. Pop up can
        // still be reached and takes the cover away; once the window is closed, the tab responds
        // again.
        Tap("TabDrag");
        Assert.Null(Scenes.Find("Coin 1"));
        Tap("Pop up");
        Assert.Null(Scenes.Find("Cover"));
        Tap("Close");
        Tap("TabDrag");
        Assert.NotNull(Scenes.Find("Coin 1"));
    }
}
