using System.Numerics;

namespace Engine;

public enum AspectMode
{
    None,
    WidthControlsHeight,
    HeightControlsWidth,
    /// <summary>As large as the parent has room for.</summary>
    FitsInParent,
    /// <summary>As small as covers the parent.</summary>
    CoversParent,
}

/// <summary>Keeps the ratio of width to height. A root canvas has the screen's, whatever this says.</summary>
public sealed class AspectFitter : Component, ILayoutItem
{
    AspectMode mode;
    float ratio = 1;

    public AspectMode Mode { get => mode; set { mode = value; Mark(); } }
    /// <summary>Width divided by height.</summary>
    public float Ratio { get => ratio; set { ratio = value; Mark(); } }

    protected override void OnEnabled() => Mark();

    internal override void OnAttached()
    {
        if (Object.RectTransform == null) Object.Add<RectTransform>();
    }

    void Mark()
    {
        if (Object?.RectTransform is { } area) LayoutQueue.Mark(area);
    }

    void ILayoutItem.Arrange()
    {
        if (ratio <= 0 || Get<Canvas>() is { IsRoot: true }) return;
        var area = Object.RectTransform!;
        var outer = Object.Parent?.RectTransform?.Size ?? area.Size;
        var isWide = outer.X > outer.Y * ratio;
        if (mode == AspectMode.WidthControlsHeight) area.SetSize(new(area.Width, area.Width / ratio));
        else if (mode == AspectMode.HeightControlsWidth) area.SetSize(new(area.Height * ratio, area.Height));
        else if (mode != AspectMode.None)
            area.SetSize(isWide == (mode == AspectMode.FitsInParent) ? new(outer.Y * ratio, outer.Y) : new(outer.X, outer.X / ratio));
    }
}
