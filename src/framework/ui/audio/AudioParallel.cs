namespace GameFramework;

/// <summary>Plays all sounds at once. A sound can't be stopped while its clip is still loading.</summary>
public sealed class AudioParallel(SceneObject parent, int nodeId, string name) : AudioCompositeBase(parent, nodeId, name)
{
    readonly Dictionary<int, AudioActionBase> playing = [];

    /// <summary>Plays a sound and returns its GUID, without waiting for the clip. Returns 0 if the sound's type is unknown.</summary>
    public int PlayOneAudio(int soundId)
    {
        AudioActionBase? sound = null;
        sound = NewAudio(getAudioType(soundId), soundId, OnStarted, OnEnded);
        sound?.Play();
        return sound?.GetAudioGuid() ?? 0;

        void OnStarted(int guid)
        {
            playing[guid] = sound!;
            PublishSoundStart(guid);
        }

        void OnEnded(int guid)
        {
            playing.Remove(guid);
            PublishSoundEnd(guid);
        }
    }

    public override int[]? Play(int[]? ids) => ids is { Length: > 0 } ? Array.ConvertAll(ids, PlayOneAudio) : null;

    /// <summary>Plays sounds on an object of the scene. All later sounds are played there as well.</summary>
    public override int[]? Play(SceneObject? holder, int[]? ids)
    {
        if (holder == null) return null;
        s_AudioRoot = holder;
        return Play(ids);
    }

    public override void Stop(int voiceType)
    {
        foreach (var (guid, sound) in playing.ToArray())
        {
            if (voiceType != 0 && voiceType != (int)sound.S_VoiceType) continue;
            sound.Stop();
            playing.Remove(guid);
        }
    }

    public SoundSource? GetSourceOfSound(int guid) => playing.GetValueOrDefault(guid)?.GetAudioSource();

    public override void StopByGUID(int guid)
    {
        if (!playing.TryGetValue(guid, out var sound)) return;
        sound.Stop();
        if (sound.IsDisposed) playing.Remove(guid);
    }

    public override void Pause(bool paused)
    {
        foreach (var sound in playing.Values) sound.Pause(paused);
    }

    public override void Destroy()
    {
        playing.Clear();
        base.Destroy();
    }
}
