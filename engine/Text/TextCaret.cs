/*
 * Show turns the caret and the selection into x coordinates of the label, OnFrame switches the
 * caret on and off, and BuildMesh draws both as quads. The coordinates are stored, not followed,
 * so Show must be called again once the text, caret or layout changes.
 */
using System.Numerics;

namespace Engine;

/// <summary>Draws the blinking caret of an input field and the background of the selected text. It is a child of the field's label.</summary>
sealed class TextCaret : Graphic
{
    const float Width = 3, BlinkTime = 0.5f;
    static readonly Colour shade = Colour.FromRgb(0x2E86F2, 0.35f);

    float at, from, to;
    double shownSince;
    bool isLit = true;

    public static TextCaret CreateForLabel(Label label)
    {
        var caret = new SceneObject("Caret", label.Object).Add<TextCaret>();
        caret.IsTouchable = false;
        caret.RectTransform.FillParent();
        return caret;
    }

    public void Show(Label label, EditedText text)
    {
        label.ScrollToCharacter(text.Caret);
        at = label.GetCharacterX(text.Caret);
        var other = label.GetCharacterX(text.Anchor);
        (from, to) = (MathF.Min(at, other), MathF.Max(at, other));
        Colour = label.Colour;
        // Restarts the blinking, so that the caret is lit right after each call.
        shownSince = Clock.UnscaledTime;
        isLit = true;
        MarkChanged();
    }

    protected override void OnFrame()
    {
        // Even intervals are lit: 0.7 seconds after Show gives 1, dark; 1.2 seconds gives 2, lit.
        var now = (int)((Clock.UnscaledTime - shownSince) / BlinkTime) % 2 == 0;
        if (now == isLit) return;
        isLit = now;
        MarkChanged();
    }

    protected internal override void BuildMesh(MeshBuilder mesh)
    {
        var (min, max) = (RectTransform.Min, RectTransform.Max);
        // Cuts the selection at the rectangle's sides. Without a selection both ends are equal and
        // no quad is added.
        if (to > from) mesh.AddQuad(new(MathF.Max(from, min.X), min.Y), new(MathF.Min(to, max.X), max.Y), default, default, shade.Packed);
        if (isLit) mesh.AddQuad(new(at - Width / 2, min.Y), new(at + Width / 2, max.Y), default, default, Colour.Packed);
    }
}
