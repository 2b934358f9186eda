namespace GameFramework;

/// <summary>Clips out of the game's packages, and the objects that play them.</summary>
public static class AudioResLoader
{
    /// <summary>Holds the clip's package until <see cref="UnLoadAudioClip"/>.</summary>
    public static Task<SoundClip?> LoadAudioClip(string resPath) => IContentLoader.Current.LoadSound(resPath);
    public static void UnLoadAudioClip(string resPath) => IContentLoader.Current.ReleaseSound(resPath);

    public static SoundSource? CreateAudioSource(SceneObject? parent, string name) =>
        parent is { IsAlive: true } ? Utils.NewSceneObject(parent, name).Add<SoundSource>() : null;

    public static void DestroyAudioSource(SoundSource? source) => source?.Object.Destroy();

    [KnownOutside] public static int RandomId(int min, int max, List<int>? taken) => Utils.RandomId(min, max, taken);
}
