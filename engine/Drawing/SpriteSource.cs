using System.Numerics;

namespace Engine;

/// <summary>The rectangle of a sprite in its texture, including the overhang. Texture coordinates begin at the upper left.</summary>
readonly record struct SpriteSource(Texture? Texture, Vector2 Min, Vector2 Max, Vector2 Size, Vector4 Border)
{
    public static SpriteSource Create(Sprite? sprite)
    {
        if (sprite == null) return default;
        var whole = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        var corner = new Vector2(sprite.Source.X, sprite.Source.Y);
        return new(sprite.Texture, corner / whole, (corner + new Vector2(sprite.Source.Z, sprite.Source.W)) / whole, sprite.WholeSize,
            sprite.Border + sprite.Overhang);
    }

    /// <summary>
    /// Returns the factor by which the sprite's borders must shrink to fit into a widget. It is the same in both directions, because
    /// round corners would be distorted otherwise.
    /// </summary>
    public static float GetBorderScale(Sprite sprite, Vector2 widget)
    {
        var border = sprite.Border;
        return MathF.Min(1, MathF.Min(Share(widget.X, border.X + border.Z, sprite.Size.X), Share(widget.Y, border.Y + border.W, sprite.Size.Y)));

        // Keep a small part of the sprite's middle, because colour gradients across it would show a visible step otherwise.
        static float Share(float widget, float border, float size) => widget / MathF.Max(MathF.Min(size, border * 1.2f), 1e-3f);
    }

    public float GetAlphaAt(Vector2 uv)
    {
        var x = Math.Clamp((int)(uv.X * Texture!.Width), 0, Texture.Width - 1);
        var y = Math.Clamp((int)(uv.Y * Texture.Height), 0, Texture.Height - 1);
        return Texture.Pixels[(y * Texture.Width + x) * 4 + 3] / 255f;
    }
}
