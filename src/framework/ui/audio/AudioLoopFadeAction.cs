namespace GameFramework;

/// <summary>Plays again and again, softly out and in at every turn.</summary>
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
        // A clip that plays to its own end turns by itself.
        if (HasOwnEnd) s_audioSource!.Time = start;
        FadeIn();
    }
}
