using System.Numerics;

namespace Engine;

/// <summary>A glyph in its place: the origin on its baseline, in the space of the label's rectangle.</summary>
struct PlacedGlyph
{
    public FontFace Face;
    public ushort Glyph;
    public int Index;
    public Vector2 Position;
    /// <summary>Where its room begins and how wide it is; marks have none.</summary>
    public float Left, Advance;
    public float Size;
    public Colour? Colour;
    public bool RunsLeft;
}
