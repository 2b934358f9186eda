using System.Numerics;

namespace Engine;

/// <summary>Resizes its object to fit its content: the children of a layout group, the text of a label, or a sprite.</summary>
public sealed class SizeFitter : Component, ILayoutItem
{
    public bool FitsWidth { get; set; } = true;
    public bool FitsHeight { get; set; } = true;

    protected override void OnEnabled() => LayoutQueue.RequestLayout(this);

    internal override void OnAttached() => Object.GetOrAddRectTransform();

    void ILayoutItem.Arrange()
    {
        if (ContentSize is not { } content) return;
        var area = Object.RectTransform!;
        area.SetSize(new(FitsWidth ? content.X : area.Width, FitsHeight ? content.Y : area.Height));
    }

    Vector2? ContentSize =>
        Get<LayoutGroup>() is { Enabled: true } group ? group.ContentSize : Get<Label>()?.PreferredSize ?? Get<Image>()?.Sprite?.Size;
}
