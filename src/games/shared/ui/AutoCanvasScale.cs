namespace L_Tools;

/// <summary>Configures the <see cref="CanvasScaler"/> on the same object, so that the whole layout fits on the screen whatever its proportions are.</summary>
[KnownOutside("For templates of other games.")]
public sealed class AutoCanvasScale : Component
{
    public static bool IsLandscape;

    protected override void OnCreated() => UpdateScreenInfo();

    public void UpdateScreenInfo()
    {
        if (Get<CanvasScaler>() is { } scaler)
            scaler.Match = (float)Screen.Width / Screen.Height < scaler.Reference.X / scaler.Reference.Y ? 0 : 1;
        AutoFringe.GetPhoneScreenInfo();
    }
}
