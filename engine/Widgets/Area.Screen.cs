using System.Numerics;

namespace Engine;

// Between the rectangle's own space and the screen. Unless a camera is given, the canvas's own counts.
public sealed partial class Area
{
    /// <summary>The place on the screen of a point of the own space; the centre is (Min + Max) / 2.</summary>
    public Vector2 ToScreen(Vector2 local, Camera? camera = null) =>
        ScreenSpace.FromWorld(Object.ToWorld(new(local, 0)), camera ?? Canvas.CameraOf(Object));

    /// <summary>The point of the own space that is seen at a place on the screen.</summary>
    public Vector2 FromScreen(Vector2 point, Camera? camera = null)
    {
        ScreenSpace.TryOnPlane(Object.World, ScreenSpace.RayAt(point, camera ?? Canvas.CameraOf(Object)), out var local);
        return local;
    }

    /// <summary>Whether the rectangle is seen at a place on the screen.</summary>
    public bool Contains(Vector2 point, Camera? camera = null) => Contains(ScreenSpace.RayAt(point, camera ?? Canvas.CameraOf(Object)));

    internal bool Contains(in Ray ray)
    {
        if (!ScreenSpace.TryOnPlane(Object.World, ray, out var local)) return false;
        var (min, max) = (Min, Max);
        return local.X >= min.X && local.Y >= min.Y && local.X < max.X && local.Y < max.Y;
    }

    /// <summary>The smallest upright rectangle around this one in another's own space: left, bottom, right, top.</summary>
    public Vector4 BoundsIn(Area other)
    {
        Matrix4x4.Invert(other.Object.World, out var toOther);
        return Bounds(Object.World * toOther);
    }

    internal Vector4 BoundsOnScreen(Camera? camera)
    {
        var bounds = new Vector4(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        for (var corner = 0; corner < 4; corner++)
            Extend(ref bounds, ScreenSpace.FromWorld(Object.ToWorld(new(Corner(corner), 0)), camera));
        return bounds;
    }

    /// <summary>How large a unit of the own space is on the screen.</summary>
    internal float UnitOnScreen(Camera? camera) => Vector2.Distance(
        ScreenSpace.FromWorld(Object.ToWorld(default), camera), ScreenSpace.FromWorld(Object.ToWorld(Vector3.UnitY), camera));

    Vector4 Bounds(in Matrix4x4 to)
    {
        var bounds = new Vector4(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        for (var corner = 0; corner < 4; corner++)
        {
            var at = Vector3.Transform(new(Corner(corner), 0), to);
            Extend(ref bounds, new(at.X, at.Y));
        }
        return bounds;
    }

    Vector2 Corner(int index) => new((index & 1) == 0 ? Min.X : Max.X, (index & 2) == 0 ? Min.Y : Max.Y);

    static void Extend(ref Vector4 bounds, Vector2 at) => bounds = new(
        MathF.Min(bounds.X, at.X), MathF.Min(bounds.Y, at.Y), MathF.Max(bounds.Z, at.X), MathF.Max(bounds.W, at.Y));
}
