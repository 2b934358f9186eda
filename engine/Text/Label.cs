using System.Numerics;

namespace Engine;

public enum TextAlign { Left, Centre, Right }
public enum TextPlace { Top, Middle, Bottom }

/// <summary>
/// Shows text in any script. Supports the tags &lt;b&gt;, &lt;i&gt;, &lt;color=#RRGGBB&gt; and &lt;size=30&gt;. An outline in another
/// colour keeps the text readable on any background.
/// </summary>
public class Label : Graphic
{
    /// <summary>The smallest font size to which labels shrink their text by default.</summary>
    public const float SmallestReadable = 22;

    readonly TextLayout layout = new();
    char[] characters = [];
    int length;
    string? text = "";
    Font? font;
    float size = 32, minimumSize = SmallestReadable, edgeWidth, lineSpacing = 1;
    int weight = 900;
    bool wraps, readsMarkup = true, isShaped;
    TextAlign align = TextAlign.Centre;
    TextPlace place = TextPlace.Middle;
    Colour edgeColour = Colour.Black;

    public string Text
    {
        get => text ??= new(characters, 0, length);
        set
        {
            SetText(value);
            text = value ?? "";
        }
    }

    /// <summary>
    /// Whether the label receives presses. By default it does only if a component on the same object handles them. Otherwise they reach
    /// the widget behind the text.
    /// </summary>
    public override bool IsTouchable
    {
        get => TakesPresses ?? (Handlers.HasHandler<IPointerDown>(Object) || Handlers.HasHandler<IPointerClick>(Object) || Handlers.HasHandler<IDrag>(Object));
        set => TakesPresses = value;
    }

    /// <summary>The value that was set for <see cref="IsTouchable"/>, or null for the default.</summary>
    internal bool? TakesPresses { get; set; }

    /// <summary>The font, or null for <see cref="Font.Default"/>.</summary>
    public Font? Font { get => font; set => SetFieldAndReshape(ref font, value); }
    /// <summary>Font size in logical units.</summary>
    public float Size { get => size; set => SetFieldAndReshape(ref size, value); }
    /// <summary>Font weight, from 400 (regular) to 900 (black).</summary>
    public int Weight { get => weight; set => SetFieldAndReshape(ref weight, value); }
    /// <summary>Whether tags such as &lt;b&gt; are interpreted. Switched off for text that players write, so that it is shown unchanged.</summary>
    public bool ReadsMarkup { get => readsMarkup; set => SetFieldAndReshape(ref readsMarkup, value); }
    public TextAlign Align { get => align; set => SetFieldAndMarkChanged(ref align, value); }
    public TextPlace Place { get => place; set => SetFieldAndMarkChanged(ref place, value); }
    public bool Wraps { get => wraps; set => SetFieldAndMarkChanged(ref wraps, value); }
    /// <summary>The smallest font size to which a text may shrink if it doesn't fit into its rectangle. If 0, it never shrinks.</summary>
    public float MinimumSize { get => minimumSize; set => SetFieldAndMarkChanged(ref minimumSize, value); }
    public Colour EdgeColour { get => edgeColour; set => SetFieldAndMarkChanged(ref edgeColour, value); }
    /// <summary>Width of the outline in logical units. Half of it is visible outside the letters.</summary>
    public float EdgeWidth { get => edgeWidth; set => SetFieldAndMarkChanged(ref edgeWidth, value); }
    /// <summary>Distance between lines, where 1 is the normal distance.</summary>
    public float LineSpacing { get => lineSpacing; set => SetFieldAndMarkChanged(ref lineSpacing, value); }

    /// <summary>The size of the text at its full font size: in one line, or wrapped at the current width.</summary>
    public Vector2 PreferredSize => Shaped.WrapAndMeasure(wraps ? RectTransform.Width : float.MaxValue, lineSpacing);

    /// <summary>Shows a text without allocating a string. Setting the same text again has no cost.</summary>
    public void SetText(ReadOnlySpan<char> value)
    {
        if (value.SequenceEqual(characters.AsSpan(0, length))) return;
        if (characters.Length < value.Length) characters = new char[Math.Max(8, value.Length)];
        value.CopyTo(characters);
        length = value.Length;
        text = null;
        isShaped = false;
        TextVersion++;
        MarkChanged();
    }

    /// <summary>Counts the changes of the text.</summary>
    internal int TextVersion { get; private set; }

    /// <summary>Shows frequently changing numbers without allocating strings: "label.SetFormattedText($"{minutes}:{seconds:00}")".</summary>
    public void SetFormattedText(LabelInterpolatedStringHandler writing) => SetText(writing.Written);

    /// <summary>The text with the position of each glyph, arranged for the current size of the label.</summary>
    internal TextLayout Arranged
    {
        get
        {
            var shaped = Shaped;
            shaped.ArrangeGlyphs(new(RectTransform.Min - new Vector2(scroll, 0), RectTransform.Size, align, place, wraps, lineSpacing, minimumSize));
            return shaped;
        }
    }

    TextLayout Shaped
    {
        get
        {
            if (!isShaped) layout.ShapeText(characters.AsSpan(0, length), new(size, weight), font ?? Font.Default, readsMarkup);
            isShaped = true;
            return layout;
        }
    }

