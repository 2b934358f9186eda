namespace GameFramework;

/// <summary>Enlarges the view of a camera on screens that are taller than the design, so that the whole width of the design stays visible.</summary>
[KnownOutside("For templates of other games.")]
public sealed class CameraAdjust : Component
{
    public int ManualWidth = 720, ManualHeight = 1280;

    protected override void OnStart()
    {
        if (Get<Camera>() is not { } camera) return;
        var (width, height) = ((float)Screen.Width, (float)Screen.Height);
        var isTall = height / width > (float)ManualHeight / ManualWidth;
        var adjusted = isTall ? MathF.Round(ManualWidth / width * height) : ManualHeight;
        var factor = adjusted / ManualHeight;
        if (camera.Orthographic) camera.Size *= factor;
        else camera.FieldOfView *= factor;
    }
}
