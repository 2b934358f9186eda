namespace GameFramework;

public delegate void OnUnloadedHandler(ResourcesInfo info);

/// <summary>
/// What a caller gets for a path: the open package, its main object, and the arguments of the latest
/// request. After a release it holds nothing.
/// </summary>
[KnownOutside]
public partial class ResourcesInfo
{
    Asset? main;
    Sprite? sprite;
    Texture? atlasTexture;
    object?[]? args;

    public bool released { get; private set; }
    internal OnUnloadedHandler? onUnloaded;
    /// <summary>Whoever was given it and hasn't let go.</summary>
    internal int Users;
    public AssetPackage? MyAssetBundle { get; internal set; }
    /// <summary>In lower case, with its endings.</summary>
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

    public virtual T? GetArg<T>(int index) => args != null && index < args.Length && args[index] is T value ? value : default;

    /// <summary>The first argument of that type.</summary>
    public T? GetArg<T>() => args == null ? default : args.OfType<T>().FirstOrDefault();

    public T? LoadAsset<T>(string name) where T : Asset => MyAssetBundle?.Find<T>(name);

    /// <summary>A copy of the template, named like it; none when the main object is none.</summary>
    public virtual SceneObject? Instantiate(bool active)
    {
        if (mainObject is not Template template) return null;
        Utils.ResetShader(template);
        return template.Instantiate(active: active);
    }

    /// <summary>Below a parent, whose layer it takes on.</summary>
    public virtual SceneObject? Instantiate(SceneObject? parent, bool active) => (mainObject as Template)?.Instantiate(parent, active);

    public virtual SceneObject? Instantiate(Vector3 position, Quaternion rotation, bool active)
    {
        if (mainObject is not Template template) return null;
        Utils.ResetShader(template);
        var copy = template.Instantiate(active: false);
        (copy.Position, copy.Rotation) = (position, rotation);
        copy.SetActive(active);
        return copy;
    }

    public virtual SceneObject? Instantiate() => Instantiate(true);

    public virtual Sprite? LoadSprite(float pivotX, float pivotY)
    {
        if (sprite == null && mainObject is Texture texture)
            sprite = new(texture, 0, 0, texture.Width, texture.Height) { Name = texture.Name, Pivot = new(pivotX, pivotY) };
        return sprite;
    }

    /// <summary>A sprite of the atlas as a picture of its own. The first one cut out is kept and answers every name.</summary>
    public virtual Texture? LoadTextureForAtlas(string spriteName)
    {
        if (atlasTexture == null && (mainObject as SpriteAtlas)?.Find(spriteName) is { } part) atlasTexture = part.CutOut();
        return atlasTexture;
    }

    public virtual void Release(bool notify)
    {
        (MyAssetBundle, sprite, args, main) = (null, null, null, null);
        if (notify)
        {
            var told = onUnloaded;
            onUnloaded = null;
            told?.Invoke(this);
        }
        released = true;
    }
}
