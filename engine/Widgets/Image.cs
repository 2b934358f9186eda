using System.Numerics;

namespace Engine;

public enum ImageKind
{
    /// <summary>Stretches the whole sprite.</summary>
    Simple,
    /// <summary>Stretches the middle of the sprite, while its borders keep their size.</summary>
    Sliced,
    /// <summary>Repeats the sprite in its original size.</summary>
    Tiled,
    /// <summary>Like <see cref="Sliced"/>, but shows only a part of the image, as in a progress bar.</summary>
    Filled,
}

/// <summary>The side from which a filled image grows, or clockwise from twelve o'clock.</summary>
public enum FillKind { Left, Right, Bottom, Top, Clockwise }

/// <summary>Shows a sprite, or a rectangle of plain colour if it has none.</summary>
public class Image : Graphic
{
    Sprite? sprite;
    ImageKind? kind;
    float fill = 1;
    FillKind fillKind;
    bool keepsAspect;

    public Sprite? Sprite { get => sprite; set => SetFieldAndMarkChanged(ref sprite, value); }
    /// <summary>How the sprite fills the rectangle. The default is sliced for sprites with borders, and simple for all others.</summary>
    public ImageKind Kind
    {
        get => kind ?? (sprite == null || sprite.Border == default ? ImageKind.Simple : ImageKind.Sliced);
        set => SetFieldAndMarkChanged(ref kind, value);
    }
    /// <summary>The visible part of a filled image, from 0 to 1.</summary>
    public float Fill { get => fill; set => SetFieldAndMarkChanged(ref fill, Math.Clamp(value, 0, 1)); }
    public FillKind FillKind { get => fillKind; set => SetFieldAndMarkChanged(ref fillKind, value); }
    /// <summary>Whether the sprite keeps its aspect ratio, and is as large as its rectangle allows.</summary>
    public bool KeepsAspect { get => keepsAspect; set => SetFieldAndMarkChanged(ref keepsAspect, value); }
    /// <summary>The lowest alpha (0 to 1) at which a pixel receives presses. If 0, the whole rectangle receives them.</summary>
    public float TouchAlpha { get; set; }

    protected internal override Texture? Texture => sprite?.Texture;

    /// <summary>Resizes the widget to the sprite's original size.</summary>
    public void ResizeToSprite()
    {
        if (sprite != null) RectTransform.SetSize(sprite.Size);
    }

    protected internal override void BuildMesh(MeshBuilder mesh)
    {
        var (min, max) = Rectangle;
        if (max.X <= min.X || max.Y <= min.Y) return;
        var colour = Colour.Packed;
        var source = SpriteSource.Create(sprite);
        var kind = Kind;
        if (kind == ImageKind.Simple) mesh.AddQuad(min, max, source.Min, source.Max, colour);
        else if (kind == ImageKind.Tiled) ImageShapes.AddTiledImage(mesh, min, max, source, colour);
        else
        {
            var (x, y) = ImageShapes.CalculateSliceStops(min, max, source, Shrink);
            if (kind == ImageKind.Filled) CutToFilledPart(ref x, ref y, min, max);
            ImageShapes.AddSlicedImage(mesh, x, y, colour);
            if (kind == ImageKind.Filled && fillKind == FillKind.Clockwise) ClockwiseFill.CutToSector(mesh, (min + max) / 2, fill);
        }
    }

    void CutToFilledPart(ref ImageStops x, ref ImageStops y, Vector2 min, Vector2 max)
    {
        var part = (max - min) * fill;
        if (fillKind == FillKind.Left) x = x.GetPartInRange(min.X, min.X + part.X);
        else if (fillKind == FillKind.Right) x = x.GetPartInRange(max.X - part.X, max.X);
        else if (fillKind == FillKind.Bottom) y = y.GetPartInRange(min.Y, min.Y + part.Y);
        else if (fillKind == FillKind.Top) y = y.GetPartInRange(max.Y - part.Y, max.Y);
    }

    float Shrink => sprite == null ? 1 : SpriteSource.GetBorderScale(sprite, RectTransform.Size);

    /// <summary>The drawn area. Includes the sprite's overhang, for example a shadow that reaches beyond the widget's rectangle.</summary>
    (Vector2 Min, Vector2 Max) Rectangle
    {
        get
        {
            var (min, max) = (RectTransform.Min, RectTransform.Max);
            if (sprite == null) return (min, max);
            var scale = RectTransform.Size / sprite.Size;
            if (keepsAspect)
            {
                var rest = (RectTransform.Size - sprite.Size * MathF.Min(scale.X, scale.Y)) / 2;
                (min, max, scale) = (min + rest, max - rest, new(MathF.Min(scale.X, scale.Y)));
            }
            // Simple images stretch the overhang like the rest of the sprite. In all others it keeps its size, like the borders.
            if (Kind != ImageKind.Simple) scale = new(Shrink);
            var over = sprite.Overhang;
            return (min - new Vector2(over.X, over.Y) * scale, max + new Vector2(over.Z, over.W) * scale);
        }
    }

    public override bool AcceptsPressAt(Vector2 screenPoint, Camera? camera)
    {
        if (TouchAlpha <= 0 || sprite is not { } shown || shown.Texture.Pixels.Length == 0) return true;
        var (min, max) = Rectangle;
        var place = RectTransform.FromScreen(screenPoint, camera);
        // Points outside the drawn area may belong to children that reach beyond the image. They can't be tested against its pixels, so the press is accepted.
        if (place.X < min.X || place.Y < min.Y || place.X >= max.X || place.Y >= max.Y) return true;
        return ImageShapes.GetAlphaAt(place, min, max, SpriteSource.Create(shown), Kind, Shrink) >= TouchAlpha;
    }
}
