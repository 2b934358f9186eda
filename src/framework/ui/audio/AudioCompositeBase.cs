namespace GameFramework;

/// <summary>A node that plays sounds. Its subclass decides how several sounds are combined.</summary>
public abstract class AudioCompositeBase(SceneObject parent, int nodeId, string name)
{
    /// <summary>Parent object of the sources of all sounds that are played by this node.</summary>
    protected SceneObject? s_AudioRoot = Utils.NewSceneObject(parent, name);

    [KnownOutside] public int GetNodeId() => nodeId;

    /// <summary>Creates a sound. Returns null if its type is unknown.</summary>
    public AudioActionBase? NewAudio(AudioActionType type, int soundId, Action<int>? started, Action<int>? ended) => type switch
    {
        AudioActionType.Once => new AudioOnceAction(s_AudioRoot, soundId, started, ended),
        AudioActionType.Loop => new AudioLoopAction(s_AudioRoot, soundId, started, ended),
        AudioActionType.Fade => new AudioFadeAction(s_AudioRoot, soundId, started, ended),
        AudioActionType.LoopFade => new AudioLoopFadeAction(s_AudioRoot, soundId, started, ended),
        _ => null,
    };

    public static AudioActionType getAudioType(int soundId) =>
        AudioManager.Instance.GetAudioData(soundId) is { } row ? (AudioActionType)row.Ptype : AudioActionType.Once;

    protected static void PublishSoundStart(int guid) => MsgDispatcher.SendMessage(GlobalEventType.AudioPlayStart, guid);
    protected static void PublishSoundEnd(int guid) => MsgDispatcher.SendMessage(GlobalEventType.AudioPlayEnd, guid);

    public virtual void StopByGUID(int guid) { }
    /// <summary>Plays sounds. Returns the GUIDs by which they can be stopped, or null if the node doesn't support that.</summary>
    public abstract int[]? Play(int[]? ids);
    /// <summary>Plays sounds from an object of the scene. Returns their GUIDs, or null if the node doesn't support that.</summary>
    [KnownOutside] public virtual int[]? Play(SceneObject? holder, int[]? ids) => null;
    /// <summary>
    /// Stops all sounds if <paramref name="voiceType"/> is 0. Otherwise stops those of one <see cref="VoiceType"/>, if the node
    /// distinguishes them.
    /// </summary>
    public abstract void Stop(int voiceType);
    [KnownOutside] public abstract void Pause(bool paused);

    public virtual void Destroy()
    {
        s_AudioRoot?.Destroy();
        s_AudioRoot = null;
    }
}
