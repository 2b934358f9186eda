/*
 * Connects presses, drags and keys to an EditedText, which holds the text, caret and selection.
 * Handlers change that state first; then ShowTextAndReportChange copies it to the label, the hint
 * and the caret and raises ValueChanged, or UpdateCaret alone runs if only the caret moved. The
 * visible caret is created on selection and destroyed on deselection, so code that runs at other
 * times must expect it to be null.
 */
namespace Engine;

/// <summary>A single-line text field. A press selects it, and the keyboard then writes into it.</summary>
public sealed class InputField : Selectable, IPointerClick, IDrag, IDragFilter, IUpdateSelected, ISubmit
{
    const double DoubleClickTime = 0.35;

    readonly EditedText edited = new();
    Label? textPart, hint;
    TextCaret? caret;
    /// <summary>
    /// So far in the past that the first press can't count as the second half of a double click.
    /// </summary>
    double lastPress = double.MinValue;

    public string Text
    {
        get => edited.Text;
        set
        {
            var before = edited.Text;
            edited.SetText(value ?? "");
            ShowTextAndReportChange(before);
        }
    }

    /// <summary>
    /// Passes the current text as the previous one, so the new label is filled without raising
    /// ValueChanged.
    /// </summary>
    public Label? TextPart { get => textPart; set { textPart = value; ShowTextAndReportChange(Text); } }
    /// <summary>The label that is shown while the field is empty.</summary>
    public Label? Hint { get => hint; set { hint = value; ShowTextAndReportChange(Text); } }
    /// <summary>The largest number of visible letters, or 0 for no limit.</summary>
    public int MaximumLength { get => edited.MaximumLength; set { edited.MaximumLength = value; Text = Text; } }

    public event Action<string>? ValueChanged;
    /// <summary>Raised with the text when the player presses Enter.</summary>
    public event Action<string>? Submitted;

    protected override void OnCreated() => ShowTextAndReportChange(Text);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsInteractable) return;
        // Unscaled time keeps double clicks working while the game's time is slowed or stopped.
        // The second press is stored too, so a quick third one selects everything again.
        if (Clock.UnscaledTime - lastPress < DoubleClickTime) edited.SelectAll();
        else MoveCaretToPointer(pointer, selects: Input.IsKeyDown(Key.Shift));
        lastPress = Clock.UnscaledTime;
    }

    /// <summary>Handles the click without any action, so that it doesn't reach a button behind the field.</summary>
    public void OnPointerClick(PointerEvent pointer) { }

    /// <summary>Accepts horizontal drags, which select text. Others may scroll the list that contains the field.</summary>
    public bool WantsDrag(PointerEvent pointer)
    {
        // Measured from the press, not from the last frame: 12 to the right and 5 down selects
        // text, 5 to the right and 12 down doesn't.
        var way = pointer.Position - pointer.PressPosition;
        return IsSelected && MathF.Abs(way.X) > MathF.Abs(way.Y);
    }

    public void OnDrag(PointerEvent pointer) => MoveCaretToPointer(pointer, selects: true);

    void MoveCaretToPointer(PointerEvent pointer, bool selects)
    {
        if (textPart == null) return;
        edited.MoveCaret(textPart.FindNearestCharacterIndex(textPart.RectTransform.FromScreen(pointer.Position).X), selects);
        UpdateCaret();
    }

    public override void OnSelected()
    {
        base.OnSelected();
        if (textPart is { IsAlive: true }) caret = TextCaret.CreateForLabel(textPart);
        UpdateCaret();
    }

    public override void OnDeselected()
    {
        base.OnDeselected();
        caret?.Object.Destroy();
        caret = null;
    }

    public void OnFrameWhileSelected()
    {
        if (!IsInteractable) return;
        // Read before typed text and keys are applied, so several edits in one frame raise
        // ValueChanged at most once, and none if they cancel each other out.
        var before = edited.Text;
        // Typed text goes in before the keys are handled, so a Backspace in the same frame acts on
        // the text that already includes it.
        if (Input.TypedText.Length > 0) edited.ReplaceSelection(Input.TypedText);
        var (at, anchor) = (edited.Caret, edited.Anchor);
        for (var i = 0; i < Input.KeyEvents.Count; i++)
            if (Input.KeyEvents[i] is { Change: not KeyChange.Released } down)
                HandleKey(down.Key, Input.IsKeyDown(Key.Shift), Input.IsKeyDown(Key.Control));
        if (edited.Text != before) ShowTextAndReportChange(before);
        else if ((at, anchor) != (edited.Caret, edited.Anchor)) UpdateCaret();
    }

    void HandleKey(Key key, bool shift, bool control)
    {
        switch (key)
        {
            case Key.Backspace: edited.DeleteSelectionOrLetter(forwards: false); break;
            case Key.Delete: edited.DeleteSelectionOrLetter(forwards: true); break;
            case Key.Left: edited.MoveCaretByLetter(forwards: false, shift); break;
            case Key.Right: edited.MoveCaretByLetter(forwards: true, shift); break;
            case Key.Home: edited.MoveCaret(0, shift); break;
            case Key.End: edited.MoveCaret(edited.Text.Length, shift); break;
            case Key.A when control: edited.SelectAll(); break;
            // Without a selection the clipboard keeps its content. Cutting copies first, because
            // the replacement removes the selected text.
            case Key.C or Key.X when control && edited.Start < edited.End:
                Clipboard.Text = edited.Selected;
                if (key == Key.X) edited.ReplaceSelection("");
                break;
            case Key.V when control: edited.ReplaceSelection(Clipboard.Text); break;
        }
    }

    public void OnSubmit()
    {
        // Deselects before raising the event, so a handler that selects another field, or this one
        // again, isn't undone afterwards.
        EventSystem.Current?.Select(null);
        SafeCall.Run(Submitted, Text);
    }

    /// <summary>
    /// Callers pass the text from before their change; passing the current text only refreshes the
    /// display.
    /// </summary>
    void ShowTextAndReportChange(string before)
    {
        if (textPart != null)
        {
            textPart.ReadsMarkup = false;
            textPart.Text = Text;
        }
        if (hint != null) hint.Enabled = Text.Length == 0;
        UpdateCaret();
        // Comes last because a handler may set Text again: that nested call then shows the newer
        // text, and nothing here overwrites it. Changes before the component is created raise no
        // event.
        if (IsCreated && before != Text) SafeCall.Run(ValueChanged, Text);
    }

    void UpdateCaret()
    {
        if (textPart != null) caret?.Show(textPart, edited);
    }
}
