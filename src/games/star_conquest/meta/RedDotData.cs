namespace Proj_rivo.RedDot;

/// <summary>Where a red dot sits.</summary>
public sealed class RedDotData : Component
{
    public SceneObject? DotPrefab;
    public AnchorType RectAnchorType;
    public Vector2 PosOffset;
}

public static class RedDotConst
{
    public static void SetRectAnchor(Area rect, AnchorType anchor, float x, float y) { }
}
