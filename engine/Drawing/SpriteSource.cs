using System.Numerics;

namespace Engine;

/// <summary>Where a sprite lies in its texture, overhang included, in texture coordinates from the upper left.</summary>
readonly record struct SpriteSource(Texture? Texture, Vector2 Min, Vector2 Max, Vector2 Size, Vector4 Border)
{
    public static SpriteSource Of(Sprite? sprite)
    {
        if (sprite == null) return default;
        var whole = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        var corner = new Vector2(sprite.Source.X, sprite.Source.Y);
        return new(sprite.Texture, corner / whole, (corner + new Vector2(sprite.Source.Z, sprite.Source.W)) / whole, sprite.WholeSize,
            sprite.Border + sprite.Overhang);
    }

    /// <summary>How much smaller the borders must be to fit a widget. Both ways shrink alike, or round corners would be distorted.</summary>
    public static float ShrinkOf(Sprite sprite, Vector2 widget)
    {
        var border = sprite.Border;
        return MathF.Min(1, MathF.Min(Share(widget.X, border.X + border.Z, sprite.Size.X), Share(widget.Y, border.Y + border.W, sprite.Size.Y)));

        // A little of the middle must be left, or colours that run across it would jump.
        static float Share(float widget, float border, float size) => widget / MathF.Max(MathF.Min(size, border * 1.2f), 1e-3f);
    }

    public float AlphaAt(Vector2 uv)
    {
        var x = Math.Clamp((int)(uv.X * Texture!.Width), 0, Texture.Width - 1);
        var y = Math.Clamp((int)(uv.Y * Texture.Height), 0, Texture.Height - 1);
        return Texture.Pixels[(y * Texture.Width + x) * 4 + 3] / 255f;
    }
}
