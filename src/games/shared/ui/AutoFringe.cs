namespace L_Tools;

/// <summary>Space for a notch at both ends of the screen, in units of the canvas.</summary>
[KnownOutside]
public class FringeConfig(float leftOffset, float rightOffset)
{
    public float LeftOffset = leftOffset, RightOffset = rightOffset;
}

/// <summary>Shortens a widget, so that the notch of the screen doesn't cover it.</summary>
[KnownOutside("For templates of other games.")]
public class AutoFringe : Component
{
    const float NotchRoom = 60;
    /// <summary>Ratio of the longer to the shorter side from which a screen is assumed to have a notch.</summary>
    const float MinNotchRatio = 2;

    /// <summary>Space for the notch of this screen, or null until <see cref="GetPhoneScreenInfo"/> was called.</summary>
    public static FringeConfig? GlobalPhoneFringe { get; private set; }

    static AutoFringe() => App.Exited += () => GlobalPhoneFringe = null;

    public static void GetPhoneScreenInfo()
    {
        var (along, across) = AutoCanvasScale.IsLandscape ? (Screen.Width, Screen.Height) : (Screen.Height, Screen.Width);
        GlobalPhoneFringe = new((float)along / across >= MinNotchRatio ? NotchRoom : 0, 0);
    }

    protected virtual int Direction => 1;

    protected override void OnStart()
    {
        if (GlobalPhoneFringe is not { } fringe || Object.RectTransform is not { } area) return;
        var (both, difference) = (fringe.LeftOffset + fringe.RightOffset, fringe.LeftOffset - fringe.RightOffset);
        var axis = AutoCanvasScale.IsLandscape ? Vector2.UnitX : -Vector2.UnitY;
        area.SizeDelta -= Vector2.Abs(axis) * both * Direction;
        area.AnchoredPosition += axis * difference * 0.5f * Direction;
    }
}

/// <summary>Extends a widget to the edge of the screen again, behind the notch, although <see cref="AutoFringe"/> has shortened its parent.</summary>
[KnownOutside("For templates of other games.")]
public sealed class AutoIgnoreFringe : AutoFringe
{
    protected override int Direction => -1;
}
