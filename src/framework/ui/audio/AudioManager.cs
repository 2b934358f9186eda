namespace GameFramework;

/// <summary>
/// Manages the sounds of the running game by their IDs, the player's volume settings, and the nodes that play sounds. Games play
/// sounds through <see cref="UIAudioManager"/> and <see cref="SceneAudioManager"/>.
/// </summary>
public sealed class AudioManager
{
    const int FirstNodeId = 1, NodeIdEnd = 10000;
    /// <summary>Volume from which the sound counts as switched on.</summary>
    const float FullVolume = 0.99f;

    static AudioManager? instance;

    readonly Dictionary<int, AudioCompositeBase> nodes = [];
    SceneObject? m_AudioRoot, listener;

    static AudioManager() => App.Exited += () => instance = null;

    public static AudioManager Instance => instance ??= new();

    /// <summary>
    /// Creates a node that plays sounds, below <paramref name="parent"/> or else below the root of all sounds. Returns null for an
    /// unknown type.
    /// </summary>
    public AudioCompositeBase? CreateNode(AudioCompositeType type, SceneObject? parent)
    {
        if (m_AudioRoot is not { IsAlive: true }) Log.Info("m_AudioRoot是空 播放音频");
        var root = GetOrCreateRoot();
        var id = Utils.RandomId(FirstNodeId, NodeIdEnd, [.. nodes.Keys]);
        AudioCompositeBase? node = type switch
        {
            AudioCompositeType.Single => new AudioSingle(parent ?? root, id, "single_" + id),
            AudioCompositeType.Sequence => new AudioSequence(parent ?? root, id, "sequence_" + id),
            AudioCompositeType.Parallel => new AudioParallel(parent ?? root, id, "parallel_" + id),
            _ => null,
        };
        return node == null ? null : nodes[id] = node;
    }

    SceneObject GetOrCreateRoot()
    {
        if (m_AudioRoot is { IsAlive: true }) return m_AudioRoot;
        m_AudioRoot = new("AudioRoot");
        m_AudioRoot.KeepAcrossScenes();
        MoveAudioListen(AudioMode.A2D);
        return m_AudioRoot;
    }

    public void DestroyNode(int nodeId)
    {
        if (nodes.Remove(nodeId, out var node)) node.Stop(0);
    }

    /// <summary>Stops all sounds and clears the sound table, so that the next game reads its own.</summary>
    public void ClearNode()
    {
        foreach (var node in nodes.Values.ToArray()) node.Stop(0);
        nodes.Clear();
        rows.Clear();
        isReady = false;
    }

    /// <summary>Whether the player has switched the sound on, which includes the music.</summary>
    public bool IsSoundOn { get => GlobalData.MusicGameVolume > FullVolume; set => SetGameVolume(value ? 1 : 0); }

    public void SetGameVolume(float volume)
    {
        SetMusicGameVolume(VoiceType.Music, volume);
        SetMusicGameVolume(VoiceType.Sound, volume);
    }

    /// <summary>Stores the volume of music or sounds, and applies it to everything that is playing.</summary>
    public void SetMusicGameVolume(VoiceType type, float volume)
    {
        if (type == VoiceType.Sound) GlobalData.SoundGameVolume = volume;
        else if (type == VoiceType.Music) GlobalData.MusicGameVolume = volume;
        MsgDispatcher.SendMessage(GlobalEventType.GlobalVolumeChange, type, volume);
    }

    /// <summary>Creates the audio listener if necessary. For 2D sounds, attaches it to the UI camera.</summary>
    public void MoveAudioListen(AudioMode mode)
    {
        if (listener is not { IsAlive: true }) SoundOutput.Listener = listener = new("AudioListener");
        if (mode == AudioMode.A2D && GameFrameEntry.HaveModule<UIModule>()?.UICamera is { IsAlive: true } camera) listener.SetParent(camera.Object);
    }

    public void Destroy()
    {
        SDKToolManager.Instance?.End();
        ClearNode();
        m_AudioRoot?.Destroy();
        listener?.Destroy();
        (m_AudioRoot, listener) = (null, null);
        UIAudioManager.Instance.Destroy();
    }

    // The game's sound table, and short sounds that the SDK plays from separate files.

    const string Table = "AudioConfig";

    readonly Dictionary<int, AudioData> rows = [];
    readonly Dictionary<string, float> onceLengths = [];
    readonly Dictionary<int, string> sdkPaths = [];
    bool isReady, isUseOnceAudio;

    /// <summary>Reads the sound table, once per game. Logs an error if the game's tables aren't loaded yet.</summary>
    public void InitAudioManager()
    {
        if (isReady) return;
        if (!ConfigRead.HasTables)
        {
            CLog.Error("Audio:配置文件AB资源为null");
            return;
        }
        CLog.AudioLog("Audio:设置音频数据");
        InitAudioManager(ConfigRead.ReadConfigList<AudioData>(Table) ?? []);
    }

    public void InitAudioManager(List<AudioData> sounds)
    {
        rows.Clear();
        sdkPaths.Clear();
        onceLengths.Clear();
        ConfigRead.AddRows(rows, sounds, static row => row.id, "音效表");
        isUseOnceAudio = sounds.Exists(static row => row.IsOnceAudio);
        if (isUseOnceAudio)
        {
            CLog.Log("检测到音频表中使用了OnceAudio音频开启OnceAudio配置加载");
            ConfigRead.readOnceAudioConfig(onceLengths);
        }
        isReady = true;
        PreloadSdkSounds();
        GetOrCreateRoot();
        MoveAudioListen(AudioMode.A2D);
    }

    void PreloadSdkSounds()
    {
        Log.Info("开始预加载音频");
        foreach (var row in rows.Values)
            if (row.IsOnceAudio) sdkPaths[row.id] = IContentLoader.Current.GetSdkSoundPath(row.ResPath);
        SDKToolManager.Instance?.PreloadEffect(string.Concat(sdkPaths.Values.Select(static path => path + ",")));
    }

    public AudioData? GetAudioData(int id) => rows.GetValueOrDefault(id);

    /// <summary>Returns the table row of a sound that is about to be played. Logs an error if it is missing. IDs of 0 and less mean no sound.</summary>
    internal AudioData? GetAudioDataOrLogError(int id)
    {
        var row = GetAudioData(id);
        if (row == null && id > 0 && isReady) CLog.Error($"The table {Table} has no sound {id}.");
        return row;
    }

    /// <summary>Returns the path of a sound that the SDK plays, or an empty string for all other sounds.</summary>
    public string GetAndroidAudioID(int id) => sdkPaths.GetValueOrDefault(id, "");

    /// <summary>Returns the duration of a separate sound file, in seconds. The SDK doesn't report when such a sound ends.</summary>
    public float GetOnceAudioDuration(string name)
    {
        if (!isUseOnceAudio) CLog.Error("isUseOnceAudio is false，should not be here OnceAudioName=" + name);
        else if (!onceLengths.ContainsKey(name)) CLog.Warning("OnceAudioName not exist name==" + name);
        return onceLengths.GetValueOrDefault(name);
    }
}
