using AssetBundles;

namespace GameFramework;

/// <summary>Loads sound clips from the game's packages, and creates the objects that play them.</summary>
public static class AudioResLoader
{
    static readonly List<(string Path, AssetHandle Handle)> handles = [];

    static AudioResLoader() => App.Exited += handles.Clear;

    static string BundleOf(string resPath) => resPath.ToLowerInvariant() + AppSetting.ExtName;

    /// <summary>Loads a sound clip. Its package stays open until <see cref="UnLoadAudioClip"/>.</summary>
    public static async Task<SoundClip?> LoadAudioClip(string resPath)
    {
        if (!AppSetting.UseNewRes)
            return await GameFrameEntry.GetModule<AssetbundleModule>().LoadAssetTask<SoundClip>(BundleOf(resPath), Asset.GetName(resPath).Split('.')[0]);
        if (NewResLoadHelper.LoadAsset(resPath, null) is not { } handle) return null;
        handles.Add((resPath, handle));
        await Wait.For(handle);
        return handle.GetAssetObject<SoundClip>();
    }

    public static void UnLoadAudioClip(string resPath)
    {
        if (!AppSetting.UseNewRes)
        {
            AssetBundleManager.UnloadAssetBundle(BundleOf(resPath));
            return;
        }
        if (handles.FindIndex(held => held.Path == resPath) is >= 0 and var place)
        {
            handles[place].Handle.Release();
            handles.RemoveAt(place);
        }
        NewResLoadHelper.UnloadUnusedAssets();
    }

    public static SoundSource? CreateAudioSource(SceneObject? parent, string name) =>
        parent is { IsAlive: true } ? Utils.NewSceneObject(parent, name).Add<SoundSource>() : null;

    public static void DestroyAudioSource(SoundSource? source) => source?.Object.Destroy();

    [KnownOutside] public static int RandomId(int min, int max, List<int>? taken) => Utils.RandomId(min, max, taken);
}
