namespace GameFramework;

/// <summary>
/// Scales a button or another control down while it is pressed. If <see cref="IsRepeating"/> is set, the control pulses each time
/// <see cref="OnHold"/> is called instead.
/// </summary>
public sealed class ButtonScale : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    const float PulseStep = 0.05f;
    static readonly Vector3 pressedScale = new(0.8f);

    public SceneObject? tweenTarget;
    /// <summary>Whether the control returns to its normal scale when the pointer enters or leaves it.</summary>
    public bool showHover;
    public float hoverDuration = 0.2f, pressedDuration = 0.1f;
    public bool IsRepeating;

    Vector3 restScale;
    bool showPressed = true, started, isPressed, holdReady = true;

    protected override void OnStart() => Initialise();

    void Initialise()
    {
        if (started) return;
        started = true;
        tweenTarget ??= Object;
        restScale = tweenTarget.LocalScale;
    }

    public void OnPointerEnter(PointerEvent pointer) => ScaleHover();
    public void OnPointerExit(PointerEvent pointer) => ScaleHover();

    public void OnPointerDown(PointerEvent pointer)
    {
        RefreshPressable();
        if (!IsRepeating) ScalePress(true);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (!IsRepeating) ScalePress(false);
    }

    /// <summary>Updates whether the control shrinks when it is pressed: only interactable controls do.</summary>
    public void RefreshPressable()
    {
        if ((Get<Button>() ?? Get<Selectable>()) is { } control) showPressed = control.IsInteractable;
    }

    /// <summary>Returns the control to its normal scale, which it also has while the pointer is over it.</summary>
    void ScaleHover()
    {
        if (!Enabled || !showHover || isPressed) return;
        Initialise();
        ScaleTo(restScale, hoverDuration);
    }

    void ScalePress(bool down)
    {
        isPressed = down;
        if (!Enabled || !showPressed) return;
        Initialise();
        ScaleTo(down ? restScale * pressedScale : restScale, pressedDuration);
    }

    [KnownOutside] public void OnHold()
    {
        if (!IsRepeating || !holdReady) return;
        Initialise();
        holdReady = false;
        ScaleTo(pressedScale, PulseStep).AddCompletionCallback(() => ScaleTo(Vector3.One, PulseStep).AddCompletionCallback(() => holdReady = true));
    }

    /// <summary>Scales the target in unscaled time, because menus must also respond while the game is paused.</summary>
    Tween ScaleTo(Vector3 scale, float seconds) => tweenTarget!.TweenScale(scale, seconds).SetEase(Ease.QuadInOut).IgnoreTimeScale();
}
