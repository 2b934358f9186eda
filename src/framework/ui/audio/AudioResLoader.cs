using AssetBundles;

namespace GameFramework;

/// <summary>Clips out of the game's packages, and the objects that play them.</summary>
public static class AudioResLoader
{
    static string BundleOf(string resPath) => resPath.ToLowerInvariant() + AppSetting.ExtName;

    /// <summary>Holds the clip's package until <see cref="UnLoadAudioClip"/>.</summary>
    public static Task<SoundClip?> LoadAudioClip(string resPath) =>
        GameFrameEntry.GetModule<AssetbundleModule>().LoadAssetTask<SoundClip>(BundleOf(resPath), resPath[(resPath.LastIndexOf('/') + 1)..].Split('.')[0]);

    public static void UnLoadAudioClip(string resPath) => AssetBundleManager.UnloadAssetBundle(BundleOf(resPath));

    public static SoundSource? CreateAudioSource(SceneObject? parent, string name) =>
        parent is { IsAlive: true } ? Utils.NewSceneObject(parent, name).Add<SoundSource>() : null;

    public static void DestroyAudioSource(SoundSource? source) => source?.Object.Destroy();

    public static int RandomId(int min, int max, List<int>? taken) => Utils.RandomId(min, max, taken);
}
