using System.Numerics;

namespace Engine;

/// <summary>Calculates coordinates as seen from the sun: x and y across the light and z along it. They go from 0 to 1 in the area with shadows.</summary>
static class SunSpace
{
    public static Matrix4x4 CreateMatrix(Sunlight sun)
    {
        var away = -Vector3.Normalize(sun.Direction);
        var turn = Quaternion.Conjugate(Angles.GetLookRotation(away, Vector3.UnitZ));
        var place = Matrix4x4.CreateTranslation(-sun.Object.Position) * Matrix4x4.CreateFromQuaternion(turn);
        var size = 0.5f / sun.ShadowRange;
        // Slanted light needs a larger range along the light than across it.
        return place * Matrix4x4.CreateScale(size, size, size / 2) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
    }

    /// <summary>Returns the scale and offset that map a rectangle to the range from 0 to 1.</summary>
    public static Vector4 GetScaleAndOffset(Vector4 r)
    {
        var scale = new Vector2(1 / (r.Z - r.X), 1 / (r.W - r.Y));
        return new(scale, -r.X * scale.X, -r.Y * scale.Y);
    }

    public static Vector2 GetScaleAndOffset(float low, float high) => new(1 / (high - low), -low / (high - low));
}
