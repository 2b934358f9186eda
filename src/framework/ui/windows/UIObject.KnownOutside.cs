/*
 * Gives subclasses shortcuts for finding and toggling parts, and for changing sprites at run time.
 * Both SetSprite overloads go through SetSpriteAndKeepHandle, which stores one asset handle per
 * target component until ReleaseDynamicResLoad releases them together.
 */
namespace GameFramework;

// Members that only other games need.
public abstract partial class UIObject
{
    /// <summary>Returns a component by the path of its object, which starts at <paramref name="parent"/> or at this object.</summary>
    [KnownOutside] public T GetComponen<T>(string path, SceneObject? parent = null) where T : class
    {
        parent ??= gameObject;
        if (parent.Find(path) is { } found) return found.Get<T>()!;
        CLog.Error($"父对象[{parent.Name}],子路径[{path}]下未找到[{typeof(T).Name}]类型的对象");
        return null!;
    }

    [KnownOutside] public T GetComponen<T>(string path, Component parent) where T : class => GetComponen<T>(path, parent.Object);

    [KnownOutside] protected void ShowObject(params SceneObject[] parts)
    {
        foreach (var part in parts) part.SetVisible(true);
    }

    /// <summary>
    /// Covers only the parts listed as outlets; null entries are skipped.
    /// </summary>
    [KnownOutside] protected void HideAllObject()
    {
        foreach (var part in objectList.Values) part?.SetVisible(false);
    }

    Dictionary<Component, AssetHandle?>? dynamicResHandles;

    [KnownOutside] protected void SetSprite(Image image, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false) =>
        SetSpriteAndKeepHandle(image, () => image.SetSpriteForNewRes(spriteName, uiAtlas, autoSetSize));

    [KnownOutside] protected void SetSprite(SpriteRenderer view, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false) =>
        SetSpriteAndKeepHandle(view, () => view.SetSpriteImageForNewRes(spriteName, uiAtlas, autoSetSize));

    void SetSpriteAndKeepHandle(Component target, Func<AssetHandle?> set)
    {
        // With bundles, the target keeps its current sprite.
        if (IContentLoader.Current.UsesBundles)
        {
            CLog.Error("仅支持新资源加载");
            return;
        }
        dynamicResHandles ??= [];
        // Setting comes before releasing the old handle, so if it throws, the old handle stays
        // stored for its target.
        var handle = set();
        if (dynamicResHandles.Remove(target, out var old)) old?.Release();
        dynamicResHandles.Add(target, handle);
    }

    [KnownOutside] protected void ReleaseDynamicResLoad()
    {
        if (dynamicResHandles == null) return;
        foreach (var handle in dynamicResHandles.Values) handle?.Release();
        NewResLoadHelper.UnloadUnusedAssets();
        // A repeated call then does nothing, and the next SetSprite starts a new dictionary.
        dynamicResHandles = null;
    }
}
