namespace Engine;

/// <summary>Gives every label a page that has its glyphs.</summary>
static class GlyphAtlas
{
    const int SmallSide = 1024, LargeSide = 2048;

    static AtlasPage? current;

    /// <summary>Another page, for a label whose glyphs don't fit on the one it has.</summary>
    public static AtlasPage Next(AtlasPage? last)
    {
        if (current != null && current != last) return current;
        if (current is { Users: 0 }) current.Dispose();
        return current = new(Screen.PixelScale > 1.2f ? LargeSide : SmallSide);
    }

    public static void Use(AtlasPage page) => page.Users++;

    public static void Release(AtlasPage page)
    {
        if (--page.Users == 0 && page != current) page.Dispose();
    }
}
