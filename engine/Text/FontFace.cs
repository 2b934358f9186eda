using HarfBuzz = HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Engine;

/// <summary>One opened font at one weight: it knows its letters, shapes them and gives their outlines.</summary>
sealed class FontFace
{
    /// <summary>How much thicker, in parts of the size, an outline becomes for each missing unit of weight.</summary>
    const float Thickening = 0.0001f;
    const int BoxUnits = 1000;

    static int opened;

    readonly SKTypeface? typeface;
    readonly HarfBuzz.Font? shaper;
    readonly bool isSlanted;

    FontFace(SKTypeface? typeface, int weight, bool isSlanted)
    {
        this.typeface = typeface;
        this.isSlanted = isSlanted;
        Id = (ushort)++opened;
        if (typeface == null) return;
        Thickness = Math.Max(0, weight - typeface.FontWeight) * Thickening;
        using var blob = typeface.OpenStream(out var index).ToHarfBuzzBlob();
        using var face = new HarfBuzz.Face(blob, index);
        Units = Math.Max(1, face.UnitsPerEm);
        shaper = new HarfBuzz.Font(face);
        shaper.SetFunctionsOpenType();
    }

    public static FontFace Open(SKTypeface typeface, int weight, bool isSlanted) => new(typeface, weight, isSlanted);

    /// <summary>Draws an empty box in place of letters that no font has.</summary>
    public static FontFace Boxes { get; } = new(null, 400, false);

    public ushort Id { get; }
    /// <summary>Font units in the size of a letter.</summary>
    public int Units { get; } = BoxUnits;
    /// <summary>Added to the outline of a font that isn't installed in the wanted weight, in parts of the size.</summary>
    public float Thickness { get; }
    public string Family => typeface?.FamilyName ?? "";

    public bool Has(int letter) => shaper != null && shaper.TryGetNominalGlyph(letter, out _);

    public void Shape(HarfBuzz.Buffer buffer) => shaper?.Shape(buffer);

    /// <summary>The outline of a glyph in pixels, its baseline at 0, y down. None for blanks and for pictures.</summary>
    public SKPath? GetOutline(ushort glyph, float size)
    {
        if (typeface == null) return glyph == BlankBox ? new() : Box(size);
        using var font = CreateFont(size);
        return font.GetGlyphPath(glyph);
    }

    /// <summary>For glyphs that are coloured pictures.</summary>
    public SKFont CreateFont(float size) => new(typeface!, size)
    {
        SkewX = isSlanted ? -0.2f : 0,
        Hinting = SKFontHinting.None,
        Subpixel = true,
        LinearMetrics = true,
    };

    public const int BoxAdvance = 700;
    public const ushort BlankBox = 1;

    static SKPath Box(float size)
    {
        using var box = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        box.AddRect(new(size * 0.08f, size * -0.74f, size * 0.62f, 0));
        box.AddRect(new(size * 0.14f, size * -0.68f, size * 0.56f, size * -0.06f));
        return box.Detach();
    }
}