    void SetFieldAndReshape<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isShaped = false;
        MarkChanged();
    }

    /// <summary>Rebuilds all labels after fonts or the glyph resolution have changed.</summary>
    internal static void MarkAllForRebuild()
    {
        foreach (var label in Scenes.FindAllComponents<Label>(inactiveToo: true))
        {
            label.isShaped = false;
            label.MarkChanged();
        }
    }

    // Mesh of the text. All outlines are drawn first, so that none of them covers the letter beside it.

    /// <summary>The lowest glyph resolution to try if a huge text doesn't fit on one atlas page.</summary>
    const float LeastSharpness = 0.1f;
    /// <summary>Maximum number of vertices. Vertex indices have 16 bits, so the rest of a longer text isn't drawn.</summary>
    const int MostCorners = 60_000;

    AtlasPage? page;

    protected internal override Texture? Texture => page?.Texture;

    protected internal override void BuildMesh(MeshBuilder mesh)
    {
        var arranged = Arranged;
        if (arranged.Glyphs.IsEmpty) return;
        var sharpness = GlyphAtlas.Sharpness;
        var from = page ?? GlyphAtlas.GetOrCreateOtherPage(null);
        for (var tries = 0; !TryBuildMesh(mesh, arranged, from, sharpness) && sharpness > LeastSharpness; tries++)
        {
            from = GlyphAtlas.GetOrCreateOtherPage(from);
            if (tries > 1) sharpness /= 2;
        }
        SetAtlasPage(from);
    }

    bool TryBuildMesh(MeshBuilder mesh, TextLayout arranged, AtlasPage from, float sharpness)
    {
        mesh.Clear();
        mesh.Under.Clear();
        var edge = edgeColour.A > 0 ? edgeWidth * arranged.Scale : 0;
        var (face, under) = (Colour.Packed, edgeColour.WithAlpha(edgeColour.A * Colour.A).Packed);
        foreach (ref readonly var glyph in arranged.Glyphs)
        {
            if (mesh.Vertices.Count + mesh.Under.Vertices.Count > MostCorners) break;
            var key = new GlyphKey(glyph.Face.Id, glyph.Glyph, (ushort)Math.Clamp(MathF.Round(glyph.Size * sharpness), 1, 2000), 0);
            if (!from.TryGetOrDrawGlyph(glyph.Face, key, out var picture)) return false;
            var colour = picture.IsColoured ? Colour.White.WithAlpha(Colour.A).Packed
                : glyph.Colour is { } own ? own.WithAlpha(own.A * Colour.A).Packed : face;
            AddGlyphQuad(mesh, from, glyph, key, picture, colour);
            if (edge <= 0) continue;
            key = key with { EdgeQuarters = (ushort)MathF.Max(1, MathF.Round(edge * sharpness * 4)) };
            if (!from.TryGetOrDrawGlyph(glyph.Face, key, out picture)) return false;
            AddGlyphQuad(mesh.Under, from, glyph, key, picture, under);
        }
        return true;
    }

    static void AddGlyphQuad(MeshBuilder mesh, AtlasPage from, in PlacedGlyph glyph, in GlyphKey key, in GlyphPicture picture, uint colour)
    {
        if (picture.Width == 0) return;
        var pixel = glyph.Size / key.Size;
        var corner = glyph.Position + new Vector2(picture.Left, -picture.Top) * pixel;
        var size = new Vector2(picture.Width, picture.Height);
        var texel = 1f / from.Texture.Width;
        var uv = new Vector2(picture.X, picture.Y) * texel;
        mesh.AddQuad(corner - new Vector2(0, size.Y * pixel), corner + new Vector2(size.X * pixel, 0), uv, uv + size * texel, colour);
    }

    protected override void OnEnabled() => MarkChanged();
    protected override void OnDisabled() => SetAtlasPage(null);

    void SetAtlasPage(AtlasPage? next)
    {
        if (next == page) return;
        if (next != null) GlyphAtlas.AddUser(next);
        if (page != null) GlyphAtlas.RemoveUser(page);
        page = next;
    }

    // Support for input fields: positions of the characters in a label with a single line.

    float scroll;
    /// <summary>Whether the text is wider than the label. The part outside is hidden then.</summary>
    bool needsScrolling;

    /// <summary>Returns the x coordinate before a character, in local coordinates. The index after the last character returns the end of the text.</summary>
    internal float GetCharacterX(int index) => Arranged.GetCharacterX(index);

    /// <summary>Returns the index of the character whose start is nearest to an x coordinate.</summary>
    internal int FindNearestCharacterIndex(float x)
    {
        var arranged = Arranged;
        var (best, distance) = (0, float.MaxValue);
        for (var i = 0; i <= length; i++)
        {
            if (i < length && !arranged.IsLetterStart(i)) continue;
            var away = MathF.Abs(arranged.GetCharacterX(i) - x);
            if (away < distance) (best, distance) = (i, away);
        }
        return best;
    }

    /// <summary>Scrolls a text that is wider than the label until the given character is visible.</summary>
    internal void ScrollToCharacter(int index)
    {
        var (min, max) = (RectTransform.Min.X, RectTransform.Max.X);
        var line = Arranged.Lines[0];
        var (start, end) = (line.X, line.X + line.Width * Arranged.Scale);
        var before = scroll;
        needsScrolling = end - start > max - min;
        if (!needsScrolling) scroll = 0;
        else
        {
            var place = GetCharacterX(index);
            if (place < min) scroll -= MathF.Ceiling(min - place);
            else if (place > max) scroll += MathF.Ceiling(place - max);
            else if (end < max) scroll -= MathF.Min(max - end, min - start);
        }
        if (scroll != before) MarkChanged();
    }

    protected internal override void AdjustOwnClip(ref ClipRegion clip)
    {
        if (needsScrolling) Mask.ReduceClip(ref clip, RectTransform.GetScreenBounds(Canvas.FindCameraOf(Object)), 0);
    }
}
