using System.Numerics;

namespace Engine;

/// <summary>Lets the player choose a number between <see cref="Minimum"/> and <see cref="Maximum"/> by pressing or dragging.</summary>
public sealed class Slider : Selectable, IDragReady, IDrag, IMove
{
    const int KeySteps = 20;

    float value, minimum, maximum = 1, grip;
    bool wholeNumbers, isVertical;
    SceneObject? fillPart, handle;

    public float Value { get => ClampValue(value); set => SetValue(value, raisesEvent: true); }
    public float Minimum { get => minimum; set { minimum = value; SetValue(this.value, raisesEvent: true); } }
    public float Maximum { get => maximum; set { maximum = value; SetValue(this.value, raisesEvent: true); } }
    public bool WholeNumbers { get => wholeNumbers; set { wholeNumbers = value; SetValue(this.value, raisesEvent: true); } }
    /// <summary>Whether the value grows from bottom to top instead of from left to right.</summary>
    public bool IsVertical { get => isVertical; set { isVertical = value; ShowValue(); } }
    /// <summary>The bar that reaches from the minimum to the current value.</summary>
    public SceneObject? FillPart { get => fillPart; set { fillPart = value; ShowValue(); } }
    /// <summary>The knob, which is moved to the current value.</summary>
    public SceneObject? Handle { get => handle; set { handle = value; ShowValue(); } }

    public event Action<float>? ValueChanged;
    /// <summary>Sets the value without raising <see cref="ValueChanged"/>.</summary>
    public void SetValueSilently(float value) => SetValue(value, raisesEvent: false);

    float Share => maximum > minimum ? (Value - minimum) / (maximum - minimum) : 0;

    float ClampValue(float wanted) => Math.Clamp(wholeNumbers ? MathF.Round(wanted) : wanted, minimum, MathF.Max(minimum, maximum));

    void SetValue(float wanted, bool raisesEvent)
    {
        // A template may set the value before the limits, so the limits apply only once the slider has been created.
        if (IsCreated) wanted = ClampValue(wanted);
        var changed = wanted != value;
        value = wanted;
        ShowValue();
        if (changed && raisesEvent) SafeCall.Run(ValueChanged, value);
    }

    protected override void OnCreated() => SetValue(value, raisesEvent: false);

    void ShowValue()
    {
        var low = isVertical ? Vector2.UnitY : Vector2.UnitX;
        var across = Vector2.One - low;
        if (fillPart?.Get<Image>() is { Kind: ImageKind.Filled } image) image.Fill = Share;
        else if (fillPart?.RectTransform is { } fill)
            fill.SetAnchorsAndOffsets(fill.AnchorMin * across, fill.AnchorMax * across + low * Share, fill.OffsetMin, fill.OffsetMax);
        if (handle?.RectTransform is { } knob)
            knob.SetAnchorsAndOffsets(knob.AnchorMin * across + low * Share, knob.AnchorMax * across + low * Share, knob.OffsetMin, knob.OffsetMax);
    }

    /// <summary>The rectangle along which the handle moves: the parent of the handle or the bar.</summary>
    RectTransform Rail => handle?.Parent?.RectTransform ?? fillPart?.Parent?.RectTransform ?? Object.RectTransform!;

    float GetShareAt(Vector2 screenPoint)
    {
        var at = (Rail.FromScreen(screenPoint) - Rail.Min) / Vector2.Max(Rail.Size, Vector2.One);
        return isVertical ? at.Y : at.X;
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsInteractable) return;
        // When the player grabs the handle beside its centre, keep that distance, so that the value doesn't jump.
        grip = handle?.RectTransform is { } knob && knob.Contains(pointer.Position) ? Share - GetShareAt(pointer.Position) : 0;
        MoveToPointer(pointer);
    }

    public void OnDragReady(PointerEvent pointer) => pointer.DragThreshold = 0;

    public void OnDrag(PointerEvent pointer)
    {
        if (IsInteractable) MoveToPointer(pointer);
    }

    void MoveToPointer(PointerEvent pointer) => Value = minimum + (GetShareAt(pointer.Position) + grip) * (maximum - minimum);

    public void OnMove(Vector2 direction)
    {
        var way = isVertical ? direction.Y : direction.X;
        if (IsInteractable) Value += way * (wholeNumbers ? MathF.Max(1, (maximum - minimum) / KeySteps) : (maximum - minimum) / KeySteps);
    }
}
