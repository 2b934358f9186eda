using System.Numerics;

namespace Engine;

public enum TextAlign { Left, Centre, Right }
public enum TextPlace { Top, Middle, Bottom }

/// <summary>
/// Text in any script. Mark-up: &lt;b&gt;, &lt;i&gt;, &lt;color=#RRGGBB&gt;, &lt;size=30&gt;. An edge of its own colour keeps it readable.
/// </summary>
public partial class Label : Graphic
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
    public Vector2 PreferredSize => Shaped.Measure(wraps ? Area.Width : float.MaxValue, lineSpacing);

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
    public void Write(TextWriting writing) => SetText(writing.Written);

    /// <summary>The text with every glyph in its place.</summary>
    internal TextLayout Arranged
    {
        get
        {
            var shaped = Shaped;
            shaped.Arrange(new(Area.Min - new Vector2(scroll, 0), Area.Size, align, place, wraps, lineSpacing, minimumSize));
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
}
