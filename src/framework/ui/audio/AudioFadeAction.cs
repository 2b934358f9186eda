namespace GameFramework;

/// <summary>A sound that plays once, and fades in and out.</summary>
public sealed class AudioFadeAction(SceneObject? root, int soundId, Action<int>? started, Action<int>? ended)
    : AudioFadingAction(root, soundId, started, ended)
{
    protected override Task OnPlay(AudioData row) => PlayWithFadeIn(row, "fade_", loops: false);

    protected override void OnUpdate()
    {
        if (!IsFadingOut && IsAtFadePoint) Stop();
    }
}
