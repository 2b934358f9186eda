using System.Numerics;

namespace Engine;

/// <summary>Draws an outline: four copies of the graphic in one colour, below the graphic and shifted diagonally.</summary>
public sealed class OutlineEffect : MeshEffect
{
    static readonly List<GraphicVertex> own = [];

    Colour colour = new(0, 0, 0, 0.5f);
    float width = 1;

    public Colour Colour { get => colour; set { colour = value; MarkGraphicChanged(); } }
    public float Width { get => width; set { width = value; MarkGraphicChanged(); } }

    public override void Modify(MeshBuilder mesh)
    {
        mesh.CopyShadowCornersTo(own);
        for (var corner = 0; corner < 4; corner++)
            mesh.Under.Under.AddColouredCopy(own, new((corner & 1) == 0 ? -width : width, (corner & 2) == 0 ? -width : width), colour);
    }
}
