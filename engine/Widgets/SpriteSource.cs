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
        return new(sprite.Texture, corner / whole, (corner + new Vector2(sprite.Source.Z, sprite.Source.W)) / whole, sprite.WholeSize, sprite.Border + sprite.Overhang);
    }

    /// <summary>How much smaller the borders must be to fit a widget. Both ways shrink alike, or round corners would be distorted.</summary>
    public static float ShrinkOf(Vector4 border, Vector2 widget) => MathF.Min(1, MathF.Min(
        widget.X / MathF.Max(border.X + border.Z, 1e-3f), widget.Y / MathF.Max(border.Y + border.W, 1e-3f)));

    public float AlphaAt(Vector2 uv)
    {
        var x = Math.Clamp((int)(uv.X * Texture!.Width), 0, Texture.Width - 1);
        var y = Math.Clamp((int)(uv.Y * Texture.Height), 0, Texture.Height - 1);
        return Texture.Pixels[(y * Texture.Width + x) * 4 + 3] / 255f;
    }
}
