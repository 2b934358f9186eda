using System.Numerics;

namespace Engine;

/// <summary>A glyph with its final position in the label. The position is the glyph's origin on the baseline, in local coordinates.</summary>
struct PlacedGlyph
{
    public FontFace Face;
    public ushort Glyph;
    /// <summary>Index of the character that the glyph shows.</summary>
    public int Index;
    public Vector2 Position;
    /// <summary>Left edge and width of the space that the glyph takes up in its line. The width of accents is 0.</summary>
    public float Left, Advance;
    public float Size;
    public Colour? Colour;
    public bool RunsLeft;
}
