namespace KVNSDK;

/// <summary>Plays the short sounds of the SDK from WAV files. Their paths are absolute or relative to the content folder.</summary>
sealed class DesktopSounds
{
    readonly Dictionary<string, SoundClip?> clips = [];
    readonly Dictionary<int, SoundSource> playing = [];
    SceneObject? root;
    int lastId;
    float volume = 1;

    public static void AddHandlers(DesktopSDK sdk)
    {
        var sounds = new DesktopSounds();
        sdk.AddHandler("preloadEffect", args => sounds.PreloadSounds((string?)args[0] ?? ""));
        // The arguments are path and isLoop, and in the longer overload also pitch, pan and gain. The pan is ignored.
        sdk.AddHandler("playEffect", args => sounds.PlaySound((string?)args[0] ?? "", args[1] is true, args.Length > 2 ? (float)args[2]! : 1,
            args.Length > 4 ? (float)args[4]! : 1));
        sdk.AddHandler("pauseEffect", args => sounds.playing.GetValueOrDefault((int)args[0]!)?.Pause());
        sdk.AddHandler("resumeEffect", args => sounds.playing.GetValueOrDefault((int)args[0]!)?.Resume());
        sdk.AddHandler("stopEffect", args => sounds.StopSound((int)args[0]!));
        sdk.AddHandler("unloadEffect", args => sounds.clips.Remove((string?)args[0] ?? ""));
        sdk.AddHandler("getEffectsVolume", _ => sounds.volume);
        sdk.AddHandler("setEffectsVolume", args => sounds.SetPlayingSoundsVolume((float)args[0]!));
        sdk.AddHandler("pauseAllEffects", _ => sounds.ForEachPlayingSound(static sound => sound.Pause()));
        sdk.AddHandler("resumeAllEffects", _ => sounds.ForEachPlayingSound(static sound => sound.Resume()));
        sdk.AddHandler("stopAllEffects", _ => sounds.StopAllSounds());
        sdk.AddHandler("end", _ => sounds.UnloadAllSounds());
    }

    void PreloadSounds(string paths)
    {
        foreach (var path in paths.Split(',', StringSplitOptions.RemoveEmptyEntries)) GetOrLoadClip(path);
    }

    SoundClip? GetOrLoadClip(string path)
    {
        if (!clips.TryGetValue(path, out var clip)) clips[path] = clip = SoundClip.LoadWavFile(Path.Combine(App.ContentFolder, path));
        return clip;
    }

    int PlaySound(string path, bool loops, float pitch, float gain)
    {
        // A dictionary allows removing entries while it is enumerated.
        foreach (var (id, sound) in playing)
            if (!sound.IsAlive || !sound.IsPlaying && sound.Time == 0) StopSound(id);
        if (GetOrLoadClip(path) is not { } clip) return 0;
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

    void StopSound(int id)
    {
        if (playing.Remove(id, out var sound)) sound.Object.Destroy();
    }

    /// <summary>Sets the volume of the sounds that are playing. New sounds ignore it, because callers include the player's volume in their gain.</summary>
    void SetPlayingSoundsVolume(float value)
    {
        volume = value;
        ForEachPlayingSound(sound => sound.Volume = value);
    }

    void ForEachPlayingSound(Action<SoundSource> act)
    {
        foreach (var sound in playing.Values) act(sound);
    }

    void StopAllSounds()
    {
        foreach (var sound in playing.Values) sound.Object.Destroy();
        playing.Clear();
    }

    void UnloadAllSounds()
    {
        StopAllSounds();
        clips.Clear();
    }
}
