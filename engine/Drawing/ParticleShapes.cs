using System.Numerics;

namespace Engine;

public enum ParticleShape { Round, Soft, Ring, Square, Confetti, Star, Flake, Drop }

/// <summary>The built-in shapes of particles. All are in one white texture, which is created on first use.</summary>
static class ParticleShapes
{
    const int Cell = 64, Columns = 4, Rows = 2;

    static Texture? picture;

    public static SpriteSource GetSpriteSource(ParticleShape shape)
    {
        var (cell, size) = shape == ParticleShape.Confetti ? (ParticleShape.Square, new Vector2(0.6f, 1)) : (shape, Vector2.One);
        var part = new Vector2(1f / Columns, 1f / Rows);
        var corner = new Vector2((int)cell % Columns, (int)cell / Columns) * part;
        return new(picture ??= new(Cell * Columns, Cell * Rows, DrawShapes()), corner, corner + part, size, default);
    }

    static byte[] DrawShapes()
    {
        var pixels = new byte[Cell * Columns * Cell * Rows * 4];
        for (var y = 0; y < Cell * Rows; y++)
            for (var x = 0; x < Cell * Columns; x++)
            {
                // Leave a margin around each shape, so that its neighbours in the texture don't become visible.
                var point = (new Vector2(x % Cell, y % Cell) + new Vector2(0.5f) - new Vector2(Cell / 2f)) / (Cell / 2f - 2);
                var alpha = GetAlpha((ParticleShape)(y / Cell * Columns + x / Cell), point);
                pixels.AsSpan((y * Cell * Columns + x) * 4, 4).Fill((byte)(alpha * 255 + 0.5f));
            }
        return pixels;
    }

    static float GetAlpha(ParticleShape shape, Vector2 p)
    {
        var radius = p.Length();
        // Stars and flakes are symmetric around their centre, so their edges depend on the angle.
        var angle = MathF.Atan2(p.X, -p.Y);
        return shape switch
        {
            ParticleShape.Round => GetEdgeOpacity(1 - radius),
            ParticleShape.Soft => MathF.Pow(Math.Clamp(1 - radius, 0, 1), 1.5f),
            ParticleShape.Ring => GetEdgeOpacity(0.12f - MathF.Abs(radius - 0.86f)),
            ParticleShape.Square => GetEdgeOpacity(0.92f - MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Y))),
            ParticleShape.Star => GetEdgeOpacity(GetStarRadius(angle) - radius),
            ParticleShape.Flake => GetEdgeOpacity(GetDepthInSnowflake(radius, GetAngleToNearestRay(angle, 6))),
            ParticleShape.Drop => GetEdgeOpacity(GetDropHalfWidth(p.Y) - MathF.Abs(p.X)),
            _ => 0,
        };
    }

    /// <summary>
    /// Returns the distance inside the edge of a snowflake, whose six arms have a small branch on either side.
    /// <paramref name="angle"/> is measured from the nearest arm.
    /// </summary>
    static float GetDepthInSnowflake(float radius, float angle)
    {
        var (along, across) = (radius * MathF.Cos(angle), MathF.Abs(radius * MathF.Sin(angle)));
        return MathF.Max(MathF.Min(0.09f - across, 0.95f - radius), MathF.Min(0.07f - MathF.Abs(along - 0.6f - across), 0.85f - radius));
    }

    /// <summary>Returns half the width of the drop shape at a height. The drop is pointed at the top and round at the bottom.</summary>
    static float GetDropHalfWidth(float y)
    {
        const float radius = 0.6f, middle = 0.38f;
        return y < middle
            ? radius * MathF.Pow(MathF.Max(0, y + 1) / (1 + middle), 1.3f)
            : MathF.Sqrt(MathF.Max(0, radius * radius - (y - middle) * (y - middle)));
    }

    /// <summary>Returns the opacity at a distance inside a shape's edge: 1 inside, 0 outside, with a transition over one pixel.</summary>
    static float GetEdgeOpacity(float depth) => Math.Clamp(depth * Cell / 2 + 0.5f, 0, 1);

    /// <summary>Returns the angle to the nearest ray, if <paramref name="rays"/> rays are distributed evenly around the centre.</summary>
    static float GetAngleToNearestRay(float angle, int rays)
    {
        var part = MathF.Tau / rays;
        return angle - MathF.Round(angle / part) * part;
    }

    /// <summary>Returns the distance from the centre to the edge of a five-pointed star, in the direction <paramref name="angle"/>.</summary>
    static float GetStarRadius(float angle)
    {
        const float inner = 0.5f;
        var half = MathF.PI / 5;
        var turned = MathF.Abs(GetAngleToNearestRay(angle, 5));
        // This is the straight line from a tip of the star to the neighbouring inner corner.
        return inner * MathF.Sin(half) / (MathF.Sin(half - turned) * inner + MathF.Sin(turned));
    }
}
