namespace Packer.Models;

/// <summary>A colour of a solid. The alpha value isn't transparency, but the share of the colour that comes from the object's owner.</summary>
readonly record struct Paint(uint Packed)
{
    public Paint(Colour colour, float owner) : this(colour.WithAlpha(owner).Packed) { }
}
