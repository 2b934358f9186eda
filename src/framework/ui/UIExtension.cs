using System.Numerics;
using System.Runtime.CompilerServices;

namespace GameFramework;

/// <summary>What windows and list items do with widgets all the time.</summary>
[KnownOutside]
public static class UIExtension
{
    /// <summary>Presses on what is fainter pass through.</summary>
    const float TouchableAlpha = 0.3f;

    static Font? defaultFont;

    public static void SetAlpha<T>(this T graphic, float alpha) where T : Graphic => graphic.Colour = graphic.Colour.WithAlpha(alpha);

    /// <summary>Only the visible part of the button's picture takes presses.</summary>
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

    public static void SetDefultFont(this Label label) => label.Font ??= GetBuiltIn(ref defaultFont, "Font/SIMHEI");

    /// <summary>The corners on the screen: upper left, lower left, upper right, lower right, for a pivot in the middle.</summary>
    public static Vector2[] GetRect4ScreenPointPoint(this RectTransform rectangle, Camera camera)
    {
        var half = rectangle.Size / 2;
        return [At(-1, 1), At(-1, -1), At(1, 1), At(1, -1)];

        Vector2 At(int x, int y)
        {
            var world = rectangle.Object.ToWorld(new(half * new Vector2(x, y), 0));
            var screen = camera.WorldToScreen(world with { Z = 0 });
            return new(screen.X, screen.Y);
        }
    }

    /// <summary>Beside the listeners that are there. Everybody may hear of the click by a message.</summary>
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
        RecyclingList.RegisterCleanup((listener, click.Method), () => { if (listener.onClick == click) listener.onClick = null; });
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

    // Looks that a widget takes on for a while. Without a material it looks as usual.

    const string Bright = "_Bright";
    const float UsualBrightness = 1.5f;

    static Material? grayMaterial, markGrayMaterial, lightMaterial, flashMaterial;

    static Material? Gray => GetBuiltIn(ref grayMaterial, "Materials/UIGray");
    static Material? MarkGray => GetBuiltIn(ref markGrayMaterial, "Materials/UIMarkGray");
    static Material? Light => GetBuiltIn(ref lightMaterial, "Materials/UILight");
    static Material? Flash => GetBuiltIn(ref flashMaterial, "Materials/UIFlash");

    /// <summary>Kept as long as it lives: the next game of a process reads it anew.</summary>
    static T? GetBuiltIn<T>(ref T? kept, string path) where T : Asset => kept is { IsAlive: true } ? kept : kept = Assets.Find<T>(path);

    public static void SetGray(this Image image, bool gray = true) => image.Material = gray ? Gray : null;
    public static void SetGray(this Button button, bool gray = true) => Paint(button, gray ? Gray : null);

    /// <summary>Changes nothing: the template says how a sleeping button looks.</summary>
    public static void SetGrayButton(this Button button, bool gray = true) { }

    /// <summary>Everything visible below it, without its outlines and shadows.</summary>
    public static void SetGray(this SceneObject target, bool gray = true)
    {
        foreach (var graphic in target.GetAllInDescendants<Graphic>())
        {
            if (graphic.Get<OutlineEffect>() is { } outline) outline.Enabled = !gray;
            if (graphic.Get<ShadowEffect>() is { } shadow) shadow.Enabled = !gray;
            graphic.Material = gray ? Gray : null;
        }
    }

    public static void SetGrayByUIMark(this Image image, bool gray = true) => image.Material = gray ? MarkGray : null;

    public static void SetGrayByUIMark(this SceneObject target, bool gray = true)
    {
        foreach (var graphic in target.GetAllInDescendants<Graphic>()) graphic.Material = gray ? MarkGray : null;
    }

    /// <summary>The brightness is that of all lit widgets.</summary>
    public static void SetLight(this Image image, bool on, float bright)
    {
        image.Material = on ? Light : null;
        if (on) image.Material?.SetFloat(Bright, bright);
    }

    public static void SetLight(this Image image, bool on = true) => image.SetLight(on, UsualBrightness);

    public static void SetLight(this Button button, bool on = true)
    {
        Paint(button, on ? Light : null);
        if (on) Light?.SetFloat(Bright, UsualBrightness);
    }

    public static void Setflash(this Image image, bool on = true) => image.Material = on ? Flash : null;
    public static void Setflash(this Button button, bool on = true) => Paint(button, on ? Flash : null);

    public static void CloseAllLight(this Image image) => image.Material = null;

    /// <summary>The button's own picture, even while hidden, and all visible ones below.</summary>
    static void Paint(Button button, Material? material)
    {
        if (button.Get<Image>() is { } own) own.Material = material;
        foreach (var image in button.Object.GetAllInDescendants<Image>()) image.Material = material;
    }

