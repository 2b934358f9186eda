namespace GameFramework;

// Members that only other games need.
public static partial class UIExtension
{
    /// <summary>Minimum opacity at which a pixel of a button takes presses. Presses on more transparent pixels pass through.</summary>
    const float TouchableAlpha = 0.3f;

    static Font? defaultFont;

    /// <summary>Makes the transparent parts of the button's image ignore presses.</summary>
    [KnownOutside] public static void AlphaUnClick(this Button button)
    {
        if (button.Get<Image>() is { } image) image.TouchAlpha = TouchableAlpha;
    }

    [KnownOutside] public static void SetDefultFont(this Label label) => label.Font ??= GetBuiltInAsset(ref defaultFont, "Font/SIMHEI");

    [KnownOutside] public static void AddEnter(this SceneObject target, Action action) => EventListener.Get(target).onEnter = _ => action();
    [KnownOutside] public static void AddEnter(this Component target, Action action) => target.Object.AddEnter(action);
    [KnownOutside] public static void AddExit(this SceneObject target, Action action) => EventListener.Get(target).onExit = _ => action();
    [KnownOutside] public static void AddExit(this Component target, Action action) => target.Object.AddExit(action);
    [KnownOutside] public static void AddChange(this ScrollView view, Action<Vector2> action) => view.Scrolled += action;
    [KnownOutside] public static void AddChange(this InputField field, Action<string> action) => field.ValueChanged += action;

    const string Bright = "_Bright";
    const float UsualBrightness = 1.5f;

    static Material? grayMaterial, markGrayMaterial, lightMaterial, flashMaterial;

    static Material? Gray => GetBuiltInAsset(ref grayMaterial, "Materials/UIGray");
    static Material? MarkGray => GetBuiltInAsset(ref markGrayMaterial, "Materials/UIMarkGray");
    static Material? Light => GetBuiltInAsset(ref lightMaterial, "Materials/UILight");
    static Material? Flash => GetBuiltInAsset(ref flashMaterial, "Materials/UIFlash");

    /// <summary>Returns a built-in asset, which is cached. Loads it again if it was destroyed with the previous game of this process.</summary>
    static T? GetBuiltInAsset<T>(ref T? kept, string path) where T : Asset => kept is { IsAlive: true } ? kept : kept = Assets.Find<T>(path);

    [KnownOutside] public static void SetGray(this Image image, bool gray = true) => image.Material = gray ? Gray : null;
    [KnownOutside] public static void SetGray(this Button button, bool gray = true) => SetMaterialOfButtonImages(button, gray ? Gray : null);

    /// <summary>Does nothing: the template defines how a disabled button looks.</summary>
    [KnownOutside] public static void SetGrayButton(this Button button, bool gray = true) { }

    /// <summary>
    /// Makes all visible graphics of an object grey, and disables their outlines and shadows. Restores both if <paramref
    /// name="gray"/> is false.
    /// </summary>
    [KnownOutside] public static void SetGray(this SceneObject target, bool gray = true)
    {
        foreach (var graphic in target.GetAllInBranch<Graphic>())
        {
            if (graphic.Get<OutlineEffect>() is { } outline) outline.Enabled = !gray;
            if (graphic.Get<ShadowEffect>() is { } shadow) shadow.Enabled = !gray;
            graphic.Material = gray ? Gray : null;
        }
    }

    [KnownOutside] public static void SetGrayByUIMark(this Image image, bool gray = true) => image.Material = gray ? MarkGray : null;

    [KnownOutside] public static void SetGrayByUIMark(this SceneObject target, bool gray = true)
    {
        foreach (var graphic in target.GetAllInBranch<Graphic>()) graphic.Material = gray ? MarkGray : null;
    }

    /// <summary>Brightens an image. All brightened widgets share one brightness.</summary>
    [KnownOutside] public static void SetLight(this Image image, bool on, float bright)
    {
        image.Material = on ? Light : null;
        if (on) image.Material?.SetFloat(Bright, bright);
    }

    [KnownOutside] public static void SetLight(this Image image, bool on = true) => image.SetLight(on, UsualBrightness);

    [KnownOutside] public static void SetLight(this Button button, bool on = true)
    {
        SetMaterialOfButtonImages(button, on ? Light : null);
        if (on) Light?.SetFloat(Bright, UsualBrightness);
    }

    [KnownOutside] public static void Setflash(this Image image, bool on = true) => image.Material = on ? Flash : null;
    [KnownOutside] public static void Setflash(this Button button, bool on = true) => SetMaterialOfButtonImages(button, on ? Flash : null);

    [KnownOutside] public static void CloseAllLight(this Image image) => image.Material = null;

    /// <summary>Sets the material of the button's own image, even if it is hidden, and of all visible images below it.</summary>
    static void SetMaterialOfButtonImages(Button button, Material? material)
    {
        if (button.Get<Image>() is { } own) own.Material = material;
        foreach (var image in button.Object.GetAllInBranch<Image>()) image.Material = material;
    }

    /// <summary>Sets the sprite like <see cref="SetSprite"/>, but loads its atlas before all waiting requests.</summary>
    [KnownOutside] public static void SetSpriteNow(this Image? image, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false) =>
        LoadAtlas(image, uiAtlas, atlas => ShowSprite(image!, atlas.Find(spriteName), autoSetSize), now: true);

    [KnownOutside] public static void SetSpriteImage(this SpriteRenderer? view, string spriteName, string uiAtlas = UIAtlas.PublickBg) =>
        LoadAtlas(view, uiAtlas, atlas => view!.Sprite = atlas.Find(spriteName), now: false);

    /// <summary>
    /// Sets a sprite from an atlas of <see cref="PackageResourcesModule"/>. The atlas stays open until the returned handle is
    /// released: by the caller, or once the sprite is set if <paramref name="autoRelease"/> is true.
    /// </summary>
    [KnownOutside]
    public static AssetHandle? SetSpriteForNewRes(this Image? image, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false,
        bool autoRelease = false) =>
        LoadAtlasWithHandle(image, uiAtlas, atlas => ShowSprite(image!, atlas.Find(spriteName), autoSetSize), autoRelease);

    [KnownOutside] public static AssetHandle? SetSpriteImageForNewRes(this SpriteRenderer? view, string spriteName, string uiAtlas = UIAtlas.PublickIcon,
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
        return NewResLoadHelper.LoadAsset(UIAtlas.GetPath(uiAtlas), handle =>
        {
            if (handle.AssetObject == null) CLog.Warning($"图集[{uiAtlas}]加载失败");
            else if (handle.AssetObject is SpriteAtlas atlas && IsLatestRequest(target, request)) show(atlas);
            if (autoRelease) handle.Release();
        });
    }

    /// <summary>Shows an image file from any folder. The path includes the extension.</summary>
    [KnownOutside] public static void SetTexturesSpriteForAll(this Image? image, string assetBundleName, bool autoSetSize = false) =>
        LoadAndShowSprite(image, assetBundleName, autoSetSize, IContentLoader.Current.LoadSpriteForAll);

    [KnownOutside] public static async void SetTextures(this RawImage? image, string imgName) => await image.SetTexturesAwait(imgName);

    [KnownOutside] public static async Task SetTexturesAwait(this RawImage? image, string imgName)
    {
        if (image is not { IsAlive: true }) return;
        var request = RegisterLatestRequest(image);
        var texture = await IContentLoader.Current.LoadTexture(imgName);
        if (IsLatestRequest(image, request)) image.Picture = texture;
    }
}
