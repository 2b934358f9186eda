namespace Engine;

/// <summary>One line that the player writes. Selected by a press; the keyboard then writes into it.</summary>
public sealed partial class InputField : Selectable, IPointerClick, IUpdateSelected, ISubmit
{
    public void OnPointerClick(PointerEvent pointer) => throw new NotImplementedException();
    public void OnUpdateSelected() => throw new NotImplementedException();
    public void OnSubmit() => throw new NotImplementedException();
    public string Text { get; set; } = "";
    public Label? TextPart { get; set; }
    /// <summary>Shown while the field is empty.</summary>
    public Label? Hint { get; set; }
    public int MaximumLength { get; set; }
    public event Action<string>? ValueChanged;
    public event Action<string>? Submitted;
}
