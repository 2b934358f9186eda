using System.Numerics;

namespace Engine;

public enum AspectMode
{
    None,
    WidthControlsHeight,
    HeightControlsWidth,
    /// <summary>The largest size with this aspect ratio that fits into the parent.</summary>
    FitsInParent,
    /// <summary>The smallest size with this aspect ratio that covers the whole parent.</summary>
    CoversParent,
}

/// <summary>Keeps the aspect ratio of a widget. Has no effect on a root canvas, which always has the screen's aspect ratio.</summary>
public sealed class AspectFitter : Component, ILayoutItem
{
    AspectMode mode;
    float ratio = 1;

    public AspectMode Mode { get => mode; set { mode = value; RequestLayout(); } }
    /// <summary>Width divided by height.</summary>
    public float Ratio { get => ratio; set { ratio = value; RequestLayout(); } }

    protected override void OnEnabled() => RequestLayout();

    internal override void OnAttached() => Object.GetOrAddRectTransform();

    void RequestLayout() => LayoutQueue.RequestLayout(this);

    void ILayoutItem.Arrange()
    {
        if (ratio <= 0 || Get<Canvas>() is { IsRoot: true }) return;
        var area = Object.RectTransform!;
        var outer = Object.Parent?.RectTransform?.Size ?? area.Size;
        if (mode == AspectMode.WidthControlsHeight) area.SetSize(new(area.Width, area.Width / ratio));
        else if (mode == AspectMode.HeightControlsWidth) area.SetSize(new(area.Height * ratio, area.Height));
        else if (mode != AspectMode.None)
        {
            var isParentWider = outer.X > outer.Y * ratio;
            var getsParentHeight = mode == AspectMode.FitsInParent ? isParentWider : !isParentWider;
            area.SetSize(getsParentHeight ? new(outer.Y * ratio, outer.Y) : new(outer.X, outer.X / ratio));
        }
    }
}
