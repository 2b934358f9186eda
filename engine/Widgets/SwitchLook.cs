using System.Numerics;

namespace Engine;

/// <summary>The look of a switch: its knob slides to the other end when the toggle beside it turns.</summary>
public sealed class SwitchLook : Component
{
    const float Time = 0.18f;

    Toggle? watched;
    Tween? moving;
    float share, wanted;

    /// <summary>Stands where it belongs while the toggle is off.</summary>
    public SceneObject? Knob { get; set; }
    /// <summary>How far to the right it stands while on.</summary>
    public float Way { get; set; } = 50;

    protected override void OnEnabled()
    {
        watched = Get<Toggle>();
        if (watched == null) return;
        watched.StateChanged += Follow;
        wanted = watched.IsOn ? 1 : 0;
        MoveTo(wanted);
    }

    protected override void OnDisabled()
    {
        if (watched != null) watched.StateChanged -= Follow;
        moving?.Kill();
    }

    void Follow()
    {
        var end = watched!.IsOn ? 1 : 0;
        if (end == wanted) return;
        wanted = end;
        moving?.Kill();
        moving = Tweens.TweenValue(this, () => share, MoveTo, end, Time).SetEase(Ease.BackOut).SetUnscaled();
    }

    void MoveTo(float now)
    {
        if (Knob?.RectTransform is { } knob) knob.AnchoredPosition += new Vector2((now - share) * Way, 0);
        share = now;
    }
}
