using System.Numerics;

namespace Engine;

/// <summary>Draws a sprite in the world. 100 units of the sprite are one unit of the world.</summary>
public sealed class SpriteRenderer : Renderer
{
    const float SpriteUnits = 100;

    public Sprite? Sprite { get; set; }
    /// <summary>Whether the sprite always faces the camera.</summary>
    public bool FacesCamera { get; set; }

    internal override void Draw(DrawList list)
    {
        if (Sprite == null) return;
        var place = Object.Position;
        var scale = Object.WorldScale / SpriteUnits;
        var view = FacesCamera && !list.IsOverlay ? list.Camera.Object : Object;
        var right = view.Right * Sprite.Size.X * scale.X;
        var up = view.Up * Sprite.Size.Y * scale.Y;
        var corner = place - right * Sprite.Pivot.X - up * Sprite.Pivot.Y;
        var source = SpriteSource.Create(Sprite);
        if (Material != null && Material.TryGetParameter("_Progress", out var filled))
        {
            // Progress bars show only this share of the sprite, from the left.
            var part = Math.Clamp(filled.X, 0, 1);
            if (part == 0) return;
            right *= part;
            source = source with { Max = new(source.Min.X + (source.Max.X - source.Min.X) * part, source.Max.Y) };
        }
        Span<DrawVertex> corners = stackalloc DrawVertex[4];
        FlatQuad.SetVertices(corners, corner, right, up, source, Colour.Packed);
        list.AddTriangles(new(LayerIndex, SortingOrder, list.GetDepth(place)), corners, FlatQuad.Triangles, Sprite.Texture, Material, default);
    }
}
