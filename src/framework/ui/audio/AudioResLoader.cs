namespace GameFramework;

/// <summary>Loads sound clips from the game's bundles, and creates the objects that play them.</summary>
public static class AudioResLoader
{
    /// <summary>Loads a sound clip. Its bundle stays open until <see cref="UnLoadAudioClip"/>.</summary>
    public static Task<SoundClip?> LoadAudioClip(string resPath) => IContentLoader.Current.LoadSound(resPath);
    public static void UnLoadAudioClip(string resPath) => IContentLoader.Current.ReleaseSound(resPath);

    public static SoundSource? CreateAudioSource(SceneObject? parent, string name) =>
        parent is { IsAlive: true } ? Utils.NewSceneObject(parent, name).Add<SoundSource>() : null;

    public static void DestroyAudioSource(SoundSource? source) => source?.Object.Destroy();

    [KnownOutside] public static int RandomId(int min, int max, List<int>? taken) => Utils.RandomId(min, max, taken);
}
