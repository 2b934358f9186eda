using System.Numerics;

namespace Engine;

public enum TextAlign { Left, Centre, Right }
public enum TextPlace { Top, Middle, Bottom }

/// <summary>
/// Text in any script. Mark-up: &lt;b&gt;, &lt;i&gt;, &lt;color=#RRGGBB&gt;, &lt;size=30&gt;. An edge of its own colour keeps it readable.
/// </summary>
public class Label : Graphic
{
    /// <summary>No label makes its letters smaller than this by itself.</summary>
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

    /// <summary>Presses go through a text to what lies under it, unless it answers them itself or was told to take them.</summary>
    public override bool IsTouchable
    {
        get => TakesPresses ?? (Handlers.Has<IPointerDown>(Object) || Handlers.Has<IPointerClick>(Object) || Handlers.Has<IDrag>(Object));
        set => TakesPresses = value;
    }

    /// <summary>What it was told, if anything.</summary>
    internal bool? TakesPresses { get; set; }

    /// <summary>None is <see cref="Font.Default"/>.</summary>
    public Font? Font { get => font; set => Reshape(ref font, value); }
    /// <summary>Height of the letters, as in a drawing program.</summary>
    public float Size { get => size; set => Reshape(ref size, value); }
    /// <summary>400 is plain, 900 heavy.</summary>
    public int Weight { get => weight; set => Reshape(ref weight, value); }
    /// <summary>Switched off, every character is shown as it stands: for what players write.</summary>
    public bool ReadsMarkup { get => readsMarkup; set => Reshape(ref readsMarkup, value); }
    public TextAlign Align { get => align; set => Change(ref align, value); }
    public TextPlace Place { get => place; set => Change(ref place, value); }
    public bool Wraps { get => wraps; set => Change(ref wraps, value); }
    /// <summary>The smallest size to which a text shrinks that doesn't fit its rectangle; 0 never shrinks.</summary>
    public float MinimumSize { get => minimumSize; set => Change(ref minimumSize, value); }
    public Colour EdgeColour { get => edgeColour; set => Change(ref edgeColour, value); }
    /// <summary>Width of the stroke along the outline of the letters; half of it shows outside.</summary>
    public float EdgeWidth { get => edgeWidth; set => Change(ref edgeWidth, value); }
    /// <summary>1 is the usual distance of two lines.</summary>
    public float LineSpacing { get => lineSpacing; set => Change(ref lineSpacing, value); }

    /// <summary>What the text needs at full size: in one line, or wrapped in the width it has.</summary>
    public Vector2 PreferredSize => Shaped.Measure(wraps ? RectTransform.Width : float.MaxValue, lineSpacing);

    /// <summary>Shows these characters without making a string of them. The same ones again cost nothing.</summary>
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

    /// <summary>Grows with every change of the text.</summary>
    internal int TextVersion { get; private set; }

    /// <summary>Shows numbers that change often without making strings: "label.Write($"{minutes}:{seconds:00}")".</summary>
    public void Write(LabelInterpolatedStringHandler writing) => SetText(writing.Written);

    /// <summary>The text with every glyph in its place.</summary>
    internal TextLayout Arranged
    {
        get
        {
            var shaped = Shaped;
            shaped.Arrange(new(RectTransform.Min - new Vector2(scroll, 0), RectTransform.Size, align, place, wraps, lineSpacing, minimumSize));
            return shaped;
        }
    }

    TextLayout Shaped
    {
        get
        {
            if (!isShaped) layout.Shape(characters.AsSpan(0, length), new(size, weight), font ?? Font.Default, readsMarkup);
            isShaped = true;
            return layout;
        }
    }

