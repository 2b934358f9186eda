using System.Numerics;

namespace Engine;

/// <summary>Animates the knob of a switch. It slides to the other end when the <see cref="Toggle"/> on the same object changes.</summary>
public sealed class SwitchLook : Component
{
    const float Time = 0.18f;

    Toggle? watched;
    Tween? moving;
    float share, wanted;

    /// <summary>The part that slides. The template places it in its "off" position.</summary>
    public SceneObject? Knob { get; set; }
    /// <summary>Distance by which the knob slides to the right when the toggle is switched on.</summary>
    public float Way { get; set; } = 50;

    protected override void OnEnabled()
    {
        watched = Get<Toggle>();
        if (watched == null) return;
        watched.StateChanged += OnStateChanged;
        wanted = watched.IsOn ? 1 : 0;
        MoveKnob(wanted);
    }

    protected override void OnDisabled()
    {
        if (watched != null) watched.StateChanged -= OnStateChanged;
        moving?.Kill();
    }

    void OnStateChanged()
    {
        var end = watched!.IsOn ? 1 : 0;
        if (end == wanted) return;
        wanted = end;
        moving?.Kill();
        moving = Tweens.TweenValue(this, () => share, MoveKnob, end, Time).SetEase(Ease.BackOut).IgnoreTimeScale();
    }

    void MoveKnob(float now)
    {
        if (Knob?.RectTransform is { } knob) knob.AnchoredPosition += new Vector2((now - share) * Way, 0);
        share = now;
    }
}
