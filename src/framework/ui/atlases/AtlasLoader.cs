using AssetBundles;

namespace GameFramework;

/// <summary>
/// Loads atlases that a template needs and that aren't open, for example because a game closed them to save memory. Belongs on the
/// object of the windows' canvas.
/// </summary>
public sealed class AtlasLoader : Component
{
    /// <summary>Whether requests for missing atlases are ignored.</summary>
    public static bool IsDisabled;
    /// <summary>Whether bundles that aren't open are loaded. If false, atlases are only searched in open bundles.</summary>
    public bool isAutoLoaderAtlas = true;

    static AtlasLoader() => App.Exited += () => IsDisabled = false;

    protected override void OnEnabled()
    {
        if (IContentLoader.Current.UsesBundles) SpriteAtlas.Requested += OnAtlasRequested;
    }

    protected override void OnDisabled() => SpriteAtlas.Requested -= OnAtlasRequested;

    void OnAtlasRequested(string tag, Action<SpriteAtlas?> callback)
    {
        if (IsDisabled) return;
        CLog.AssetBundlesLog("RequestAtlas:" + tag);
        var path = UIAtlas.GetPath(tag);
        var atlas = LoadAtlasFromLoadedBundle(ResourcesModule.GetBundleName(path), tag);
        if (atlas != null || !isAutoLoaderAtlas)
        {
            callback(atlas);
            return;
        }
        CLog.Log(tag + "图集未找到，重新加载");
        ResLoadHelper.LoadAsset(path, resources =>
        {
            var loaded = resources?.mainObject as SpriteAtlas;
            if (loaded == null) CLog.Warning("图集加载失败");
            else CLog.Log("图集重新加载成功：" + loaded.Name);
            callback(loaded);
        });
    }

    static SpriteAtlas? LoadAtlasFromLoadedBundle(string bundle, string tag)
    {
        if (AssetBundleManager.GetLoadedAssetBundle(bundle, out _, out _) is not { } loaded)
        {
            CLog.AssetBundlesLog("图集资源包未加载：" + bundle);
            return null;
        }
        var atlas = loaded.m_AssetBundle.Find<SpriteAtlas>(tag);
        if (atlas == null) CLog.AssetBundlesLog("图集资源加载失败：" + tag);
        return atlas;
    }
}
