namespace GameFramework;

/// <summary>A sound that loops, and fades out and in again at each repetition.</summary>
public sealed class AudioLoopFadeAction(SceneObject? root, int soundId, Action<int>? started, Action<int>? ended)
    : AudioFadingAction(root, soundId, started, ended)
{
    bool isTurning;
    int start;

    protected override Task OnPlay(AudioData row)
    {
        start = row.StartTime;
        return PlaySoftly(row, "loopFade_", loops: true);
    }

    protected override void OnUpdate()
    {
        if (isTurning || IsLeaving || !IsAtFadePoint) return;
        isTurning = true;
        FadeOut(Turn);
    }

    void Turn()
    {
        isTurning = false;
        // Without an end time in the table, the clip loops by itself.
        if (HasOwnEnd) s_audioSource!.Time = start;
        FadeIn();
    }
}
