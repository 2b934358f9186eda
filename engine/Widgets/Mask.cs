using System.Numerics;

namespace Engine;

/// <summary>Cuts what is below it to its rectangle, in the picture and for presses.</summary>
public sealed class Mask : Component
{
    /// <summary>Of the round corners, in the units of its canvas.</summary>
    public float Radius { get; set; }

    internal override void OnAttached()
    {
        if (Object.RectTransform == null) Object.Add<RectTransform>();
    }

    /// <summary>Narrows a clip by this mask, as seen through a camera.</summary>
    internal void Cut(ref ClipRegion clip, Camera? camera)
    {
        var area = Object.RectTransform!;
        Cut(ref clip, area.BoundsOnScreen(camera), Radius == 0 ? 0 : Radius * area.UnitOnScreen(camera));
    }

    /// <summary>Narrows a clip by a rectangle on the screen.</summary>
    internal static void Cut(ref ClipRegion clip, Vector4 own, float radius)
    {
        if (!clip.HasInside)
        {
            (clip.HasInside, clip.Inside, clip.InsideRadius) = (true, own, radius);
            return;
        }
        var both = new Vector4(Vector2.Max(Corner(own), Corner(clip.Inside)), MathF.Min(own.Z, clip.Inside.Z), MathF.Min(own.W, clip.Inside.W));
        // One rectangle has one radius: the inner mask's where it decides anything, else the outer one's.
        if (both != clip.Inside) clip.InsideRadius = both == own ? radius : MathF.Min(radius, clip.InsideRadius);
        clip.Inside = both;

        static Vector2 Corner(Vector4 rectangle) => new(rectangle.X, rectangle.Y);
    }
}
