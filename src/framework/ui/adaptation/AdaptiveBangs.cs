namespace GameFramework;

/// <summary>
/// Makes room for the notch of a long screen at the upper end of a widget, or the left one of a landscape
/// design, and tells the rest of the program of it.
/// </summary>
public sealed class AdaptiveBangs : Component
{
    const float NotchHeight = 85, LongestPlain = 2;

    /// <summary>The last one that anybody asked for.</summary>
    public static float currScreenRote { get; private set; }

    /// <summary>Without it the notch is only told of.</summary>
    public bool IsNeedAdaptiveBangs;
    /// <summary>The other end gives way as well.</summary>
    public bool IsDoubleEnded;

    protected override void OnStart() => Adapt(Object);

    /// <summary>How much longer than wide the screen is, seen as the design is held.</summary>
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
        var way = isPortrait ? new Vector2(0, inset) : new Vector2(inset, 0);
        if (isPortrait || IsDoubleEnded) area.OffsetMax -= way;
        if (!isPortrait || IsDoubleEnded) area.OffsetMin += way;
    }
}
