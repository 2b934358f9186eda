/*
 * Tests the components that adapt canvases, cameras and widgets to the shape of the screen. A test
 * sets the logical screen size, adds the component to a new object and reads the result, after
 * some frames where the component needs them. The screen size and AppSetting are static and
 * outlive a test, so Dispose puts the size back.
 */
namespace Tests.Framework.Ui;

using Screen = global::Engine.Screen;

public sealed class ScreenShapeTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    readonly LogLines log = new();

    public void Dispose()
    {
        Screen.SetLogicalSize(Screen.DesignWidth, Screen.DesignHeight);
        log.Dispose();
        game.Dispose();
    }

    /// <summary>
    /// Builds the canvas while it is inactive, so that CanvasAdaptive first becomes active when the
    /// reference size is already set.
    /// </summary>
    static CanvasScaler Canvas(float width, float height)
    {
        var canvas = new SceneObject("canvas", active: false);
        canvas.Add<Canvas>().Kind = CanvasKind.Overlay;
        var scaler = canvas.Add<CanvasScaler>();
        scaler.Reference = new(width, height);
        canvas.Add<CanvasAdaptive>();
        canvas.SetActive(true);
        return scaler;
    }

    /// <summary>
    /// Match is 1 only in the third case: the design is portrait, and the screen's 1536 / 2048 =
    /// 0.75 is wider than the design's 720 / 1280 = 0.5625. An equal shape gives 0, and a square
    /// design doesn't count as portrait.
    /// </summary>
    [Theory]
    [InlineData(720, 1280, 1080, 2340, true, 0)]
    [InlineData(720, 1280, 1080, 1920, true, 0)]
    [InlineData(720, 1280, 1536, 2048, true, 1)]
    [InlineData(1280, 720, 2400, 1080, false, 0)]
    [InlineData(1280, 720, 1080, 2400, false, 0)]
    [InlineData(800, 800, 1080, 1080, false, 0)]
    public void Only_portrait_designs_on_wide_screens_match_the_height(
        float width, float height, int screenWidth, int screenHeight, bool isPortrait, float match)
    {
        Screen.SetLogicalSize(screenWidth, screenHeight);
        Assert.Equal(match, Canvas(width, height).Match);
        Assert.Equal(isPortrait, AppSetting.IsPortrait);
    }

    [Fact]
    public void A_canvas_adapts_to_a_new_screen_size_and_logs_its_design_once()
    {
        var scaler = Canvas(720, 1280);
        game.Step(90);
        Screen.SetLogicalSize(1536, 2048);
        // A single frame must be enough to adapt to the new size.
        game.Step(1);
        Assert.Equal(1, scaler.Match);
        game.Step(90);
        // One line per screen size, despite the 90 frames spent at each. The text must match
        // exactly, including its full-width commas.
        Assert.Equal(
            ["DesignResolutionInfo:{designWidth=720, designHeight=1280 , scaleX=0，scaleY=0，scaleWidth=720, scaleHeight=1280}",
             "DesignResolutionInfo:{designWidth=720, designHeight=1280 , scaleX=0，scaleY=0，scaleWidth=1536, scaleHeight=2048}"], log.All);
    }

    /// <summary>
    /// Size is half the visible height. The design shows 6.4 * 720 / 1280 = 3.6 to each side, and a
    /// 720 by 1600 screen needs 3.6 * 1600 / 720 = 8 for the same width.
    /// </summary>
    [Theory]
    [InlineData(720, 1600, 8)]
    [InlineData(1080, 1920, 6.4f)]
    public void ScreenFitCamera_shows_the_whole_width_of_the_design(int width, int height, float size)
    {
        Screen.SetLogicalSize(width, height);
        var camera = new SceneObject("camera").Add<Camera>();
        (camera.Orthographic, camera.Size) = (true, 6.4f);
        camera.Object.Add<ScreenFitCamera>();
        game.Step();
        Assert.Equal(size, camera.Size, 4);
    }

    /// <summary>
    /// The factor is the screen's height per width divided by the design's: (2340 / 1080) / (1280 /
    /// 720) = 1.21875. For 1536 by 2048 that would be 0.75, but the view never shrinks, so 1 is
    /// expected.
    /// </summary>
    [Theory]
    [InlineData(1080, 2340, 1.21875f)]
    [InlineData(720, 1600, 1.25f)]
    [InlineData(1080, 1920, 1)]
    [InlineData(1536, 2048, 1)]
    public void CameraAdjust_enlarges_the_view_on_screens_taller_than_the_design(int width, int height, float factor)
    {
        Screen.SetLogicalSize(width, height);
        var (flat, deep) = (new SceneObject().Add<Camera>(), new SceneObject().Add<Camera>());
        (flat.Orthographic, flat.Size, deep.FieldOfView) = (true, 4, 40);
        flat.Object.Add<CameraAdjust>();
        deep.Object.Add<CameraAdjust>();
        game.Step();
        Assert.Equal((4 * factor, 40 * factor), (flat.Size, deep.FieldOfView));
    }

    /// <summary>The last four values are the space that the widget leaves free on its left, bottom, right and top side.</summary>
    [Theory]
    [InlineData(1080, 2400, true, false, 0, 0, 0, 85)]
    [InlineData(1080, 2400, true, true, 0, 85, 0, 85)]
    [InlineData(1080, 2160, true, true, 0, 0, 0, 0)]
    [InlineData(2400, 1080, false, false, 85, 0, 0, 0)]
    [InlineData(2400, 1080, false, true, 85, 0, 85, 0)]
    [InlineData(2400, 1080, true, true, 0, 0, 0, 0)]
    public void Widgets_leave_space_for_the_notch(int width, int height, bool isPortrait, bool bothEnds, float left, float bottom, float right, float top)
    {
        Screen.SetLogicalSize(width, height);
        AppSetting.IsPortrait = isPortrait;
        // Has the component but doesn't ask for space, so it must keep its full size of 100.
        var plain = new SceneObject("plain").Add<RectTransform>();
        plain.Object.Add<AdaptiveBangs>();
        var area = new SceneObject("panel").Add<RectTransform>();
        var notch = area.Object.Add<AdaptiveBangs>();
        (notch.IsNeedAdaptiveBangs, notch.IsDoubleEnded) = (true, bothEnds);
        game.Step(3);

        // The widget is 100 wide and high around its anchor, so its edges start at -50 and 50. A
        // top inset of 85 moves the upper edge to 50 - 85 = -35.
        Assert.Equal((new(-50 + left, -50 + bottom), new(50 - right, 50 - top)), (area.OffsetMin, area.OffsetMax));
        Assert.Equal(new(100), plain.Size);
        // The inset is at the top in portrait and on the left in landscape, so the larger of the
        // two is the notch's size. The opposite side only repeats it.
        var inset = MathF.Max(left, top);
        Assert.Equal((inset != 0, inset), (AppSetting.IsBangs, AppSetting.BangsPixel));
    }
}
