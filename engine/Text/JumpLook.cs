namespace Engine;

/// <summary>Lets a label jump a little when its text changes, once at a time however fast a number runs.</summary>
public sealed class JumpLook : Component
{
    const float Height = 1.22f, Time = 0.24f;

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
        // What a window shows when it comes has not changed.
        if (!isNew) Jump();
        isNew = false;
    }

    /// <summary>A running number jumps all the time: one tween does for all of it.</summary>
    void Jump()
    {
        jumping?.Restart();
        if (jumping is not { IsPlaying: true }) jumping = Object.TweenScale(1, Time).From(new(Height)).SetUnscaled().SetReusable();
    }
}
