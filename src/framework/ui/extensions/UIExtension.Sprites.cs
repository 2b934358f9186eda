/*
 * Loads a picture and puts it on a widget once it has arrived, unless the widget has died or been
 * given a newer request. Load serves the atlas methods, SetWhole the single sprites and
 * SetTexturesAwait the textures. They follow the same order: leave if the target is null or dead,
 * register a token with Wish, start loading, then ask IsWanted before showing. The tokens lie in
 * latestWish, one for each widget, so requests through different methods also replace one another.
 */
using System.Runtime.CompilerServices;

namespace GameFramework;

// Pictures from atlases and packages. They come when they are loaded; of several wishes for one widget the last one counts.
public static partial class UIExtension
{
    /// <summary>
    /// Keys are held weakly, so an entry doesn't keep a discarded widget in memory.
    /// </summary>
    static readonly ConditionalWeakTable<Component, object> latestWish = [];

    public static void SetSprite(this Image? image, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false) =>
        Load(image, uiAtlas, atlas => Show(image!, atlas.Find(spriteName), autoSetSize), now: false);

    /// <summary>Before everything else that is being loaded.</summary>
    public static void SetSpriteNow(this Image? image, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false) =>
        Load(image, uiAtlas, atlas => Show(image!, atlas.Find(spriteName), autoSetSize), now: true);

    public static void SetSpriteImage(this SpriteView? view, string spriteName, string uiAtlas = UIAtlas.PublickBg) =>
        Load(view, uiAtlas, atlas => view!.Sprite = atlas.Find(spriteName), now: false);

    static void Load(Component? target, string uiAtlas, Action<SpriteAtlas> show, bool now)
    {
        if (target is not { IsAlive: true }) return;
        // Must come before the load starts, so that Arrive finds the token even if it is called at
        // once.
        var wish = Wish(target);
        var path = $"{AppSetting.UIAtlasDir}{uiAtlas}.spriteatlas";
        if (now) ResLoadHelper.LoadAssetNow(path, Arrive);
        else ResLoadHelper.LoadAsset(path, Arrive);

        void Arrive(ResourcesInfo? resources)
        {
            // A failed load is logged even if a newer request has replaced it; the widget keeps
            // its picture.
            if (resources?.MyAssetBundle == null) CLog.Warning($"图集[{uiAtlas}]加载失败");
            else if (resources.mainObject is SpriteAtlas atlas && IsWanted(target, wish)) show(atlas);
        }
    }

    static void Show(Image image, Sprite? sprite, bool autoSetSize)
    {
        image.Sprite = sprite;
        if (autoSetSize) image.SetNaturalSize();
    }

    /// <summary>A picture below "Textures/", without its ending.</summary>
    public static void SetTexturesSprite(this Image? image, string assetBundleName, bool autoSetSize = false) =>
        SetWhole(image, assetBundleName, autoSetSize, LoadHelper.LoadSprite);

    /// <summary>A picture anywhere, with its ending.</summary>
    public static void SetTexturesSpriteForAll(this Image? image, string assetBundleName, bool autoSetSize = false) =>
        SetWhole(image, assetBundleName, autoSetSize, LoadHelper.LoadSpriteForAll);

    static async void SetWhole(Image? image, string path, bool autoSetSize, Func<string, Task<Sprite?>> load)
    {
        if (image is not { IsAlive: true }) return;
        var wish = Wish(image);
        var sprite = await load(path);
        if (sprite == null) CLog.Error($"图片加载失败[{path}]");
        else if (IsWanted(image, wish)) Show(image, sprite, autoSetSize);
    }

    public static async void SetTextures(this RawImage? image, string imgName) => await image.SetTexturesAwait(imgName);

    /// <summary>
    /// The task also completes when the texture was dropped for a newer request, so its end doesn't
    /// prove that the picture is shown.
    /// </summary>
    public static async Task SetTexturesAwait(this RawImage? image, string imgName)
    {
        if (image is not { IsAlive: true }) return;
        var wish = Wish(image);
        var texture = await LoadHelper.LoadTexture(imgName);
        if (IsWanted(image, wish)) image.Picture = texture;
    }

    static object Wish(Component target)
    {
        var wish = new object();
        latestWish.AddOrUpdate(target, wish);
        return wish;
    }

    /// <summary>
    /// Compares references. If A is requested, then B, and B arrives first, A finds B's token and
    /// is dropped.
    /// </summary>
    static bool IsWanted(Component target, object wish) => target.IsAlive && latestWish.TryGetValue(target, out var latest) && latest == wish;
}
