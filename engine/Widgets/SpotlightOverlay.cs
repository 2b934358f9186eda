using System.Numerics;

namespace Engine;

/// <summary>
/// Covers the screen except for a rectangular hole around an object, for tutorials. Everything behind the hole remains visible and can
/// be pressed.
/// </summary>
public sealed class SpotlightOverlay : Graphic
{
    /// <summary>The object that the hole surrounds and follows. If null, everything is covered.</summary>
    public SceneObject? Hole { get; set; }
    /// <summary>Radius of the hole's rounded corners.</summary>
    public float Radius { get; set; } = 16;
    /// <summary>Free space between the highlighted object and the edge of the hole.</summary>
    public float Margin { get; set; }

    RectTransform? Opening => Hole is { IsActive: true, IsAlive: true } ? Hole.RectTransform : null;

    protected internal override void BuildMesh(MeshBuilder mesh) => mesh.AddQuad(RectTransform.Min, RectTransform.Max, default, default, Colour.Packed);

    protected internal override void AdjustOwnClip(ref ClipRegion clip)
    {
        if (Opening is not { } opening) return;
        clip.HasOutside = true;
        clip.Outside = GetHoleScreenBounds(opening);
        clip.OutsideRadius = Radius * UnitOnScreen;
    }

    public override bool AcceptsPressAt(Vector2 screenPoint, Camera? camera)
    {
        if (Opening is not { } opening) return true;
        var open = GetHoleScreenBounds(opening);
        return screenPoint.X < open.X || screenPoint.Y < open.Y || screenPoint.X >= open.Z || screenPoint.Y >= open.W;
    }

    Vector4 GetHoleScreenBounds(RectTransform opening)
    {
        var margin = Margin * UnitOnScreen;
        return opening.GetScreenBounds(Canvas.FindCameraOf(opening.Object)) + new Vector4(-margin, -margin, margin, margin);
    }

    float UnitOnScreen => RectTransform.GetScreenScale(Canvas.FindCameraOf(Object));
}
