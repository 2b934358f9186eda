using System.Numerics;

namespace Engine;

public enum ImageKind
{
    /// <summary>Stretched.</summary>
    Simple,
    /// <summary>The sprite's borders keep their size, the rest is stretched.</summary>
    Sliced,
    /// <summary>Repeated in its natural size.</summary>
    Tiled,
    /// <summary>Sliced, and only partly shown.</summary>
    Filled,
}

/// <summary>Where a filled image begins.</summary>
public enum FillKind { Left, Right, Bottom, Top, Clockwise }

/// <summary>Shows a sprite; without one, a rectangle of plain colour.</summary>
public class Image : Graphic
{
    Sprite? sprite;
    ImageKind? kind;
    float fill = 1;
    FillKind fillKind;
    bool keepsAspect;

    public Sprite? Sprite { get => sprite; set => Change(ref sprite, value); }
    /// <summary>Unless told, sliced where the sprite has borders, else simple.</summary>
    public ImageKind Kind
    {
        get => kind ?? (sprite == null || sprite.Border == default ? ImageKind.Simple : ImageKind.Sliced);
        set => Change(ref kind, value);
    }
    /// <summary>How much of a filled image shows, 0 to 1.</summary>
    public float Fill { get => fill; set => Change(ref fill, Math.Clamp(value, 0, 1)); }
    public FillKind FillKind { get => fillKind; set => Change(ref fillKind, value); }
    /// <summary>As large as it fits without being distorted.</summary>
    public bool KeepsAspect { get => keepsAspect; set => Change(ref keepsAspect, value); }
    /// <summary>Presses count only where the picture's alpha is at least this; 0 takes all.</summary>
    public float TouchAlpha { get; set; }

    protected internal override Texture? Texture => sprite?.Texture;

    /// <summary>Takes the sprite's own size.</summary>
    public void SetNaturalSize()
    {
        if (sprite != null) RectTransform.SetSize(sprite.Size);
    }

    protected internal override void Build(MeshBuilder mesh)
    {
        var (min, max) = Rectangle;
        if (max.X <= min.X || max.Y <= min.Y) return;
        var colour = Colour.Packed;
        var source = SpriteSource.Create(sprite);
        var kind = Kind;
        if (kind == ImageKind.Simple) mesh.AddQuad(min, max, source.Min, source.Max, colour);
        else if (kind == ImageKind.Tiled) ImageShapes.AddTiled(mesh, min, max, source, colour);
        else
        {
            var (x, y) = ImageShapes.StopsOf(min, max, source, Shrink);
            if (kind == ImageKind.Filled) Cut(ref x, ref y, min, max);
            ImageShapes.AddSliced(mesh, x, y, colour);
            if (kind == ImageKind.Filled && fillKind == FillKind.Clockwise) ClockwiseFill.Cut(mesh, (min + max) / 2, fill);
        }
    }

    void Cut(ref ImageStops x, ref ImageStops y, Vector2 min, Vector2 max)
    {
        var part = (max - min) * fill;
        if (fillKind == FillKind.Left) x = x.Between(min.X, min.X + part.X);
        else if (fillKind == FillKind.Right) x = x.Between(max.X - part.X, max.X);
        else if (fillKind == FillKind.Bottom) y = y.Between(min.Y, min.Y + part.Y);
        else if (fillKind == FillKind.Top) y = y.Between(max.Y - part.Y, max.Y);
    }

    float Shrink => sprite == null ? 1 : SpriteSource.GetBorderScale(sprite, RectTransform.Size);

    /// <summary>What the picture covers, its overhang included.</summary>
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
            // Only what is stretched as a whole stretches its shadow.
            if (Kind != ImageKind.Simple) scale = new(Shrink);
            var over = sprite.Overhang;
            return (min - new Vector2(over.X, over.Y) * scale, max + new Vector2(over.Z, over.W) * scale);
        }
    }

    public override bool IsHit(Vector2 screenPoint, Camera? camera)
    {
        if (TouchAlpha <= 0 || sprite is not { } shown || shown.Texture.Pixels.Length == 0) return true;
        var (min, max) = Rectangle;
        var place = RectTransform.FromScreen(screenPoint, camera);
        // What sticks out of the picture and hangs below it is not the picture's business.
        if (place.X < min.X || place.Y < min.Y || place.X >= max.X || place.Y >= max.Y) return true;
        return ImageShapes.AlphaAt(place, min, max, SpriteSource.Create(shown), Kind, Shrink) >= TouchAlpha;
    }
}
