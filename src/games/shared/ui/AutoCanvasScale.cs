namespace L_Tools;

/// <summary>Stands beside a canvas's scaler: the tighter side of the screen decides the scale.</summary>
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
