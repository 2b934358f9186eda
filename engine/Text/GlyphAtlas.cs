namespace Engine;

/// <summary>Gives every label a page that has its glyphs, drawn as sharp as the window is.</summary>
static class GlyphAtlas
{
    const int SmallSide = 1024, LargeSide = 2048;
    /// <summary>A window that is being resized changes its scale in every frame; nobody wants new glyphs in each.</summary>
    const double SettleTime = 0.15;

    static AtlasPage? current;

    static GlyphAtlas() => Screen.PixelScaleChanged += static () =>
    {
        var seen = Screen.PixelScale;
        Wait.UnscaledSeconds(SettleTime).OnCompleted(() =>
        {
            if (seen != Screen.PixelScale || seen == Sharpness) return;
            Sharpness = seen;
            Label.ShapeAllAnew();
        });
    };

    /// <summary>Pixels for one logical unit.</summary>
    public static float Sharpness { get; private set; } = Screen.PixelScale;

    /// <summary>Another page, for a label whose glyphs don't fit on the one it has.</summary>
    public static AtlasPage Next(AtlasPage? last)
    {
        if (current != null && current != last) return current;
        if (current is { Users: 0 }) current.Dispose();
        return current = new(Sharpness > 1.2f ? LargeSide : SmallSide);
    }

    public static void Use(AtlasPage page) => page.Users++;

    public static void Release(AtlasPage page)
    {
        if (--page.Users == 0 && page != current) page.Dispose();
    }

    /// <summary>The window goes, and with it what it holds of the pages.</summary>
    public static void Reset()
    {
        current?.Dispose();
        current = null;
        Sharpness = Screen.PixelScale;
    }
}
