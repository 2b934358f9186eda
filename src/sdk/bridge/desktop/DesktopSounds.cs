namespace KVNSDK;

/// <summary>Plays the short sounds of the SDK from WAV files. Their paths are absolute or relative to the content folder.</summary>
sealed class DesktopSounds
{
    readonly Dictionary<string, SoundClip?> clips = [];
    readonly Dictionary<int, SoundSource> playing = [];
    SceneObject? root;
    int lastId;
    float volume = 1;

    public static void Add(DesktopSDK sdk)
    {
        var sounds = new DesktopSounds();
        sdk.On("preloadEffect", args => sounds.Preload((string?)args[0] ?? ""));
        sdk.On("playEffect", args => sounds.Play((string?)args[0] ?? "", args[1] is true, args.Length > 2 ? (float)args[2]! : 1,
            args.Length > 4 ? (float)args[4]! : 1));
        sdk.On("pauseEffect", args => sounds.playing.GetValueOrDefault((int)args[0]!)?.Pause());
        sdk.On("resumeEffect", args => sounds.playing.GetValueOrDefault((int)args[0]!)?.Resume());
        sdk.On("stopEffect", args => sounds.Stop((int)args[0]!));
        sdk.On("unloadEffect", args => sounds.clips.Remove((string?)args[0] ?? ""));
        sdk.On("getEffectsVolume", _ => sounds.volume);
        sdk.On("setEffectsVolume", args => sounds.SetVolume((float)args[0]!));
        sdk.On("pauseAllEffects", _ => sounds.ForAll(static sound => sound.Pause()));
        sdk.On("resumeAllEffects", _ => sounds.ForAll(static sound => sound.Resume()));
        sdk.On("stopAllEffects", _ => sounds.StopAll());
        sdk.On("end", _ => sounds.End());
    }

    void Preload(string paths)
    {
        foreach (var path in paths.Split(',', StringSplitOptions.RemoveEmptyEntries)) Find(path);
    }

    SoundClip? Find(string path)
    {
        if (!clips.TryGetValue(path, out var clip)) clips[path] = clip = SoundClip.OpenFile(Path.Combine(App.ContentFolder, path));
        return clip;
    }

    int Play(string path, bool loops, float pitch, float gain)
    {
        foreach (var (id, sound) in playing)
            if (!sound.IsAlive || !sound.IsPlaying && sound.Time == 0) Stop(id);
        if (Find(path) is not { } clip) return 0;
        if (root is not { IsAlive: true })
        {
            root = new(nameof(DesktopSounds));
            root.KeepAcrossScenes();
        }
        var source = playing[++lastId] = new SceneObject(clip.Name, root).Add<SoundSource>();
        (source.Clip, source.Loops, source.Pitch, source.Volume) = (clip, loops, pitch, gain);
        source.Play();
        return lastId;
    }

    void Stop(int id)
    {
        if (playing.Remove(id, out var sound)) sound.Object.Destroy();
    }

    /// <summary>Sets the volume of the sounds that are playing. New sounds ignore it, because callers include the player's volume in their gain.</summary>
    void SetVolume(float value)
    {
        volume = value;
        ForAll(sound => sound.Volume = value);
    }

    void ForAll(Action<SoundSource> act)
    {
        foreach (var sound in playing.Values) act(sound);
    }

    void StopAll()
    {
        foreach (var id in playing.Keys) Stop(id);
    }

    void End()
    {
        StopAll();
        clips.Clear();
    }
}
