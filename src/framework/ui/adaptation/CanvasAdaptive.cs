using System.Collections;
using System.Globalization;

namespace GameFramework;

/// <summary>
/// Fits the windows' canvas to the screen. A portrait design fills the screen's width, or its height if the screen is wider than the
/// design. Also stores the design's orientation in <see cref="AppSetting"/>.
/// </summary>
public sealed class CanvasAdaptive : Component
{
    AspectFitter aspect = null!;
    CanvasScaler canvas = null!;
    float AspectWhRatio;

    /// <summary>Width of the design divided by its height.</summary>
    public float whRatioConst;
    /// <summary>Values of <see cref="CanvasScaler.Match"/> with which the design fills the screen's width, and its height.</summary>
    public float widthControlsHeightFactor, heightControlsWidthFactor = 1;
    /// <summary>Whether windows keep the design's width on wider screens.</summary>
    public bool isHeightCtrWidthFixedWidth = true;

    static float ScreenRatio => (float)Screen.Width / Screen.Height;

    protected override void OnCreated()
    {
        canvas = Object.GetOrAdd<CanvasScaler>();
        aspect = Object.GetOrAdd<AspectFitter>();
        whRatioConst = canvas.Reference.X / canvas.Reference.Y;
        AppSetting.IsPortrait = canvas.Reference.X < canvas.Reference.Y;
        AppSetting.isHeightCtrWidthFixedWidth = isHeightCtrWidthFixedWidth;
        adaptive();
    }

    protected override void OnFrame()
    {
        if (ScreenRatio != AspectWhRatio) adaptive();
    }

    public void adaptive()
    {
        var ratio = ScreenRatio;
        if (!AppSetting.IsPortrait || ratio <= whRatioConst) WidthControlsHeight(ratio);
        else HeightControlsWidth(ratio);
        AspectWhRatio = ratio;
        StartRoutine(PrintDesignResolutionInfo());
    }

    public void WidthControlsHeight(float ratio) => SetMatchAndAspectFitter(widthControlsHeightFactor, AspectMode.WidthControlsHeight, ratio);
    public void HeightControlsWidth(float ratio) => SetMatchAndAspectFitter(heightControlsWidthFactor, AspectMode.HeightControlsWidth, ratio);

    void SetMatchAndAspectFitter(float match, AspectMode mode, float ratio)
    {
        canvas.Match = match;
        (aspect.Mode, aspect.Ratio) = (mode, ratio);
    }

    public IEnumerator PrintDesignResolutionInfo()
    {
        yield return Wait.Seconds(1);
        Log.Info(string.Format(CultureInfo.InvariantCulture,
            "DesignResolutionInfo:{{designWidth={0}, designHeight={1} , scaleX=0，scaleY=0，scaleWidth={2}, scaleHeight={3}}}",
            canvas.Reference.X, canvas.Reference.Y, Screen.Width, Screen.Height));
    }
}
