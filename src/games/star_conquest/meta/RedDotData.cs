namespace Proj_rivo.RedDot;

/// <summary>The template and the position of a red dot.</summary>
[KnownOutside("For templates of other games.")]
public sealed class RedDotData : Component
{
    public SceneObject? DotPrefab;
    public AnchorType RectAnchorType;
    public Vector2 PosOffset;
}

[KnownOutside("For games that position red dots by code. In this game, templates do.")]
public static class RedDotConst
{
    /// <summary>Anchors a widget to a corner of its parent, and makes its height equal to its width.</summary>
    public static void SetRectAnchor(RectTransform rect, AnchorType anchor, float x, float y)
    {
        if (anchor is >= AnchorType.RightTop and <= AnchorType.LeftBottom)
        {
            var corner = new Vector2(anchor is AnchorType.RightTop or AnchorType.RightBottom ? 1 : 0,
                anchor is AnchorType.RightTop or AnchorType.LeftTop ? 1 : 0);
            var size = rect.Width;
            (rect.AnchorMin, rect.AnchorMax) = (corner, corner);
            rect.SizeDelta = new(size);
        }
        rect.AnchoredPosition = new(x, y);
    }
}
