using System.Numerics;

namespace Engine;

public enum ClearKind { Colour, DepthOnly, Nothing }

/// <summary>Looks along its object's forward axis. Cameras draw in the order of their depth.</summary>
public sealed class Camera : Component
{
    internal static readonly LiveList<Camera> All = new();

    public bool Orthographic { get; set; }
    /// <summary>Half the height that an orthographic camera sees.</summary>
    public float Size { get; set; } = 5;
    /// <summary>Vertical angle of view in degrees.</summary>
    public float FieldOfView { get; set; } = 60;
    /// <summary>Moves the finished picture, in halves of the screen: a part of it may be enlarged without another point of view.</summary>
    public Vector2 Offset { get; set; }
    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;
    public int Depth { get; set; }
    /// <summary>The object layers that it sees; see <see cref="Layers.Mask"/>.</summary>
    public uint Mask { get; set; } = Layers.All;
    public ClearKind Clear { get; set; }
    public Colour Background { get; set; } = Colour.Clear;
    /// <summary>From where the sun shines on what it sees; from where it stands in the scene unless given. Figures in windows want it in their faces.</summary>
    public Vector3 Light { get; set; }
    /// <summary>The picture to draw into, instead of the screen. Such cameras come first.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>The first live camera tagged "MainCamera".</summary>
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

    // From the world to the screen and back; works without a window.

    /// <summary>Width and height of what it draws on: the logical screen, or the pixels of its target.</summary>
    public Vector2 ScreenSize => Target == null ? Screen.Size : new(Target.Width, Target.Height);

    /// <summary>From the world to the camera's own axes, whatever the scale of its object (row vectors).</summary>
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

    /// <summary>From the camera's own axes to a cube from -1 to 1.</summary>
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

    /// <summary>Logical screen x and y, and the distance in front of the camera (negative behind it).</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var half = ScreenSize / 2;
        var place = new Vector2(seen.X, seen.Y) / UnitsPerHalfHeight(seen.Z) * half.Y;
        return new(half * (Vector2.One + Offset) + place, seen.Z);
    }

    /// <summary>The point at a screen place and a distance (z) in front of the camera.</summary>
    public Vector3 ScreenToWorld(Vector3 point)
    {
        var half = ScreenSize / 2;
        var place = (new Vector2(point.X, point.Y) - half * (Vector2.One + Offset)) / half.Y * UnitsPerHalfHeight(point.Z);
        return Object.Position + Vector3.Transform(new(place, point.Z), Object.Rotation);
    }

    /// <summary>From the near end of what the camera sees through a place of the screen.</summary>
    public Ray ScreenRay(Vector2 point)
    {
        var origin = ScreenToWorld(new(point, Near));
        return new(origin, Vector3.Normalize(ScreenToWorld(new(point, Near + 1)) - origin));
    }

    float UnitsPerHalfHeight(float distance)
    {
        if (Orthographic) return Size;
        // A point in the plane of the lens is nowhere on the screen; far outside is the best answer.
        var away = MathF.Abs(distance) < 1e-6f ? 1e-6f : distance;
        return away * MathF.Tan(FieldOfView * Angles.ToRadians / 2);
    }
}
