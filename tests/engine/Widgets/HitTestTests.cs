/*
 * Checks which widgets lie under a point of the screen and in what order. Each test places widgets
 * around the middle of its own TestScreen, and Under turns the hits into a string of names,
 * topmost first, so one comparison covers both the selection and the order. An empty string means
 * that nothing was hit. Widgets placed without a size are 100 by 100, which the offsets from the
 * middle rely on.
 */
using System.Numerics;

namespace Tests.Engine.Widgets;

public class HitTestTests
{
    static readonly Vector2 middle = new(360, 640);

    static string Under(TestScreen screen, Vector2? point = null, Canvas? only = null)
    {
        var hits = new List<Hit>();
        screen.Events.HitTest(point ?? middle, hits, only);
        return string.Join(" ", hits.Select(hit => hit.Object.Name));
    }

    [Fact]
    public void Hits_are_sorted_topmost_first_by_canvas_order_and_hierarchy()
    {
        using var screen = new TestScreen();
        var low = screen.Place<Image>("low", 360, 640);
        screen.Place<Image>("high", 360, 640);
        // Of two siblings on the same canvas, the later one lies on top.
        Assert.Equal("high low", Under(screen));

        // With a canvas of its own, the widget no longer belongs to the outer canvas. It can't be
        // hit until that canvas gets a HitTester, whatever its sorting order.
        var canvas = low.Object.Add<Canvas>();
        (canvas.OverridesSorting, canvas.SortingOrder) = (true, 5);
        Assert.Equal("high", Under(screen));
        low.Object.Add<HitTester>();
        Assert.Equal("low high", Under(screen));
        Assert.Equal("low", Under(screen, only: canvas));
        Assert.Equal("high", Under(screen, only: screen.Canvas));
        // Below the order of the outer canvas, the widget falls behind its sibling.
        canvas.SortingOrder = -1;
        Assert.Equal("high low", Under(screen));
        // The order is still -1, so the widget comes out on top by its layer alone: layers are
        // compared before orders.
        canvas.SortingLayer = "UITip";
        Assert.Equal("low high", Under(screen));
    }

    [Fact]
    public void Hidden_widgets_ignore_presses_and_transparent_ones_receive_them()
    {
        using var screen = new TestScreen();
        var parent = screen.Place<RectTransform>("parent", 360, 640).Object;
        var box = TestScreen.Place<Image>(parent, "box", 50, 50);
        // A fully transparent colour doesn't stop an image from being hit.
        box.Colour = Colour.Clear;
        Assert.Equal("box", Under(screen));

        // The scale widens the box from 50 to 75 on either side of the middle, so a point 70 away
        // hits it. The z scale of 0 makes the full matrix impossible to invert, and the hit test
        // must cope with that.
        parent.LocalScale = new(1.5f, 1.5f, 0);
        Assert.Equal("box", Under(screen, middle + new Vector2(70, 0)));
        // At scale zero the box has no area left to hit.
        parent.LocalScale = Vector3.Zero;
        Assert.Equal("", Under(screen));
        parent.LocalScale = Vector3.One;
        box.IsTouchable = false;
        Assert.Equal("", Under(screen));
        box.IsTouchable = true;
        parent.SetActive(false);
        Assert.Equal("", Under(screen));
    }

    [Fact]
    public void A_press_passes_through_a_label_unless_it_handles_presses()
    {
        using var screen = new TestScreen();
        screen.Place<Image>("behind", 360, 640);
        var text = screen.Place<Label>("text", 360, 640);
        Assert.Equal("behind", Under(screen));
        // The copy lies at the same place above the label and gets the button, so it alone
        // receives presses. It keeps the name, which is why "text" appears twice once the label
        // itself is touchable.
        text.Object.Clone(screen.Canvas.Object).Add<Button>();
        Assert.Equal("text behind", Under(screen));
        text.IsTouchable = true;
        Assert.Equal("text text behind", Under(screen));
    }

    [Fact]
    public void Presses_pass_through_non_blocking_groups_and_outside_of_masks()
    {
        using var screen = new TestScreen();
        screen.Place<Image>("behind", 360, 640, 720, 1280);
        var window = screen.Place<Mask>("window", 360, 640, 200, 200);
        TestScreen.Place<Image>(window.Object, "long", 100, 100, 400, 400);
        Assert.Equal("long behind", Under(screen));
        // The point is 150 from the middle: inside the long image, which reaches 200, but outside
        // the mask, which reaches 100.
        Assert.Equal("behind", Under(screen, middle + new Vector2(150, 0)));

        var group = window.Object.Add<CanvasGroup>();
        // The group sits on the window, yet it also lets presses through the image inside.
        // Disabling it ends that effect.
        group.BlocksTouches = false;
        Assert.Equal("behind", Under(screen));
        group.Enabled = false;
        Assert.Equal("long behind", Under(screen));
    }

    [Fact]
    public void An_image_can_ignore_presses_on_its_transparent_pixels()
    {
        using var screen = new TestScreen();
        var picture = new Texture(2, 1, [255, 255, 255, 255, 0, 0, 0, 0]);
        var image = screen.Place<Image>("image", 360, 640, 200, 200);
        image.Sprite = new(picture, 0, 0, 2, 1);
        image.TouchAlpha = 0.3f;
        // The two pixels are stretched over a width of 200, so 50 to either side of the middle
        // falls on one pixel each. The right one lies below the alpha limit of 0.3.
        Assert.Equal("image", Under(screen, middle - new Vector2(50, 0)));
        Assert.Equal("", Under(screen, middle + new Vector2(50, 0)));
    }

    [Fact]
    public void Rotated_widgets_receive_presses_where_they_are_visible()
    {
        using var screen = new TestScreen();
        var bar = screen.Place<Image>("bar", 360, 640, 400, 40);
        // Turned by 90 degrees, the bar reaches 200 up and down but just 20 to the sides, so 180
        // above hits and 180 to the right misses.
        bar.Object.LocalAngles = new(0, 0, 90);
        Assert.Equal("bar", Under(screen, middle + new Vector2(0, 180)));
        Assert.Equal("", Under(screen, middle + new Vector2(180, 0)));
    }

    [Fact]
    public void A_canvas_adapts_to_the_screen_size_and_its_scaler()
    {
        using var screen = new TestScreen();
        try
        {
            var scaler = screen.Canvas.Object.Add<CanvasScaler>();
            Screen.SetLogicalSize(1080, 2340);
            screen.Game.Step();
            // The width sets the scale here: 1080 / 720 = 1.5, and 2340 / 1.5 = 1560.
            Assert.Equal(new Vector2(720, 1560), screen.Canvas.Object.RectTransform!.Size);
            // Now the height sets the scale, 2340 / 1280 or about 1.83, and the new size can be
            // read without another frame.
            scaler.Match = 1;
            Assert.Equal(1280, screen.Canvas.Object.RectTransform!.Height, 0.01);
            screen.Place<Image>("corner", 0, 0);
            // Half of the corner image lies on the screen, 50 units or about 91 pixels wide, so 80
            // hits and 100 misses.
            Assert.Equal("corner", Under(screen, new(80, 80)));
            Assert.Equal("", Under(screen, new(100, 80)));
        }
        finally { Screen.SetLogicalSize(Screen.DesignWidth, Screen.DesignHeight); }
    }
}
