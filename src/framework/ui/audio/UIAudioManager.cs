namespace GameFramework;

/// <summary>Plays the game's music and sounds by their numbers.</summary>
[KnownOutside]
public sealed class UIAudioManager
{
    static UIAudioManager? instance;

    /// <summary>None while it is on its way, and where there is none.</summary>
    readonly Dictionary<AudioData, SoundClip?> shortClips = [];
    AudioCompositeBase? parallel, sequence, single;

    static UIAudioManager() => App.Exited += () => instance = null;

    public static UIAudioManager Instance => instance ??= new();

    /// <summary>Parallel sounds get numbers by which they can be stopped.</summary>
    public int[]? Play(AudioCompositeType type, int[]? ids) => type switch
    {
        AudioCompositeType.Parallel => GetOrCreateNode(ref parallel, type)?.Play(ids),
        AudioCompositeType.Sequence => GetOrCreateNode(ref sequence, type)?.Play(ids),
        AudioCompositeType.Single => GetOrCreateNode(ref single, type)?.Play(ids),
        _ => null,
    };

    /// <summary>A blow or a shot among many: nobody stops it, so it needs no player, and its clip stays for the next one.</summary>
    public void PlayShort(int id)
    {
        if (AudioManager.Instance.GetRequiredAudioData(id) is not { } row) return;
        if (!shortClips.TryGetValue(row, out var clip) || clip is { IsAlive: false }) FetchShort(row);
        else if (clip != null) SoundOutput.PlayOnce(clip, row.Volume * GlobalData.SoundGameVolume);
    }

    async void FetchShort(AudioData row)
    {
        shortClips[row] = null;
        shortClips[row] = await AudioResLoader.LoadAudioClip(row.ResPath);
        PlayShort(row.id);
    }

    static AudioCompositeBase? GetOrCreateNode(ref AudioCompositeBase? node, AudioCompositeType type) => node ??= AudioManager.Instance.CreateNode(type, null);

    public void StopAll()
    {
        foreach (var node in (AudioCompositeBase?[])[parallel, sequence, single]) node?.Stop(0);
        (parallel, sequence, single) = (null, null, null);
    }

    public void PauseAll(bool paused)
    {
        foreach (var node in (AudioCompositeBase?[])[parallel, sequence, single]) node?.Pause(paused);
    }

    public void PauseParallerNode(bool paused) => parallel?.Pause(paused);
    public void StopParallelAudioByGUID(int guid) => parallel?.StopByGUID(guid);

    /// <summary>All parallel sounds of one <see cref="VoiceType"/>, or of any for 0.</summary>
    public void StopParallelNode(int voiceType)
    {
        CLog.AudioLog($"StopParallelNode==StopParallelNode[{voiceType}]");
        parallel?.Stop(voiceType);
    }

    /// <summary>The next single sound gets a new player.</summary>
    public void StopSingleNode(bool stop)
    {
        if (!stop) return;
        single?.Stop(0);
        single = null;
    }

    public void Destroy() => instance = null;
}
