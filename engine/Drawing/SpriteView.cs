/*
 * Draws a sprite as one quad along the axes of the object or the camera, with its pivot at the
 * object's position.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite standing in the world, one unit for 100 of the sprite's.</summary>
public sealed class SpriteView : Renderer
{
    const float SpriteUnits = 100;

    public Sprite? Sprite { get; set; }
    /// <summary>Always turned to the camera.</summary>
    public bool FacesCamera { get; set; }

    internal override void Draw(DrawList list)
    {
        if (Sprite == null) return;
        var place = Object.Position;
        var scale = Object.WorldScale / SpriteUnits;
        // Overlay lists are begun without a camera, so the object's own axes serve there.
        var view = FacesCamera && !list.IsOverlay ? list.Camera.Object : Object;
        // The full edge, not half: 200 sprite units at scale 1.5 give 200 * 0.015 = 3.
        var right = view.Right * Sprite.Size.X * scale.X;
        var up = view.Up * Sprite.Size.Y * scale.Y;
        Span<DrawVertex> corners = stackalloc DrawVertex[4];
        FlatQuad.Fill(corners, place - right * Sprite.Pivot.X - up * Sprite.Pivot.Y, right, up, SpriteSource.Of(Sprite), Colour.Packed);
        // The depth at the pivot sorts the whole quad.
        list.Triangles(new(LayerIndex, SortingOrder, list.DepthOf(place)), corners, FlatQuad.Triangles, Sprite.Texture, Material, default);
    }
}
