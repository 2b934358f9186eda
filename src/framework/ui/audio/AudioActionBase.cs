namespace GameFramework;

/// <summary>
/// Plays one sound: loads its clip, follows the player's volume setting, and ends by itself or when it is stopped. Reports its start
/// and its end to its player, with its GUID.
/// </summary>
public abstract class AudioActionBase
{
    static int lastGuid;

    // The prefix "s_" doesn't mean that a field is static.
    readonly Action<int>? s_StartCall, s_EndCall;
    readonly SceneObject? s_AudioRoot;
    readonly int s_AudioId, s_AudioGuid = ++lastGuid, s_UpdateId;
    bool hasBegun;
    string? loadedClip;

    protected AudioActionBase(SceneObject? root, int soundId, Action<int>? started, Action<int>? ended)
    {
        (s_AudioRoot, s_AudioId, s_StartCall, s_EndCall) = (root, soundId, started, ended);
        s_UpdateId = UpdateManager.AddHandle(Update);
        MsgDispatcher.AddEventListener(GlobalEventType.GlobalVolumeChange, OnGlobalVolumeChange);
    }

    protected SoundSource? s_audioSource { get; private set; }
    protected float s_Vol { get; private set; } = 1;

    /// <summary>Whether the sound has a source. The source may have been destroyed together with its parent.</summary>
    protected bool HasSource => s_audioSource is { IsAlive: true };
    public VoiceType S_VoiceType { get; private set; }
    public bool IsDisposed { get; private set; }
    /// <summary>Whether the sound has been stopped, but is still fading out.</summary>
    public virtual bool IsFadingOut => false;

    public int GetAudioGuid() => s_AudioGuid;
    public SoundSource? GetAudioSource() => s_audioSource;
    [KnownOutside] public bool IsPlaying() => HasSource && s_audioSource!.IsPlaying;
    [KnownOutside] public bool Mute { set { if (HasSource) s_audioSource!.IsMuted = value; } }

    public float GetSettingVolume() => S_VoiceType switch
    {
        VoiceType.Sound => GlobalData.SoundGameVolume,
        VoiceType.Music => GlobalData.MusicGameVolume,
        _ => 1,
    };

    protected float FullVolume => s_Vol * GetSettingVolume();

    /// <summary>Starts the sound. Further calls do nothing. A sound that can't be played is disposed of, and doesn't report its end.</summary>
    public async void Play()
    {
        if (hasBegun) return;
        hasBegun = true;
        if (AudioManager.Instance.GetAudioDataOrLogError(s_AudioId) is not { } row || s_AudioRoot is not { IsAlive: true })
        {
            Dispose();
            return;
        }
        (s_Vol, S_VoiceType) = (row.Volume, row.VoiceType);
        await OnPlay(row);
        if (s_audioSource != null) s_StartCall?.Invoke(s_AudioGuid);
        else if (!EndsWithoutSource) Dispose();
    }

    /// <summary>Whether <see cref="OnUpdate"/> also ends a sound without a source. Otherwise <see cref="Play"/> disposes of such a sound immediately.</summary>
    protected virtual bool EndsWithoutSource => false;

    [KnownOutside] public void Pause(bool paused)
    {
        if (!HasSource) return;
        if (paused) s_audioSource!.Pause();
        else s_audioSource!.Resume();
        OnPause(paused);
    }

    public void Stop()
    {
        if (!IsDisposed) OnStop();
    }

    public void Dispose()
    {
        if (IsDisposed) return;
        IsDisposed = true;
        UpdateManager.RemoveHandleById(s_UpdateId);
        MsgDispatcher.RemoveEventListener(GlobalEventType.GlobalVolumeChange, OnGlobalVolumeChange);
        OnDispose();
        AudioResLoader.DestroyAudioSource(s_audioSource);
        s_audioSource = null;
        if (loadedClip != null) AudioResLoader.UnLoadAudioClip(loadedClip);
    }

    /// <summary>Reports the end of the sound to its player, and disposes of the sound.</summary>
    protected void End()
    {
        try { s_EndCall?.Invoke(s_AudioGuid); }
        finally { Dispose(); }
    }

    void Update()
    {
        // UpdateManager may call a removed handler once more.
        if (IsDisposed) return;
        if (s_audioSource is { IsAlive: false }) End();
        else OnUpdate();
    }

    /// <summary>
    /// Loads the clip and plays it. Doesn't create a source if there is no such clip, or if the sound was stopped while the clip was loading.
    /// </summary>
    protected async Task LoadAndPlay(AudioData row, string kind, bool loops, bool isSilent = false)
    {
        loadedClip = row.ResPath;
        var clip = await AudioResLoader.LoadAudioClip(row.ResPath);
        if (clip == null || IsDisposed) return;
        if (AudioResLoader.CreateAudioSource(s_AudioRoot, kind + s_AudioGuid) is not { } source)
        {
            Dispose();
            return;
        }
        (source.Clip, source.Volume, source.Loops) = (clip, isSilent ? 0 : FullVolume, loops);
        source.Spatial = row.Atype == (int)AudioMode.A2D ? 0 : 1;
        source.Time = row.StartTime;
        source.Play();
        s_audioSource = source;
    }

    void OnGlobalVolumeChange(object?[]? args)
    {
        if (args.TryRead(out VoiceType type, out float volume)) RefreshAudioVolume(type, volume);
    }

    public virtual void RefreshAudioVolume(VoiceType type, float volume)
    {
        if (type == S_VoiceType && HasSource) s_audioSource!.Volume = s_Vol * volume;
    }

    protected abstract Task OnPlay(AudioData row);
    [KnownOutside] protected virtual void OnPause(bool paused) { }
    protected abstract void OnStop();
    protected virtual void OnUpdate() { }
    protected virtual void OnDispose() { }
}
