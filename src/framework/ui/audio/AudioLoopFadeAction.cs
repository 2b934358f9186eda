namespace GameFramework;

/// <summary>A sound that loops, and fades out and in again at each repetition.</summary>
public sealed class AudioLoopFadeAction(SceneObject? root, int soundId, Action<int>? started, Action<int>? ended)
    : AudioFadingAction(root, soundId, started, ended)
{
    bool isRepeating;
    int start;

    protected override Task OnPlay(AudioData row)
    {
        start = row.StartTime;
        return PlayWithFadeIn(row, "loopFade_", loops: true);
    }

    protected override void OnUpdate()
    {
        if (isRepeating || IsFadingOut || !IsAtFadePoint) return;
        isRepeating = true;
        FadeOut(StartRepetition);
    }

    void StartRepetition()
    {
        isRepeating = false;
        // Without an end time in the table, the clip loops by itself.
        if (HasEndTime) s_audioSource!.Time = start;
        FadeIn();
    }
}
