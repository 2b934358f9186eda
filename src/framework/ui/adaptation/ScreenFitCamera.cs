namespace GameFramework;

/// <summary>
/// Enlarges the view of an orthographic camera on narrow screens, so that the whole width of the design is visible. Only templates of other
/// games contain this component.
/// </summary>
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
