namespace GameFramework;

/// <summary>Base class of sounds that fade in and out.</summary>
public abstract class AudioFadingAction(SceneObject? root, int soundId, Action<int>? started, Action<int>? ended)
    : AudioActionBase(root, soundId, started, ended)
{
    const float FadeTime = 1;

    float peak, endPosition;
    bool isStopping;
    Tween? fade;

    public override bool IsFadingOut => isStopping;
    protected bool HasEndTime => endPosition > 0;

    protected async Task PlayWithFadeIn(AudioData row, string kind, bool loops)
    {
        endPosition = row.EndTime;
        await LoadAndPlay(row, kind, loops, isSilent: true);
        if (!HasSource) return;
        peak = FullVolume;
        FadeIn();
    }

    /// <summary>Whether the sound has reached the position where it must start to fade out, to be silent at its end.</summary>
    protected bool IsAtFadePoint =>
        HasSource && (HasEndTime || s_audioSource!.IsPlaying) && s_audioSource!.Time >= (HasEndTime ? endPosition : s_audioSource.Clip!.Length) - FadeTime;

    protected void FadeIn() => Fade(from: 0, to: 1);
    protected void FadeOut(Action then) => Fade(from: 1, to: 0).AddCompletionCallback(then);

    Tween Fade(float from, float to)
    {
        fade?.Kill();
        return fade = Tweens.TweenValue(s_audioSource!, static _ => 0, (source, share) => source.Volume = peak * share, to, FadeTime)
            .SetAndApplyStart(from).SetEase(Ease.Linear).IgnoreTimeScale();
    }

    /// <summary>Fades the sound out. If it is already fading out, stops it immediately and doesn't report its end.</summary>
    protected override void OnStop()
    {
        if (isStopping) Dispose();
        else if (!HasSource) End();
        else
        {
            isStopping = true;
            peak = s_audioSource!.Volume;
            FadeOut(End);
        }
    }

    public override void RefreshAudioVolume(VoiceType type, float volume)
    {
        if (type == S_VoiceType) peak = s_Vol * volume;
        base.RefreshAudioVolume(type, volume);
    }

    protected override void OnDispose() => fade?.Kill();
}
