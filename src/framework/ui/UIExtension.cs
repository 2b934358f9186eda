using System.Numerics;
using System.Runtime.CompilerServices;

namespace GameFramework;

/// <summary>Shortcuts for windows and list items: click listeners, temporary materials, and sprites from atlases and packages.</summary>
[KnownOutside]
public static class UIExtension
{
    /// <summary>Minimum opacity at which a pixel of a button takes presses. Presses on more transparent pixels pass through.</summary>
    const float TouchableAlpha = 0.3f;

    static Font? defaultFont;

    public static void SetAlpha<T>(this T graphic, float alpha) where T : Graphic => graphic.Colour = graphic.Colour.WithAlpha(alpha);

    /// <summary>Makes the transparent parts of the button's image ignore presses.</summary>
    public static void AlphaUnClick(this Button button)
    {
        if (button.Get<Image>() is { } image) image.TouchAlpha = TouchableAlpha;
    }

    public static void Dispose<T>(this List<T> items) where T : BaseItem
    {
        foreach (var item in items) item.Dispose();
        items.Clear();
    }

    public static List<SceneObject> GetChildrenTransform(this SceneObject target) => [.. target.Children];

    public static void SetDefultFont(this Label label) => label.Font ??= GetBuiltInAsset(ref defaultFont, "Font/SIMHEI");

    /// <summary>
    /// Returns the corners of a rectangle in screen coordinates: top left, bottom left, top right, bottom right. The pivot must be in the middle.
    /// </summary>
    public static Vector2[] GetRect4ScreenPointPoint(this RectTransform rectangle, Camera camera)
    {
        var half = rectangle.Size / 2;
        return [GetCorner(-1, 1), GetCorner(-1, -1), GetCorner(1, 1), GetCorner(1, -1)];

        Vector2 GetCorner(int x, int y)
        {
            var world = rectangle.Object.ToWorld(new(half * new Vector2(x, y), 0));
            var screen = camera.WorldToScreen(world with { Z = 0 });
            return new(screen.X, screen.Y);
        }
    }

    /// <summary>Adds a click listener to a button. Each click is also sent as the message <see cref="GlobalEventType.GF_UIButtonClick"/>.</summary>
    public static void AddClick(this Button button, Action action) => button.AddListener(() =>
    {
        action();
        MsgDispatcher.SendMessage(GlobalEventType.GF_UIButtonClick, button);
    }, action.Method);

    /// <summary>Sets what happens when the object is clicked, in place of what was set before.</summary>
    public static void SetClick(this SceneObject target, Action action) => SetClick(target, _ => action());

    static void SetClick(SceneObject target, EventListener.PointerDataDelegate click)
    {
        var listener = EventListener.Get(target);
        listener.onClick = click;
        RecyclingList.RegisterCellCleanup((listener, click.Method), () => { if (listener.onClick == click) listener.onClick = null; });
    }

    // On objects and components other than buttons, AddClick replaces the last action too, as SetClick does.
    public static void AddClick(this SceneObject target, Action action) => target.SetClick(action);
    public static void AddClick<T1>(this SceneObject target, Action<T1> action, T1 arg1) => target.SetClick(() => action(arg1));
    public static void AddClick<T1, T2>(this SceneObject target, Action<T1, T2> action, T1 arg1, T2 arg2) => target.SetClick(() => action(arg1, arg2));
    public static void AddClick(this SceneObject target, PointerDataArgDelegate action, object? arg = null) =>
        SetClick(target, pointer => action(arg, pointer));
    public static void AddClick(this Component target, Action action) => target.Object.SetClick(action);
    public static void AddClick<T1>(this Component target, Action<T1> action, T1 arg1) => target.Object.AddClick(action, arg1);
    public static void AddClick<T1, T2>(this Component target, Action<T1, T2> action, T1 arg1, T2 arg2) => target.Object.AddClick(action, arg1, arg2);
    public static void AddClick(this Component target, PointerDataArgDelegate action, object? arg = null) => target.Object.AddClick(action, arg);

    public static void AddEnter(this SceneObject target, Action action) => EventListener.Get(target).onEnter = _ => action();
    public static void AddEnter(this Component target, Action action) => target.Object.AddEnter(action);
    public static void AddExit(this SceneObject target, Action action) => EventListener.Get(target).onExit = _ => action();
    public static void AddExit(this Component target, Action action) => target.Object.AddExit(action);
    public static void AddDown(this SceneObject target, Action action) => EventListener.Get(target).onDown = _ => action();
    public static void AddUp(this SceneObject target, Action action) => EventListener.Get(target).onUp = _ => action();
    public static void AddDragEnd(this SceneObject target, Action action) => DragEventListener.Get(target).onEndDrag = _ => action();

