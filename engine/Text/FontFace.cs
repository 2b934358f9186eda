using HarfBuzz = HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Engine;

/// <summary>An opened font file at one weight. Shapes text and returns the outlines of glyphs.</summary>
sealed class FontFace
{
    /// <summary>Increase of the outline's thickness for each missing unit of font weight, relative to the font size.</summary>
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

    /// <summary>Draws an empty box for each letter that no installed font contains.</summary>
    public static FontFace Boxes { get; } = new(null, 400, false);

    public ushort Id { get; }
    /// <summary>Number of font units that equal the font size.</summary>
    public int Units { get; } = BoxUnits;
    /// <summary>Extra thickness of the letters, relative to the font size. Imitates a bold font if only a lighter weight is installed.</summary>
    public float Thickness { get; }
    public string Family => typeface?.FamilyName ?? "";

    public bool HasLetter(int letter) => shaper != null && shaper.TryGetNominalGlyph(letter, out _);

    public void ShapeText(HarfBuzz.Buffer buffer) => shaper?.Shape(buffer);

    /// <summary>
    /// Returns the outline of a glyph in pixels, with its baseline at 0 and y pointing down. Returns null for glyphs that are coloured
    /// images, such as emoji.
    /// </summary>
    public SKPath? GetOutline(ushort glyph, float size)
    {
        if (typeface == null) return glyph == BlankBox ? new() : CreateMissingLetterBox(size);
        using var font = CreateFont(size);
        return font.GetGlyphPath(glyph);
    }

    /// <summary>Creates the Skia font that draws coloured glyphs and provides outlines.</summary>
    public SKFont CreateFont(float size) => new(typeface!, size)
    {
        SkewX = isSlanted ? -0.2f : 0,
        Hinting = SKFontHinting.None,
        Subpixel = true,
        LinearMetrics = true,
    };

    /// <summary>Width of a box and the gaps on both sides of it, in font units.</summary>
    public const int BoxAdvance = 700;
    /// <summary>The glyph of <see cref="Boxes"/> for spaces, which draws nothing.</summary>
    public const ushort BlankBox = 1;

    static SKPath CreateMissingLetterBox(float size)
    {
        using var box = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        box.AddRect(new(size * 0.08f, size * -0.74f, size * 0.62f, 0));
        box.AddRect(new(size * 0.14f, size * -0.68f, size * 0.56f, size * -0.06f));
        return box.Detach();
    }
}
