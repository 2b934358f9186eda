namespace Packer.Models;

/// <summary>A colour of a solid; its alpha is the share that the owner's colour has in it.</summary>
readonly record struct Paint(uint Packed)
{
    public Paint(Colour colour, float owner) : this(colour.WithAlpha(owner).Packed) { }
}
