using System.Numerics;

namespace Engine;

public enum ClearKind { Colour, DepthOnly, Nothing }

/// <summary>
/// Draws the objects of the scene as seen along the forward axis of the camera's own object. Cameras draw in ascending order of
/// <see cref="Depth"/>.
/// </summary>
public sealed class Camera : Component
{
    internal static readonly LiveList<Camera> All = new();

    public bool Orthographic { get; set; }
    /// <summary>Half the height of the area that an orthographic camera shows, in units.</summary>
    public float Size { get; set; } = 5;
    /// <summary>Vertical field of view of a perspective camera, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;
    /// <summary>
    /// Shifts the camera's image, in half screen sizes. Together with a smaller field of view, this enlarges a part of the image
    /// without changing the perspective.
    /// </summary>
    public Vector2 Offset { get; set; }
    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;
    public int Depth { get; set; }
    /// <summary>Bit mask of the object layers that the camera shows; see <see cref="Layers.GetMask"/>.</summary>
    public uint Mask { get; set; } = Layers.All;
    public ClearKind Clear { get; set; }
    public Colour Background { get; set; } = Colour.Clear;
    /// <summary>
    /// Direction towards the sun for everything that this camera draws, or zero for the direction of the scene's sun. Cameras that
    /// show figures in windows use it to light them from the front.
    /// </summary>
    public Vector3 Light { get; set; }
    /// <summary>The texture that the camera draws into, or null for the screen. Cameras with a texture draw before all others.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>The first enabled camera with the tag "MainCamera", or null.</summary>
    public static Camera? Main
    {
        get
        {
            for (var i = 0; i < All.Count; i++)
                if (All[i] is { IsEffectivelyEnabled: true, Object.Tag: "MainCamera" } camera) return camera;
            return null;
        }
    }

    internal override void OnAttached() => All.Add(this);

    // Conversion between world and screen positions. It also works without a window.

    /// <summary>Width and height of the camera's image: the logical screen size, or the size of its target texture in pixels.</summary>
    public Vector2 ScreenSize => Target == null ? Screen.Size : new(Target.Width, Target.Height);

    /// <summary>Matrix from world space to camera space, for row vectors. It ignores the scale of the camera's object.</summary>
    public Matrix4x4 View
    {
        get
        {
            var turn = Quaternion.Conjugate(Object.Rotation);
            var view = Matrix4x4.CreateFromQuaternion(turn);
            view.Translation = -Vector3.Transform(Object.Position, turn);
            return view;
        }
    }

    /// <summary>Matrix from camera space to clip space, in which all visible points have coordinates from -1 to 1.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            var aspect = ScreenSize.X / ScreenSize.Y;
            var range = Far - Near;
            if (Orthographic) return new()
            {
                M11 = 1 / (Size * aspect), M22 = 1 / Size, M33 = 2 / range, M41 = Offset.X, M42 = Offset.Y, M43 = -(Far + Near) / range, M44 = 1,
            };
            var slope = 1 / MathF.Tan(FieldOfView * Angles.ToRadians / 2);
            return new()
            {
                M11 = slope / aspect, M22 = slope, M31 = Offset.X, M32 = Offset.Y, M33 = (Far + Near) / range, M34 = 1, M43 = -2 * Far * Near / range,
            };
        }
    }

    /// <summary>Returns the logical screen position of a point (x and y) and its distance in front of the camera (z, negative behind it).</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var half = ScreenSize / 2;
        var place = new Vector2(seen.X, seen.Y) / GetHalfHeightAtDistance(seen.Z) * half.Y;
        return new(half * (Vector2.One + Offset) + place, seen.Z);
    }

    /// <summary>Returns the world position for a screen position (x and y) at a distance in front of the camera (z).</summary>
    public Vector3 ScreenToWorld(Vector3 point)
    {
        var half = ScreenSize / 2;
        var place = (new Vector2(point.X, point.Y) - half * (Vector2.One + Offset)) / half.Y * GetHalfHeightAtDistance(point.Z);
        return Object.Position + Vector3.Transform(new(place, point.Z), Object.Rotation);
    }

    /// <summary>Returns the ray that passes through a screen position. It starts at the camera's near plane.</summary>
    public Ray GetScreenRay(Vector2 point)
    {
        var origin = ScreenToWorld(new(point, Near));
        return new(origin, Vector3.Normalize(ScreenToWorld(new(point, Near + 1)) - origin));
    }

    float GetHalfHeightAtDistance(float distance)
    {
        if (Orthographic) return Size;
        // Points at distance 0 aren't on the screen. A tiny distance avoids the division by zero and moves them far outside it.
        var away = MathF.Abs(distance) < 1e-6f ? 1e-6f : distance;
        return away * MathF.Tan(FieldOfView * Angles.ToRadians / 2);
    }
}
