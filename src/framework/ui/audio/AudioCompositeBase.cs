namespace GameFramework;

/// <summary>A player: decides how sounds that are asked for get on with each other.</summary>
[KnownOutside]
public abstract class AudioCompositeBase(SceneObject parent, int nodeId, string name)
{
    /// <summary>Whatever plays hangs below it.</summary>
    protected SceneObject? s_AudioRoot = Utils.NewSceneObject(parent, name);

    public int GetNodeId() => nodeId;

    /// <summary>None for a kind that doesn't exist.</summary>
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

    protected static void PublishStart(int guid) => MsgDispatcher.SendMessage(GlobalEventType.AudioPlayStart, guid);
    protected static void PublishEnd(int guid) => MsgDispatcher.SendMessage(GlobalEventType.AudioPlayEnd, guid);

    public virtual void StopByGUID(int guid) { }
    /// <summary>The numbers by which the sounds can be stopped, from players that give any.</summary>
    public abstract int[]? Play(int[]? ids);
    /// <summary>The same on an object of the scene.</summary>
    public virtual int[]? Play(SceneObject? holder, int[]? ids) => null;
    /// <summary>0 stops everything, else the sounds of one <see cref="VoiceType"/> where the player knows the difference.</summary>
    public abstract void Stop(int voiceType);
    public abstract void Pause(bool paused);

    public virtual void Destroy()
    {
        s_AudioRoot?.Destroy();
        s_AudioRoot = null;
    }
}
