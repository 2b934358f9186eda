using System.Numerics;

namespace Engine;

public enum TextAlign { Left, Centre, Right }
public enum TextPlace { Top, Middle, Bottom }

/// <summary>
/// Text in any script. Mark-up: &lt;b&gt;, &lt;i&gt;, &lt;color=#RRGGBB&gt;, &lt;size=30&gt;. An edge of its own colour keeps it readable.
/// </summary>
public partial class Label : Graphic
{
    protected internal override void Build(MeshBuilder mesh) => throw new NotImplementedException();
    public string Text { get; set; } = "";
    public Font? Font { get; set; }
    public float Size { get; set; }
    /// <summary>400 is plain, 900 heavy.</summary>
    public int Weight { get; set; }
    public TextAlign Align { get; set; }
    public TextPlace Place { get; set; }
    public bool Wraps { get; set; }
    /// <summary>The smallest size to which a text shrinks that doesn't fit; 0 never shrinks.</summary>
    public float MinimumSize { get; set; }
    public Colour EdgeColour { get; set; }
    public float EdgeWidth { get; set; }
    public float LineSpacing { get; set; }
    /// <summary>What the text needs, laid out in the width it has.</summary>
    public Vector2 PreferredSize => throw new NotImplementedException();
}

/// <summary>A choice of font families; the first installed one that has a letter draws it.</summary>
public sealed class Font : Asset
{
    public List<string> Families { get; init; } = [];
}
