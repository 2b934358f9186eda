using System.Numerics;

namespace Engine;

/// <summary>A value between two ends, set by pressing or dragging. Its parts move within their own parents.</summary>
public sealed class Slider : Selectable, IDragReady, IDrag, IMove
{
    const int KeySteps = 20;

    float value, minimum, maximum = 1, grip;
    bool wholeNumbers, isVertical;
    SceneObject? fillPart, handle;

    public float Value { get => Limit(value); set => Set(value, tells: true); }
    public float Minimum { get => minimum; set { minimum = value; Set(this.value, tells: true); } }
    public float Maximum { get => maximum; set { maximum = value; Set(this.value, tells: true); } }
    public bool WholeNumbers { get => wholeNumbers; set { wholeNumbers = value; Set(this.value, tells: true); } }
    /// <summary>From below to above, not from left to right.</summary>
    public bool IsVertical { get => isVertical; set { isVertical = value; Show(); } }
    /// <summary>Reaches from the low end to the value.</summary>
    public SceneObject? FillPart { get => fillPart; set { fillPart = value; Show(); } }
    /// <summary>Stands at the value.</summary>
    public SceneObject? Handle { get => handle; set { handle = value; Show(); } }

    public event Action<float>? ValueChanged;
    public void SetSilently(float value) => Set(value, tells: false);

    float Share => maximum > minimum ? (Value - minimum) / (maximum - minimum) : 0;

    float Limit(float wanted) => Math.Clamp(wholeNumbers ? MathF.Round(wanted) : wanted, minimum, MathF.Max(minimum, maximum));

    void Set(float wanted, bool tells)
    {
        // A template may tell the value before its limits.
        if (IsCreated) wanted = Limit(wanted);
        var changed = wanted != value;
        value = wanted;
        Show();
        if (changed && tells) SafeCall.Run(ValueChanged, value);
    }

    protected override void OnCreated() => Set(value, tells: false);

    void Show()
    {
        var low = isVertical ? Vector2.UnitY : Vector2.UnitX;
        var across = Vector2.One - low;
        if (fillPart?.Get<Image>() is { Kind: ImageKind.Filled } image) image.Fill = Share;
        else if (fillPart?.RectTransform is { } fill)
            fill.SetAnchors(fill.AnchorMin * across, fill.AnchorMax * across + low * Share, fill.OffsetMin, fill.OffsetMax);
        if (handle?.RectTransform is { } knob)
            knob.SetAnchors(knob.AnchorMin * across + low * Share, knob.AnchorMax * across + low * Share, knob.OffsetMin, knob.OffsetMax);
    }

    /// <summary>The rectangle along which the value runs.</summary>
    RectTransform Way => handle?.Parent?.RectTransform ?? fillPart?.Parent?.RectTransform ?? Object.RectTransform!;

    float ShareAt(Vector2 screenPoint)
    {
        var at = (Way.FromScreen(screenPoint) - Way.Min) / Vector2.Max(Way.Size, Vector2.One);
        return isVertical ? at.Y : at.X;
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsInteractable) return;
        // Held by its handle, the value must not jump to the finger.
        grip = handle?.RectTransform is { } knob && knob.Contains(pointer.Position) ? Share - ShareAt(pointer.Position) : 0;
        MoveTo(pointer);
    }

    public void OnDragReady(PointerEvent pointer) => pointer.DragThreshold = 0;

    public void OnDrag(PointerEvent pointer)
    {
        if (IsInteractable) MoveTo(pointer);
    }

    void MoveTo(PointerEvent pointer) => Value = minimum + (ShareAt(pointer.Position) + grip) * (maximum - minimum);

    public void OnMove(Vector2 direction)
    {
        var way = isVertical ? direction.Y : direction.X;
        if (IsInteractable) Value += way * (wholeNumbers ? MathF.Max(1, (maximum - minimum) / KeySteps) : (maximum - minimum) / KeySteps);
    }
}
