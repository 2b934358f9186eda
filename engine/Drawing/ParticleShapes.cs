using System.Numerics;

namespace Engine;

public enum ParticleShape { Round, Soft, Ring, Square, Confetti, Star, Flake, Drop }

/// <summary>The plain pieces of particles, all on one white picture that is drawn when first needed.</summary>
static class ParticleShapes
{
    const int Cell = 64, Columns = 4, Rows = 2;

    static Texture? picture;

    public static SpriteSource SourceOf(ParticleShape shape)
    {
        var (cell, size) = shape == ParticleShape.Confetti ? (ParticleShape.Square, new Vector2(0.6f, 1)) : (shape, Vector2.One);
        var part = new Vector2(1f / Columns, 1f / Rows);
        var corner = new Vector2((int)cell % Columns, (int)cell / Columns) * part;
        return new(picture ??= new(Cell * Columns, Cell * Rows, Paint()), corner, corner + part, size, default);
    }

    static byte[] Paint()
    {
        var pixels = new byte[Cell * Columns * Cell * Rows * 4];
        for (var y = 0; y < Cell * Rows; y++)
            for (var x = 0; x < Cell * Columns; x++)
            {
                // A free edge, so that neighbours don't shine through.
                var point = (new Vector2(x % Cell, y % Cell) + new Vector2(0.5f) - new Vector2(Cell / 2f)) / (Cell / 2f - 2);
                var alpha = AlphaAt((ParticleShape)(y / Cell * Columns + x / Cell), point);
                pixels.AsSpan((y * Cell * Columns + x) * 4, 4).Fill((byte)(alpha * 255 + 0.5f));
            }
        return pixels;
    }

    static float AlphaAt(ParticleShape shape, Vector2 p)
    {
        var radius = p.Length();
        // Stars and flakes repeat around their centre.
        var angle = MathF.Atan2(p.X, -p.Y);
        return shape switch
        {
            ParticleShape.Round => Inside(1 - radius),
            ParticleShape.Soft => MathF.Pow(Math.Clamp(1 - radius, 0, 1), 1.5f),
            ParticleShape.Ring => Inside(0.12f - MathF.Abs(radius - 0.86f)),
            ParticleShape.Square => Inside(0.92f - MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Y))),
            ParticleShape.Star => Inside(StarEdge(angle) - radius),
            ParticleShape.Flake => Inside(MathF.Max(
                MathF.Min(0.09f - MathF.Abs(radius * MathF.Sin(Folded(angle, 6))), 0.95f - radius),
                MathF.Min(0.07f - MathF.Abs(radius * MathF.Cos(Folded(angle, 6)) - 0.6f - MathF.Abs(radius * MathF.Sin(Folded(angle, 6)))), 0.85f - radius))),
            ParticleShape.Drop => Inside(DropEdge(p.Y) - MathF.Abs(p.X)),
            _ => 0,
        };
    }

    /// <summary>Half the width of a drop at a height: pointed above, round below.</summary>
    static float DropEdge(float y)
    {
        const float radius = 0.6f, middle = 0.38f;
        return y < middle
            ? radius * MathF.Pow(MathF.Max(0, y + 1) / (1 + middle), 1.3f)
            : MathF.Sqrt(MathF.Max(0, radius * radius - (y - middle) * (y - middle)));
    }

    /// <summary>One at a distance inside the edge, none outside, soft over a pixel.</summary>
    static float Inside(float depth) => Math.Clamp(depth * Cell / 2 + 0.5f, 0, 1);

    /// <summary>The angle from the nearest of so many equal rays.</summary>
    static float Folded(float angle, int rays)
    {
        var part = MathF.Tau / rays;
        return angle - MathF.Round(angle / part) * part;
    }

    /// <summary>How far a five-pointed star reaches in a direction.</summary>
    static float StarEdge(float angle)
    {
        const float inner = 0.5f;
        var half = MathF.PI / 5;
        var turned = MathF.Abs(Folded(angle, 5));
        // The straight line from a point of the star to the corner between two.
        return inner * MathF.Sin(half) / (MathF.Sin(half - turned) * inner + MathF.Sin(turned));
    }
}
