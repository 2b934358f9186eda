using SkiaSharp;

namespace Tests;

/// <summary>Takes screenshots of small scenes in a real window. Can only be used within <see cref="Display.RunInWindow"/>.</summary>
static class WindowPicture
{
    public static SKBitmap TakeScreenshot(Action build, int frames = 3)
    {
        var file = Path.Combine(Path.GetTempPath(), $"picture-{Environment.ProcessId}.png");
        Scenes.Define("picture", _ =>
        {
            build();
            new SceneObject("Shot").Add<Shot>().Set(file, frames);
        });
        Assert.Equal(0, Game.Run(new() { FirstScene = "picture" }));
        var picture = SKBitmap.Decode(file);
        File.Delete(file);
        return picture;
    }

    /// <summary>Returns the colour of a screenshot at a point in logical units.</summary>
    public static Colour GetColour(this SKBitmap picture, float x, float y)
    {
        var scale = picture.Width / 720f;
        var pixel = picture.GetPixel((int)(x * scale), (int)(picture.Height - 1 - y * scale));
        return new(pixel.Red / 255f, pixel.Green / 255f, pixel.Blue / 255f);
    }

    sealed class Shot : Component
    {
        string file = "";
        int left;

        public void Set(string to, int frames) => (file, left) = (to, frames);

        protected override void OnFrame()
        {
            if (--left > 0) return;
            Game.Screenshot(file);
            App.Quit();
        }
    }
}
