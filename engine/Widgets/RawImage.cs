using System.Numerics;

namespace Engine;

/// <summary>Shows a whole texture, for example the image of a camera.</summary>
public sealed class RawImage : Graphic
{
    Texture? picture;

    public Texture? Picture { get => picture; set => SetFieldAndMarkChanged(ref picture, value); }
    protected internal override Texture? Texture => picture;

    protected internal override void BuildMesh(MeshBuilder mesh) =>
        mesh.AddQuad(RectTransform.Min, RectTransform.Max, Vector2.Zero, Vector2.One, Colour.Packed);
}
