namespace GameFramework;

/// <summary>Lets an orthographic camera see the whole width of the design, however narrow the screen is.</summary>
public sealed class ScreenFitCamera : Component
{
    const float devWidth = 7.2f;

    protected override void OnStart()
    {
        if (Get<Camera>() is not { } camera) return;
        var ratio = (float)Screen.Width / Screen.Height;
        if (2 * camera.Size * ratio < devWidth) camera.Size = devWidth / (2 * ratio);
    }
}
