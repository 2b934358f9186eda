namespace GameFramework;

/// <summary>
/// Keeps the notch of a long screen free at the upper end of a widget, or at its left end in a landscape design. Also stores the size
/// of the notch in <see cref="AppSetting"/>.
/// </summary>
[KnownOutside("For templates of other games.")]
public sealed class AdaptiveBangs : Component
{
    const float NotchHeight = 85, LongestPlain = 2;

    /// <summary>The ratio that <see cref="ScreenRatio"/> returned last.</summary>
    public static float currScreenRote { get; private set; }

    /// <summary>Whether the widget is moved away from the notch. If false, only <see cref="AppSetting"/> is updated.</summary>
    public bool IsNeedAdaptiveBangs;
    /// <summary>Whether the opposite end of the widget is moved by the same distance.</summary>
    public bool IsDoubleEnded;

    protected override void OnStart() => Adapt(Object);

    /// <summary>Returns the length of the screen divided by its width, where the length is the height in portrait and the width in landscape.</summary>
    public static float ScreenRatio()
    {
        currScreenRote = AppSetting.IsPortrait ? (float)Screen.Height / Screen.Width : (float)Screen.Width / Screen.Height;
        Log.Info("宽高比：" + currScreenRote);
        return currScreenRote;
    }

    public void Adapt(SceneObject target)
    {
        var inset = ScreenRatio() > LongestPlain ? NotchHeight : 0;
        Log.Info("刘海屏适配高度:" + (int)inset);
        (AppSetting.BangsPixel, AppSetting.IsBangs) = (inset, inset != 0);
        if (!IsNeedAdaptiveBangs || target.RectTransform is not { } area) return;
        var isPortrait = AppSetting.IsPortrait;
        var shift = isPortrait ? new Vector2(0, inset) : new Vector2(inset, 0);
        if (isPortrait || IsDoubleEnded) area.OffsetMax -= shift;
        if (!isPortrait || IsDoubleEnded) area.OffsetMin += shift;
    }
}