    public static void AddChange(this Toggle toggle, Action<bool, Toggle> action) => toggle.ValueChanged += on => action(on, toggle);
    public static void AddChange(this Dropdown dropdown, Action<int> action) => dropdown.ValueChanged += action;
    public static void AddChange(this ScrollView view, Action<Vector2> action) => view.Scrolled += action;
    public static void AddChange(this Slider slider, Action<float> action) => slider.ValueChanged += action;
    public static void AddChange(this InputField field, Action<string> action) => field.ValueChanged += action;

    // Materials that change the look of a widget temporarily. Without a material it looks normal.

    const string Bright = "_Bright";
    const float UsualBrightness = 1.5f;

    static Material? grayMaterial, markGrayMaterial, lightMaterial, flashMaterial;

    static Material? Gray => GetBuiltInAsset(ref grayMaterial, "Materials/UIGray");
    static Material? MarkGray => GetBuiltInAsset(ref markGrayMaterial, "Materials/UIMarkGray");
    static Material? Light => GetBuiltInAsset(ref lightMaterial, "Materials/UILight");
    static Material? Flash => GetBuiltInAsset(ref flashMaterial, "Materials/UIFlash");

    /// <summary>Returns a built-in asset, which is cached. Loads it again if it was destroyed with the previous game of this process.</summary>
    static T? GetBuiltInAsset<T>(ref T? kept, string path) where T : Asset => kept is { IsAlive: true } ? kept : kept = Assets.Find<T>(path);

    public static void SetGray(this Image image, bool gray = true) => image.Material = gray ? Gray : null;
    public static void SetGray(this Button button, bool gray = true) => SetMaterialOfButtonImages(button, gray ? Gray : null);

    /// <summary>Does nothing: the template defines how a disabled button looks.</summary>
    public static void SetGrayButton(this Button button, bool gray = true) { }

    /// <summary>
    /// Makes all visible graphics of an object grey, and disables their outlines and shadows. Restores both if <paramref
    /// name="gray"/> is false.
    /// </summary>
    public static void SetGray(this SceneObject target, bool gray = true)
    {
        foreach (var graphic in target.GetAllInBranch<Graphic>())
        {
            if (graphic.Get<OutlineEffect>() is { } outline) outline.Enabled = !gray;
            if (graphic.Get<ShadowEffect>() is { } shadow) shadow.Enabled = !gray;
            graphic.Material = gray ? Gray : null;
        }
    }

    public static void SetGrayByUIMark(this Image image, bool gray = true) => image.Material = gray ? MarkGray : null;

    public static void SetGrayByUIMark(this SceneObject target, bool gray = true)
    {
        foreach (var graphic in target.GetAllInBranch<Graphic>()) graphic.Material = gray ? MarkGray : null;
    }

    /// <summary>Brightens an image. All brightened widgets share one brightness.</summary>
    public static void SetLight(this Image image, bool on, float bright)
    {
        image.Material = on ? Light : null;
        if (on) image.Material?.SetFloat(Bright, bright);
    }

    public static void SetLight(this Image image, bool on = true) => image.SetLight(on, UsualBrightness);

    public static void SetLight(this Button button, bool on = true)
    {
        SetMaterialOfButtonImages(button, on ? Light : null);
        if (on) Light?.SetFloat(Bright, UsualBrightness);
    }

    public static void Setflash(this Image image, bool on = true) => image.Material = on ? Flash : null;
    public static void Setflash(this Button button, bool on = true) => SetMaterialOfButtonImages(button, on ? Flash : null);

    public static void CloseAllLight(this Image image) => image.Material = null;

    /// <summary>Sets the material of the button's own image, even if it is hidden, and of all visible images below it.</summary>
    static void SetMaterialOfButtonImages(Button button, Material? material)
    {
        if (button.Get<Image>() is { } own) own.Material = material;
        foreach (var image in button.Object.GetAllInBranch<Image>()) image.Material = material;
    }

    // Sprites from atlases and packages, which are loaded in the background. If several are requested for one widget, only the last one is shown.

    static readonly ConditionalWeakTable<Component, object> latestRequests = [];

    public static void SetSprite(this Image? image, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false)
    {
        // Until the atlas is loaded, an image without a sprite would be a white rectangle.
        if (image is { IsAlive: true, Sprite: null }) image.Enabled = false;
        LoadAtlas(image, uiAtlas, atlas => ShowSprite(image!, atlas.Find(spriteName), autoSetSize), now: false);
    }

    /// <summary>Sets the sprite like <see cref="SetSprite"/>, but loads its atlas before all waiting requests.</summary>
    public static void SetSpriteNow(this Image? image, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false) =>
        LoadAtlas(image, uiAtlas, atlas => ShowSprite(image!, atlas.Find(spriteName), autoSetSize), now: true);

