using System.Collections;
using System.Globalization;

namespace GameFramework;

/// <summary>
/// Stands beside the scaler of the windows' canvas. Of a portrait design the width fills the screen, unless the
/// screen is wider than the design; tells the rest of the program what the design is like.
/// </summary>
public sealed class CanvasAdaptive : Component
{
    AspectFitter aspect = null!;
    CanvasScaler canvas = null!;
    float AspectWhRatio;

    /// <summary>Width divided by height of the design.</summary>
    public float whRatioConst;
    /// <summary>What the scaler matches when the width counts, and when the height does.</summary>
    public float widthControlsHeightFactor, heightControlsWidthFactor = 1;
    /// <summary>Windows keep the design's width on wider screens.</summary>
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

    public void WidthControlsHeight(float ratio) => Set(widthControlsHeightFactor, AspectMode.WidthControlsHeight, ratio);
    public void HeightControlsWidth(float ratio) => Set(heightControlsWidthFactor, AspectMode.HeightControlsWidth, ratio);

    void Set(float match, AspectMode mode, float ratio)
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
