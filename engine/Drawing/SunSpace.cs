using System.Numerics;

namespace Engine;

/// <summary>The world as the sun sees it: x and y across the light and z along it, all from 0 to 1.</summary>
static class SunSpace
{
    public static Matrix4x4 Of(Sunlight sun)
    {
        var away = -Vector3.Normalize(sun.Direction);
        var turn = Quaternion.Conjugate(Angles.Look(away, Vector3.UnitZ));
        var place = Matrix4x4.CreateTranslation(-sun.Object.Position) * Matrix4x4.CreateFromQuaternion(turn);
        var size = 0.5f / sun.ShadowRange;
        // A slanted light needs more depth than width.
        return place * Matrix4x4.CreateScale(size, size, size / 2) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
    }

    /// <summary>The smallest rectangle across the light in which a mesh lies: left, bottom, right, top.</summary>
    public static Vector4 Bounds(in Caster caster, in Matrix4x4 sunSpace)
    {
        var all = caster.World * sunSpace;
        var centre = Vector3.Transform(caster.Mesh.Centre, all);
        var half = (caster.Mesh.Max - caster.Mesh.Min) / 2;
        var reach = new Vector2(
            MathF.Abs(all.M11) * half.X + MathF.Abs(all.M21) * half.Y + MathF.Abs(all.M31) * half.Z,
            MathF.Abs(all.M12) * half.X + MathF.Abs(all.M22) * half.Y + MathF.Abs(all.M32) * half.Z);
        return new(centre.X - reach.X, centre.Y - reach.Y, centre.X + reach.X, centre.Y + reach.Y);
    }

    /// <summary>Scale and offset that stretch a rectangle to the range from 0 to 1.</summary>
    public static Vector4 Stretch(Vector4 r)
    {
        var scale = new Vector2(1 / (r.Z - r.X), 1 / (r.W - r.Y));
        return new(scale, -r.X * scale.X, -r.Y * scale.Y);
    }
}