    void Reshape<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isShaped = false;
        MarkChanged();
    }

    /// <summary>Fonts or their sharpness changed.</summary>
    internal static void ShapeAllAnew()
    {
        foreach (var label in Scenes.FindAll<Label>(inactiveToo: true))
        {
            label.isShaped = false;
            label.MarkChanged();
        }
    }

    // From places to triangles: all edges first, so that none covers a neighbour's face.

    /// <summary>A text so large that it fills a whole page is drawn less sharp.</summary>
    const float LeastSharpness = 0.1f;
    /// <summary>Indices have 16 bits; nobody reads as far as that.</summary>
    const int MostCorners = 60_000;

    AtlasPage? page;

    protected internal override Texture? Texture => page?.Texture;

    protected internal override void Build(MeshBuilder mesh)
    {
        var arranged = Arranged;
        if (arranged.Glyphs.IsEmpty) return;
        var sharpness = GlyphAtlas.Sharpness;
        var from = page ?? GlyphAtlas.Next(null);
        for (var tries = 0; !TryBuild(mesh, arranged, from, sharpness) && sharpness > LeastSharpness; tries++)
        {
            from = GlyphAtlas.Next(from);
            if (tries > 1) sharpness /= 2;
        }
        Use(from);
    }

    bool TryBuild(MeshBuilder mesh, TextLayout arranged, AtlasPage from, float sharpness)
    {
        mesh.Clear();
        mesh.Under.Clear();
        var edge = edgeColour.A > 0 ? edgeWidth * arranged.Scale : 0;
        var (face, under) = (Colour.Packed, edgeColour.WithAlpha(edgeColour.A * Colour.A).Packed);
        foreach (ref readonly var glyph in arranged.Glyphs)
        {
            if (mesh.Vertices.Count + mesh.Under.Vertices.Count > MostCorners) break;
            var key = new GlyphKey(glyph.Face.Id, glyph.Glyph, (ushort)Math.Clamp(MathF.Round(glyph.Size * sharpness), 1, 2000), 0);
            if (!from.TryGet(glyph.Face, key, out var picture)) return false;
            var colour = picture.IsColoured ? Colour.White.WithAlpha(Colour.A).Packed
                : glyph.Colour is { } own ? own.WithAlpha(own.A * Colour.A).Packed : face;
            Add(mesh, from, glyph, key, picture, colour);
            if (edge <= 0) continue;
            key = key with { EdgeQuarters = (ushort)MathF.Max(1, MathF.Round(edge * sharpness * 4)) };
            if (!from.TryGet(glyph.Face, key, out picture)) return false;
            Add(mesh.Under, from, glyph, key, picture, under);
        }
        return true;
    }

    static void Add(MeshBuilder mesh, AtlasPage from, in PlacedGlyph glyph, in GlyphKey key, in GlyphPicture picture, uint colour)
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
    protected override void OnDisabled() => Use(null);

    void Use(AtlasPage? next)
    {
        if (next == page) return;
        if (next != null) GlyphAtlas.Use(next);
        if (page != null) GlyphAtlas.Release(page);
        page = next;
    }

    // For those who write into a label of one line: where its characters are.

    float scroll;

    /// <summary>The edge before a character, in the label's own space. After the last one it is the end of the text.</summary>
    internal float GetCharacterX(int index) => Arranged.GetCharacterX(index);

    /// <summary>The character whose front edge is nearest.</summary>
    internal int IndexAt(float x)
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

    /// <summary>Moves a text that is too long within its rectangle, until a character can be seen.</summary>
    internal void ScrollTo(int index)
    {
        var (min, max) = (RectTransform.Min.X, RectTransform.Max.X);
        var line = Arranged.Lines[0];
        var (start, end) = (line.X, line.X + line.Width * Arranged.Scale);
        var before = scroll;
        if (end - start <= max - min) scroll = 0;
        else
        {
            var place = GetCharacterX(index);
            if (place < min) scroll -= MathF.Ceiling(min - place);
            else if (place > max) scroll += MathF.Ceiling(place - max);
            else if (end < max) scroll -= MathF.Min(max - end, min - start);
        }
        if (scroll != before) MarkChanged();
    }

    protected internal override void Cut(ref ClipRegion clip)
    {
        if (scroll != 0) Mask.Cut(ref clip, RectTransform.BoundsOnScreen(Canvas.CameraOf(Object)), 0);
    }
}
