using System.Numerics;

namespace Engine;

/// <summary>Shows a whole texture, such as a camera's picture.</summary>
public sealed class RawImage : Graphic
{
    Texture? picture;

    public Texture? Picture { get => picture; set => Change(ref picture, value); }
    protected internal override Texture? Texture => picture;

    protected internal override void Build(MeshBuilder mesh) => mesh.AddQuad(RectTransform.Min, RectTransform.Max, Vector2.Zero, Vector2.One, Colour.Packed);
}
