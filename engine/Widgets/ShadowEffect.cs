using System.Numerics;

namespace Engine;

/// <summary>Draws a shadow: a copy of the graphic in one colour, shifted and below the graphic.</summary>
public sealed class ShadowEffect : MeshEffect
{
    static readonly List<GraphicVertex> own = [];

    Colour colour = new(0, 0, 0, 0.5f);
    Vector2 shift = new(1, -1);

    public Colour Colour { get => colour; set { colour = value; MarkGraphicChanged(); } }
    public Vector2 Shift { get => shift; set { shift = value; MarkGraphicChanged(); } }

    public override void Modify(MeshBuilder mesh)
    {
        mesh.CopyShadowCornersTo(own);
        mesh.Under.Under.AddColouredCopy(own, shift, colour);
    }
}
