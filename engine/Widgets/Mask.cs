using System.Numerics;

namespace Engine;

/// <summary>Clips its descendants to its rectangle. The parts outside are neither visible nor receive presses.</summary>
public sealed class Mask : Component
{
    /// <summary>Radius of the rounded corners, in the units of the canvas.</summary>
    public float Radius { get; set; }

    internal override void OnAttached() => Object.GetOrAddRectTransform();

    /// <summary>Reduces a clip region to the part that lies inside this mask on the camera's screen.</summary>
    internal void ReduceClip(ref ClipRegion clip, Camera? camera)
    {
        var area = Object.RectTransform!;
        ReduceClip(ref clip, area.GetScreenBounds(camera), Radius == 0 ? 0 : Radius * area.GetScreenScale(camera));
    }

    /// <summary>Reduces a clip region to the part inside the rectangle <paramref name="own"/>, given in screen coordinates.</summary>
    internal static void ReduceClip(ref ClipRegion clip, Vector4 own, float radius)
    {
        if (!clip.HasInside)
        {
            (clip.HasInside, clip.Inside, clip.InsideRadius) = (true, own, radius);
            return;
        }
        var both = new Vector4(Vector2.Max(Corner(own), Corner(clip.Inside)), MathF.Min(own.Z, clip.Inside.Z), MathF.Min(own.W, clip.Inside.W));
        // The intersection can have only one corner radius. If the inner mask lies completely inside, use its radius, otherwise the smaller of both.
        if (both != clip.Inside) clip.InsideRadius = both == own ? radius : MathF.Min(radius, clip.InsideRadius);
        clip.Inside = both;

        static Vector2 Corner(Vector4 rectangle) => new(rectangle.X, rectangle.Y);
    }
}
