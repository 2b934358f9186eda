/*
 * Detects the end of a sound by polling: SDK files end at a clock time computed when they start,
 * clips according to the state of their source. Both ways lead through `Stop`, which also reports
 * the end.
 */
namespace GameFramework;

/// <summary>A sound that plays once. Separate files are played by the SDK, which returns an ID but doesn't report the end.</summary>
public sealed class AudioOnceAction(SceneObject? root, int soundId, Action<int>? started, Action<int>? ended)
    : AudioActionBase(root, soundId, started, ended)
{
    float endPosition;
    bool isPaused;
    int nativeId;
    /// <summary>
    /// Null while a clip is loading. Comparisons with null are false, so the update can't end the
    /// sound before then.
    /// </summary>
    double? realTimeEnd;

    protected override bool EndsWithoutSource => true;

    protected override async Task OnPlay(AudioData row)
    {
        endPosition = row.EndTime;
        if (AudioManager.Instance.GetAndroidAudioID(row.id) is { Length: > 0 } file)
        {
            nativeId = SDKToolManager.Instance?.PlayEffect(file, false, 1, 0, FullVolume) ?? 0;
            realTimeEnd = Clock.RealTime + AudioManager.Instance.GetOnceAudioDuration(row.ResPath);
            return;
        }
        await LoadAndPlay(row, "once_", loops: false);
        if (HasSource || IsDisposed) return;
        CLog.Error("Android平台加载Clip为空 Path==" + row.ResPath);
        // Makes the next update after this moment end the sound, so that its player still receives
        // the end report.
        realTimeEnd = Clock.RealTime;
    }

    protected override void OnUpdate()
    {
        // With an end of 0, a source is over only when it stops playing without being paused.
        var isOver = HasSource
            ? endPosition > 0 && s_audioSource!.Time >= endPosition || !isPaused && !s_audioSource!.IsPlaying
            : Clock.RealTime > realTimeEnd;
        if (isOver) Stop();
    }

    protected override void OnPause(bool paused) => isPaused = paused;

    protected override void OnStop()
    {
        if (nativeId != 0) SDKToolManager.Instance?.StopEffect(nativeId);
        nativeId = 0;
        End();
    }

    public override void RefreshAudioVolume(VoiceType type, float volume)
    {
        if (nativeId != 0) SDKToolManager.Instance?.SetEffectsVolume(s_Vol * volume);
        else base.RefreshAudioVolume(type, volume);
    }
}
