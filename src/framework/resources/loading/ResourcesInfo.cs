namespace GameFramework;

public delegate void OnUnloadedHandler(ResourcesInfo info);

/// <summary>The result of a load request: the open bundle, its main asset, and the arguments of the latest request. Empty after it was released.</summary>
public class ResourcesInfo
{
    Asset? main;
    Sprite? sprite;
    readonly Dictionary<string, Texture> atlasTextures = [];
    object?[]? args;

    public bool released { get; private set; }
    internal OnUnloadedHandler? onUnloaded;
    /// <summary>Number of callers that have received this record and not released it yet.</summary>
    internal int Users;
    public AssetPackage? MyAssetBundle { get; internal set; }
    /// <summary>Name of the bundle, in lower case and with its extensions.</summary>
    public string bundleName { get; internal set; } = "";
    public bool isReady { get; set; }
    internal object?[]? Args { set => args = value; }

    public virtual Asset? mainObject => mainObjectInner;

    protected virtual Asset? mainObjectInner
    {
        get
        {
            if (main != null || !isReady) return main;
            if (MyAssetBundle == null) CLog.AssetBundlesLog("LoadrID" + bundleName + "异常");
            return main = MyAssetBundle?.Main;
        }
    }

    [KnownOutside] public virtual T? GetArg<T>(int index) => args != null && index < args.Length && args[index] is T value ? value : default;

    /// <summary>Returns the first argument of the latest request that has the type <typeparamref name="T"/>, or the default value if there is none.</summary>
    [KnownOutside] public T? GetArg<T>() => args == null ? default : args.OfType<T>().FirstOrDefault();

    public T? LoadAsset<T>(string name) where T : Asset => MyAssetBundle?.Find<T>(name);

    /// <summary>Returns a copy of the template, or null if the main asset isn't a template.</summary>
    public virtual SceneObject? Instantiate(bool active)
    {
        if (mainObject is not Template template) return null;
        Utils.ResetShader(template);
        return template.Instantiate(active: active);
    }

    /// <summary>Returns a copy of the template as a child of <paramref name="parent"/>, or null if the main asset isn't a template.</summary>
    public virtual SceneObject? Instantiate(SceneObject? parent, bool active) => (mainObject as Template)?.Instantiate(parent, active);

    [KnownOutside] public virtual SceneObject? Instantiate(Vector3 position, Quaternion rotation, bool active)
    {
        if (mainObject is not Template template) return null;
        Utils.ResetShader(template);
        var copy = template.Instantiate(active: false);
        (copy.Position, copy.Rotation) = (position, rotation);
        copy.SetActive(active);
        return copy;
    }

    public virtual SceneObject? Instantiate() => Instantiate(true);

    [KnownOutside] public virtual Sprite? LoadSprite(float pivotX, float pivotY)
    {
        if (sprite == null && mainObject is Texture texture)
            sprite = new(texture, 0, 0, texture.Width, texture.Height) { Name = texture.Name, Pivot = new(pivotX, pivotY) };
        return sprite;
    }

    /// <summary>Returns a sprite of the atlas as a separate texture, which is created once. Returns null if there is no such sprite.</summary>
    [KnownOutside] public virtual Texture? LoadTextureForAtlas(string spriteName)
    {
        if (!atlasTextures.TryGetValue(spriteName, out var texture) && (mainObject as SpriteAtlas)?.Find(spriteName) is { } part)
            atlasTextures.Add(spriteName, texture = part.CopyToNewTexture());
        return texture;
    }

    public virtual void Release(bool notify)
    {
        (MyAssetBundle, sprite, args, main) = (null, null, null, null);
        if (notify)
        {
            var handler = onUnloaded;
            onUnloaded = null;
            handler?.Invoke(this);
        }
        released = true;
    }
}