    // Pictures from atlases and packages. They come when they are loaded; of several wishes for one widget the last one counts.

    static readonly ConditionalWeakTable<Component, object> latestWish = [];

    public static void SetSprite(this Image? image, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false) =>
        Load(image, uiAtlas, atlas => Show(image!, atlas.Find(spriteName), autoSetSize), now: false);

    /// <summary>Before everything else that is being loaded.</summary>
    public static void SetSpriteNow(this Image? image, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false) =>
        Load(image, uiAtlas, atlas => Show(image!, atlas.Find(spriteName), autoSetSize), now: true);

    public static void SetSpriteImage(this SpriteRenderer? view, string spriteName, string uiAtlas = UIAtlas.PublickBg) =>
        Load(view, uiAtlas, atlas => view!.Sprite = atlas.Find(spriteName), now: false);

    static void Load(Component? target, string uiAtlas, Action<SpriteAtlas> show, bool now)
    {
        if (target is not { IsAlive: true }) return;
        var wish = BeginRequest(target);
        IContentLoader.Current.LoadAsset($"{AppSetting.UIAtlasDir}{uiAtlas}.spriteatlas", now, loaded =>
        {
            if (loaded == null) CLog.Warning($"图集[{uiAtlas}]加载失败");
            else if (loaded is SpriteAtlas atlas && IsLatestRequest(target, wish)) show(atlas);
        });
    }

    /// <summary>Only for packages by <see cref="PackageResourcesModule"/>: the atlas stays open until the handle is released,
    /// by the caller or when the sprite is set.</summary>
    public static AssetHandle? SetSpriteForNewRes(this Image? image, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false,
        bool autoRelease = false) =>
        LoadHeld(image, uiAtlas, atlas => Show(image!, atlas.Find(spriteName), autoSetSize), autoRelease);

    public static AssetHandle? SetSpriteImageForNewRes(this SpriteRenderer? view, string spriteName, string uiAtlas = UIAtlas.PublickIcon,
        bool autoSetSize = false, bool autoRelease = false) =>
        LoadHeld(view, uiAtlas, atlas => view!.Sprite = atlas.Find(spriteName), autoRelease);

    static AssetHandle? LoadHeld(Component? target, string uiAtlas, Action<SpriteAtlas> show, bool autoRelease)
    {
        if (target is not { IsAlive: true }) return null;
        if (IContentLoader.Current.UsesBundles)
        {
            CLog.Error("此接口只支持新资源加载");
            return null;
        }
        var wish = BeginRequest(target);
        return NewResLoadHelper.LoadAsset($"{AppSetting.UIAtlasDir}{uiAtlas}.spriteatlas", handle =>
        {
            if (handle.AssetObject == null) CLog.Warning($"图集[{uiAtlas}]加载失败");
            else if (handle.AssetObject is SpriteAtlas atlas && IsLatestRequest(target, wish)) show(atlas);
            if (autoRelease) handle.Release();
        });
    }

    static void Show(Image image, Sprite? sprite, bool autoSetSize)
    {
        image.Sprite = sprite;
        if (autoSetSize) image.SetNaturalSize();
    }

    /// <summary>A picture below "Textures/", without its ending.</summary>
    public static void SetTexturesSprite(this Image? image, string assetBundleName, bool autoSetSize = false) =>
        SetWhole(image, assetBundleName, autoSetSize, IContentLoader.Current.LoadSprite);

    /// <summary>A picture anywhere, with its ending.</summary>
    public static void SetTexturesSpriteForAll(this Image? image, string assetBundleName, bool autoSetSize = false) =>
        SetWhole(image, assetBundleName, autoSetSize, IContentLoader.Current.LoadSpriteForAll);

    static async void SetWhole(Image? image, string path, bool autoSetSize, Func<string, Task<Sprite?>> load)
    {
        if (image is not { IsAlive: true }) return;
        var wish = BeginRequest(image);
        var sprite = await load(path);
        if (sprite == null) CLog.Error($"图片加载失败[{path}]");
        else if (IsLatestRequest(image, wish)) Show(image, sprite, autoSetSize);
    }

    public static async void SetTextures(this RawImage? image, string imgName) => await image.SetTexturesAwait(imgName);

    public static async Task SetTexturesAwait(this RawImage? image, string imgName)
    {
        if (image is not { IsAlive: true }) return;
        var wish = BeginRequest(image);
        var texture = await IContentLoader.Current.LoadTexture(imgName);
        if (IsLatestRequest(image, wish)) image.Picture = texture;
    }

    static object BeginRequest(Component target)
    {
        var wish = new object();
        latestWish.AddOrUpdate(target, wish);
        return wish;
    }

    static bool IsLatestRequest(Component target, object wish) => target.IsAlive && latestWish.TryGetValue(target, out var latest) && latest == wish;
}
