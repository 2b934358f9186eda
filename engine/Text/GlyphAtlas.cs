namespace Engine;

/// <summary>Assigns atlas pages to labels. Glyphs are drawn at the resolution of the window.</summary>
static class GlyphAtlas
{
    const int SmallSide = 1024, LargeSide = 2048;
    /// <summary>
    /// Seconds to wait after a change of the window's size before glyphs are drawn again. While the player resizes the window, it
    /// changes in every frame.
    /// </summary>
    const double SettleTime = 0.15;

    static AtlasPage? current;

    static GlyphAtlas() => Screen.PixelScaleChanged += static () =>
    {
        var seen = Screen.PixelScale;
        Scheduler.RunAfterUnscaled(SettleTime, () =>
        {
            if (seen != Screen.PixelScale || seen == Sharpness) return;
            Sharpness = seen;
            Label.MarkAllForRebuild();
        });
    };

    /// <summary>Resolution of the glyphs, in pixels per logical unit.</summary>
    public static float Sharpness { get; private set; } = Screen.PixelScale;

    /// <summary>Returns a page other than <paramref name="last"/>, on which the label's glyphs didn't fit. Creates one if necessary.</summary>
    public static AtlasPage GetOrCreateOtherPage(AtlasPage? last)
    {
        if (current != null && current != last) return current;
        if (current is { Users: 0 }) current.Dispose();
        return current = new(Sharpness > 1.2f ? LargeSide : SmallSide);
    }

    public static void AddUser(AtlasPage page) => page.Users++;

    public static void RemoveUser(AtlasPage page)
    {
        if (--page.Users == 0 && page != current) page.Dispose();
    }

    /// <summary>Disposes the current page at the end of the game: its texture doesn't outlive the window.</summary>
    public static void Reset()
    {
        current?.Dispose();
        current = null;
        Sharpness = Screen.PixelScale;
    }
}
