using System.Numerics;

namespace Engine;

/// <summary>Gives its object the size that its layout group, label or sprite needs.</summary>
public sealed class SizeFitter : Component, ILayoutItem
{
    public bool FitsWidth { get; set; } = true;
    public bool FitsHeight { get; set; } = true;

    protected override void OnEnabled() => LayoutQueue.Mark(Object.RectTransform!);

    internal override void OnAttached()
    {
        if (Object.RectTransform == null) Object.Add<RectTransform>();
    }

    void ILayoutItem.Arrange()
    {
        if (ContentSize is not { } content) return;
        var area = Object.RectTransform!;
        area.SetSize(new(FitsWidth ? content.X : area.Width, FitsHeight ? content.Y : area.Height));
    }

    Vector2? ContentSize =>
        Get<LayoutGroup>() is { Enabled: true } group ? group.ContentSize : Get<Label>()?.PreferredSize ?? Get<Image>()?.Sprite?.Size;
}
