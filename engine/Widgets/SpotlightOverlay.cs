using System.Numerics;

namespace Engine;

/// <summary>A dark cover with one open rectangle, which follows an object, through which everything below can be seen and touched.</summary>
public sealed class SpotlightOverlay : Graphic
{
    /// <summary>What stays open; none covers everything.</summary>
    public SceneObject? Hole { get; set; }
    public float Radius { get; set; } = 16;
    /// <summary>How much wider than the object the hole is on each side.</summary>
    public float Margin { get; set; }

    RectTransform? Opening => Hole is { IsActive: true, IsAlive: true } ? Hole.RectTransform : null;

    protected internal override void Build(MeshBuilder mesh) => mesh.AddQuad(RectTransform.Min, RectTransform.Max, default, default, Colour.Packed);

    protected internal override void Cut(ref ClipRegion clip)
    {
        if (Opening is not { } opening) return;
        clip.HasOutside = true;
        clip.Outside = OpenPart(opening);
        clip.OutsideRadius = Radius * UnitOnScreen;
    }

    public override bool IsHit(Vector2 screenPoint, Camera? camera)
    {
        if (Opening is not { } opening) return true;
        var open = OpenPart(opening);
        return screenPoint.X < open.X || screenPoint.Y < open.Y || screenPoint.X >= open.Z || screenPoint.Y >= open.W;
    }

    Vector4 OpenPart(RectTransform opening)
    {
        var margin = Margin * UnitOnScreen;
        return opening.BoundsOnScreen(Canvas.CameraOf(opening.Object)) + new Vector4(-margin, -margin, margin, margin);
    }

    float UnitOnScreen => RectTransform.UnitOnScreen(Canvas.CameraOf(Object));
}
