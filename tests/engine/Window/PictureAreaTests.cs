/*
 * Checks the fitting of the 720 by 1280 screen into windows, the conversion of mouse positions and
 * the initial window scale.
 */
using System.Numerics;

namespace Tests.Engine.Window;

public class PictureAreaTests
{
    static readonly Vector2 screen = new(720, 1280);

    /// <summary>
    /// A window of 1000 by 640 allows a scale of 0.5, so the picture is 360 wide and each bar (1000
    /// - 360) / 2 = 320.
    /// </summary>
    [Theory]
    [InlineData(720, 1280, 0, 0, 720, 1280)]
    [InlineData(1000, 640, 320, 0, 360, 640)]
    [InlineData(360, 1000, 0, 180, 360, 640)]
    public void Black_bars_preserve_the_aspect_ratio(int windowWidth, int windowHeight, int left, int bottom, int width, int height) =>
        Assert.Equal(new(left, bottom, width, height), Viewport.CreateFittedToWindow(screen, windowWidth, windowHeight));

    [Fact]
    public void Mouse_positions_are_converted_to_screen_coordinates()
    {
        var area = Viewport.CreateFittedToWindow(screen, 1000, 640);
        Assert.Equal(new(0, 1280), area.WindowToScreen(new(320, 0), screen, 640));
        Assert.Equal(new(720, 0), area.WindowToScreen(new(680, 640), screen, 640));
        // Window y counts downwards and screen y upwards. A point 20 pixels left of the picture
        // becomes -40 at this scale and isn't clamped.
        Assert.Equal(new(-40, 640), area.WindowToScreen(new(300, 320), screen, 640));
    }

    [Theory]
    [InlineData(720, 1280, 1)]
    [InlineData(2560, 1440, 1)]
    [InlineData(1920, 1080, 0.77625f)]
    [InlineData(3840, 2160, 1.5525f)]
    public void The_window_is_as_large_as_the_desktop_allows(int width, int height, float scale) =>
        Assert.Equal(scale, WindowOpener.CalculateWindowScale(WindowOpener.EstimateFreeArea(width, height)), 0.001f);
}
