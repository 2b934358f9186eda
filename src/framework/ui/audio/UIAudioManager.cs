namespace GameFramework;

/// <summary>Plays the game's music and sounds by their IDs.</summary>
public sealed class UIAudioManager
{
    /// <summary>Minimum time between two starts of the same short sound, in seconds. Closer together, they would only add up to a louder one.</summary>
    const double LeastInterval = 0.05;
    const float LowestPitch = 0.94f, HighestPitch = 1.06f;

    static UIAudioManager? instance;

    readonly Dictionary<AudioData, ShortSound> shortSounds = [];
    AudioCompositeBase? parallel, sequence, single;

    static UIAudioManager() => App.Exited += () => instance = null;

    public static UIAudioManager Instance => instance ??= new();

    /// <summary>
    /// Plays sounds. With <see cref="AudioCompositeType.Parallel"/>, returns their GUIDs, by which they can be stopped. Returns null for all other types.
    /// </summary>
    public int[]? Play(AudioCompositeType type, int[]? ids) => type switch
    {
        AudioCompositeType.Parallel => GetOrCreateNode(ref parallel, type)?.Play(ids),
        AudioCompositeType.Sequence => GetOrCreateNode(ref sequence, type)?.Play(ids),
        AudioCompositeType.Single => GetOrCreateNode(ref single, type)?.Play(ids),
        _ => null,
    };

    /// <summary>
    /// Plays a short sound that is repeated often, such as a blow or a shot, with a slightly random pitch. It can't be stopped, so it
    /// needs no node, and its clip stays loaded for the next time.
    /// </summary>
    public void PlayShort(int id)
    {
        if (AudioManager.Instance.GetAudioDataOrLogError(id) is not { } row) return;
        if (!shortSounds.TryGetValue(row, out var sound) || sound.Clip is { IsAlive: false }) LoadAndPlayShortSound(row);
        else if (sound.Clip != null && Clock.UnscaledTime - sound.LastStart >= LeastInterval)
        {
            sound.LastStart = Clock.UnscaledTime;
            SoundOutput.PlayOnce(sound.Clip, row.Volume * GlobalData.SoundGameVolume, Utils.Random(LowestPitch, HighestPitch));
        }
    }

    async void LoadAndPlayShortSound(AudioData row)
    {
        var sound = shortSounds[row] = new();
        sound.Clip = await AudioResLoader.LoadAudioClip(row.ResPath);
        PlayShort(row.id);
    }

    static AudioCompositeBase? GetOrCreateNode(ref AudioCompositeBase? node, AudioCompositeType type) => node ??= AudioManager.Instance.CreateNode(type, null);

    [KnownOutside] public void StopAll()
    {
        foreach (var node in (AudioCompositeBase?[])[parallel, sequence, single]) node?.Stop(0);
        (parallel, sequence, single) = (null, null, null);
    }

    [KnownOutside] public void PauseAll(bool paused)
    {
        foreach (var node in (AudioCompositeBase?[])[parallel, sequence, single]) node?.Pause(paused);
    }

    [KnownOutside] public void PauseParallerNode(bool paused) => parallel?.Pause(paused);
    public void StopParallelAudioByGUID(int guid) => parallel?.StopByGUID(guid);
    /// <summary>Returns the source of a sound that was played with <see cref="AudioCompositeType.Parallel"/>, or null if it isn't playing.</summary>
    public SoundSource? GetSourceOfParallelSound(int guid) => (parallel as AudioParallel)?.GetSourceOfSound(guid);

    /// <summary>Stops all parallel sounds of one <see cref="VoiceType"/>, or of every type if <paramref name="voiceType"/> is 0.</summary>
    public void StopParallelNode(int voiceType)
    {
        CLog.AudioLog($"StopParallelNode==StopParallelNode[{voiceType}]");
        parallel?.Stop(voiceType);
    }

    /// <summary>Stops the single sound if <paramref name="stop"/> is true. The next one is played by a new node.</summary>
    [KnownOutside] public void StopSingleNode(bool stop)
    {
        if (!stop) return;
        single?.Stop(0);
        single = null;
    }

    public void Destroy() => instance = null;

    sealed class ShortSound
    {
        /// <summary>The clip of the sound. Null while it is loading, and if there is no such clip.</summary>
        public SoundClip? Clip;
        /// <summary>Time of the last start, in seconds of unscaled game time.</summary>
        public double LastStart = double.NegativeInfinity;
    }
}
