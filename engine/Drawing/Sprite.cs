using System.Numerics;

namespace Engine;

/// <summary>A rectangular part of a texture, with a pivot by which it is positioned.</summary>
public sealed class Sprite(Texture texture, float x, float y, float width, float height) : Asset
{
    public Texture Texture { get; } = texture;
    /// <summary>Rectangle of the sprite in its texture, in pixels: left, top, width and height.</summary>
    public Vector4 Source { get; } = new(x, y, width, height);
    /// <summary>
    /// Size of the sprite in logical units, without the overhang. It is smaller than the size in pixels if the texture has a higher
    /// resolution.
    /// </summary>
    public Vector2 Size => WholeSize - new Vector2(Overhang.X + Overhang.Z, Overhang.Y + Overhang.W);
    internal Vector2 WholeSize { get; } = new Vector2(width, height) / texture.Sharpness;
    /// <summary>The point of the sprite that is placed at the object's position, from (0, 0) at the lower left to (1, 1) at the upper right.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);
    /// <summary>Widths of the edges that aren't stretched when the sprite is enlarged: left, bottom, right and top, in logical units.</summary>
    public Vector4 Border { get; init; }
    /// <summary>Widths of the parts that extend beyond the widget, such as a shadow: left, bottom, right and top, in logical units.</summary>
    public Vector4 Overhang { get; init; }
}
