namespace Engine;

/// <summary>Enlarges a label for a moment when its text changes. A new jump starts only after the previous one, however fast a number counts up.</summary>
public sealed class JumpLook : Component
{
    const float LargestScale = 1.22f, Time = 0.24f;

    Label? label;
    Tween? jumping;
    int seen;
    bool isNew;

    protected override void OnEnabled()
    {
        label = Get<Label>();
        isNew = true;
    }

    protected override void OnLateFrame()
    {
        if (label == null || label.TextVersion == seen || jumping is { IsPlaying: true }) return;
        seen = label.TextVersion;
        // The first text of a newly shown label is no change, so it doesn't jump.
        if (!isNew) Jump();
        isNew = false;
    }

    /// <summary>Starts the animation. The same tween is reused, because a counting number jumps again and again.</summary>
    void Jump()
    {
        jumping?.Restart();
        if (jumping is not { IsPlaying: true }) jumping = Object.TweenScale(1, Time).SetAndApplyStart(new(LargestScale)).IgnoreTimeScale().SetReusable();
    }
}
