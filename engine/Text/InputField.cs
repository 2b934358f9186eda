namespace Engine;

/// <summary>One line that the player writes. Selected by a press; the keyboard then writes into it.</summary>
public sealed class InputField : Selectable, IPointerClick, IDrag, IDragFilter, IUpdateSelected, ISubmit
{
    const double DoubleClickTime = 0.35;

    readonly EditedText edited = new();
    Label? textPart, hint;
    TextCaret? caret;
    double lastPress = double.MinValue;

    public string Text
    {
        get => edited.Text;
        set
        {
            var before = edited.Text;
            edited.Set(value ?? "");
            Show(before);
        }
    }

    public Label? TextPart { get => textPart; set { textPart = value; Show(Text); } }
    /// <summary>Shown while the field is empty.</summary>
    public Label? Hint { get => hint; set { hint = value; Show(Text); } }
    /// <summary>In letters as the player counts them; 0 is no limit.</summary>
    public int MaximumLength { get => edited.MaximumLength; set { edited.MaximumLength = value; Text = Text; } }

    public event Action<string>? ValueChanged;
    /// <summary>The player pressed Enter.</summary>
    public event Action<string>? Submitted;

    internal EditedText Edited => edited;

    protected override void OnCreated() => Show(Text);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsInteractable) return;
        if (Clock.UnscaledTime - lastPress < DoubleClickTime) edited.SelectAll();
        else MoveTo(pointer, selects: Input.IsKeyDown(Key.Shift));
        lastPress = Clock.UnscaledTime;
    }

    /// <summary>A press here is no click on what the field lies on.</summary>
    public void OnPointerClick(PointerEvent pointer) { }

    /// <summary>Drags along the line select; others may scroll the list that the field is in.</summary>
    public bool WantsDrag(PointerEvent pointer)
    {
        var way = pointer.Position - pointer.PressPosition;
        return IsSelected && MathF.Abs(way.X) > MathF.Abs(way.Y);
    }

    public void OnDrag(PointerEvent pointer) => MoveTo(pointer, selects: true);

    void MoveTo(PointerEvent pointer, bool selects)
    {
        if (textPart == null) return;
        edited.MoveTo(textPart.IndexAt(textPart.RectTransform.FromScreen(pointer.Position).X), selects);
        ShowCaret();
    }

    public override void OnSelected()
    {
        base.OnSelected();
        if (textPart is { IsAlive: true }) caret = TextCaret.Add(textPart);
        ShowCaret();
    }

    public override void OnDeselected()
    {
        base.OnDeselected();
        caret?.Object.Destroy();
        caret = null;
    }

    public void OnUpdateSelected()
    {
        if (!IsInteractable) return;
        var before = edited.Text;
        if (Input.TypedText.Length > 0) edited.Insert(Input.TypedText);
        var (at, anchor) = (edited.Caret, edited.Anchor);
        for (var i = 0; i < Input.KeyEvents.Count; i++)
            if (Input.KeyEvents[i] is { Change: not KeyChange.Released } down)
                Press(down.Key, Input.IsKeyDown(Key.Shift), Input.IsKeyDown(Key.Control));
        if (edited.Text != before) Show(before);
        else if ((at, anchor) != (edited.Caret, edited.Anchor)) ShowCaret();
    }

    void Press(Key key, bool shift, bool control)
    {
        switch (key)
        {
            case Key.Backspace: edited.Delete(forwards: false); break;
            case Key.Delete: edited.Delete(forwards: true); break;
            case Key.Left: edited.Step(forwards: false, shift); break;
            case Key.Right: edited.Step(forwards: true, shift); break;
            case Key.Home: edited.MoveTo(0, shift); break;
            case Key.End: edited.MoveTo(edited.Text.Length, shift); break;
            case Key.A when control: edited.SelectAll(); break;
            case Key.C or Key.X when control && edited.Start < edited.End:
                Clipboard.Text = edited.Selected;
                if (key == Key.X) edited.Insert("");
                break;
            case Key.V when control: edited.Insert(Clipboard.Text); break;
        }
    }

    public void OnSubmit()
    {
        EventSystem.Current?.Select(null);
        SafeCall.Run(Submitted, Text);
    }

    void Show(string before)
    {
        if (textPart != null)
        {
            textPart.ReadsMarkup = false;
            textPart.Text = Text;
        }
        if (hint != null) hint.Enabled = Text.Length == 0;
        ShowCaret();
        if (IsCreated && before != Text) SafeCall.Run(ValueChanged, Text);
    }

    void ShowCaret()
    {
        if (textPart != null) caret?.Show(textPart, edited);
    }
}