    public static void SetSpriteImage(this SpriteRenderer? view, string spriteName, string uiAtlas = UIAtlas.PublickBg) =>
        LoadAtlas(view, uiAtlas, atlas => view!.Sprite = atlas.Find(spriteName), now: false);

    static void LoadAtlas(Component? target, string uiAtlas, Action<SpriteAtlas> show, bool now)
    {
        if (target is not { IsAlive: true }) return;
        var request = RegisterLatestRequest(target);
        IContentLoader.Current.LoadAsset($"{AppSetting.UIAtlasDir}{uiAtlas}.spriteatlas", now, loaded =>
        {
            if (loaded == null) CLog.Warning($"图集[{uiAtlas}]加载失败");
            else if (loaded is SpriteAtlas atlas && IsLatestRequest(target, request)) show(atlas);
        });
    }

    /// <summary>
    /// Sets a sprite from an atlas of <see cref="PackageResourcesModule"/>. The atlas stays open until the returned handle is
    /// released: by the caller, or once the sprite is set if <paramref name="autoRelease"/> is true.
    /// </summary>
    public static AssetHandle? SetSpriteForNewRes(this Image? image, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false,
        bool autoRelease = false) =>
        LoadAtlasWithHandle(image, uiAtlas, atlas => ShowSprite(image!, atlas.Find(spriteName), autoSetSize), autoRelease);

    public static AssetHandle? SetSpriteImageForNewRes(this SpriteRenderer? view, string spriteName, string uiAtlas = UIAtlas.PublickIcon,
        bool autoSetSize = false, bool autoRelease = false) =>
        LoadAtlasWithHandle(view, uiAtlas, atlas => view!.Sprite = atlas.Find(spriteName), autoRelease);

    static AssetHandle? LoadAtlasWithHandle(Component? target, string uiAtlas, Action<SpriteAtlas> show, bool autoRelease)
    {
        if (target is not { IsAlive: true }) return null;
        if (IContentLoader.Current.UsesBundles)
        {
            CLog.Error("此接口只支持新资源加载");
            return null;
        }
        var request = RegisterLatestRequest(target);
        return NewResLoadHelper.LoadAsset($"{AppSetting.UIAtlasDir}{uiAtlas}.spriteatlas", handle =>
        {
            if (handle.AssetObject == null) CLog.Warning($"图集[{uiAtlas}]加载失败");
            else if (handle.AssetObject is SpriteAtlas atlas && IsLatestRequest(target, request)) show(atlas);
            if (autoRelease) handle.Release();
        });
    }

    static void ShowSprite(Image image, Sprite? sprite, bool autoSetSize)
    {
        (image.Sprite, image.Enabled) = (sprite, true);
        if (autoSetSize) image.ResizeToSprite();
    }

    /// <summary>Shows an image file from the folder "Textures/". The name has no extension.</summary>
    public static void SetTexturesSprite(this Image? image, string assetBundleName, bool autoSetSize = false) =>
        LoadAndShowSprite(image, assetBundleName, autoSetSize, IContentLoader.Current.LoadSprite);

    /// <summary>Shows an image file from any folder. The path includes the extension.</summary>
    public static void SetTexturesSpriteForAll(this Image? image, string assetBundleName, bool autoSetSize = false) =>
        LoadAndShowSprite(image, assetBundleName, autoSetSize, IContentLoader.Current.LoadSpriteForAll);

    static async void LoadAndShowSprite(Image? image, string path, bool autoSetSize, Func<string, Task<Sprite?>> load)
    {
        if (image is not { IsAlive: true }) return;
        var request = RegisterLatestRequest(image);
        var sprite = await load(path);
        if (sprite == null) CLog.Error($"图片加载失败[{path}]");
        else if (IsLatestRequest(image, request)) ShowSprite(image, sprite, autoSetSize);
    }

    public static async void SetTextures(this RawImage? image, string imgName) => await image.SetTexturesAwait(imgName);

    public static async Task SetTexturesAwait(this RawImage? image, string imgName)
    {
        if (image is not { IsAlive: true }) return;
        var request = RegisterLatestRequest(image);
        var texture = await IContentLoader.Current.LoadTexture(imgName);
        if (IsLatestRequest(image, request)) image.Picture = texture;
    }

    static object RegisterLatestRequest(Component target)
    {
        var request = new object();
        latestRequests.AddOrUpdate(target, request);
        return request;
    }

    static bool IsLatestRequest(Component target, object request) => target.IsAlive && latestRequests.TryGetValue(target, out var latest) && latest == request;
}
