namespace Engine;

/// <summary>Loads the default font on another thread while the window opens, which takes longer. Code that needs fonts earlier waits for it.</summary>
static class TextWarmUp
{
    static Task? running;

    public static void Start() => running = Task.Run(static () =>
    {
        new ShapedText().ShapeText("战1", new(32, 900), Font.Default, readsMarkup: false);
        var face = FontFaces.GetOrCreate(Font.Default, 900, isItalic: false).Plain;
        using var page = new AtlasPage(64);
        page.TryGetOrDrawGlyph(face, new(face.Id, 40, 32, 8), out _);
    });

    public static void Finish()
    {
        if (running == null || !MainThread.IsCurrent) return;
        try { running.Wait(); }
        catch (AggregateException failure) { Log.Error(failure.InnerException!); }
        running = null;
    }
}
