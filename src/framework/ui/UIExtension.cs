using System.Runtime.CompilerServices;

namespace GameFramework;

/// <summary>Shortcuts for windows and list items: click listeners, temporary materials, and sprites from atlases and packages.</summary>
public static partial class UIExtension
{
    public static void SetAlpha<T>(this T graphic, float alpha) where T : Graphic => graphic.Colour = graphic.Colour.WithAlpha(alpha);

    public static void Dispose<T>(this List<T> items) where T : BaseItem
    {
        foreach (var item in items) item.Dispose();
        items.Clear();
    }

    public static List<SceneObject> GetChildrenTransform(this SceneObject target) => [.. target.Children];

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

    public static void AddDown(this SceneObject target, Action action) => EventListener.Get(target).onDown = _ => action();
    public static void AddUp(this SceneObject target, Action action) => EventListener.Get(target).onUp = _ => action();
    public static void AddDragEnd(this SceneObject target, Action action) => DragEventListener.Get(target).onEndDrag = _ => action();

    public static void AddChange(this Toggle toggle, Action<bool, Toggle> action) => toggle.ValueChanged += on => action(on, toggle);
    public static void AddChange(this Dropdown dropdown, Action<int> action) => dropdown.ValueChanged += action;
    public static void AddChange(this Slider slider, Action<float> action) => slider.ValueChanged += action;

    // Sprites from atlases and packages, which are loaded in the background. If several are requested for one widget, only the last one is shown.

    static readonly ConditionalWeakTable<Component, object> latestRequests = [];

    public static void SetSprite(this Image? image, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false)
    {
        // Until the atlas is loaded, an image without a sprite would be a white rectangle.
        if (image is { IsAlive: true, Sprite: null }) image.Enabled = false;
        LoadAtlas(image, uiAtlas, atlas => ShowSprite(image!, atlas.Find(spriteName), autoSetSize), now: false);
    }

    static void LoadAtlas(Component? target, string uiAtlas, Action<SpriteAtlas> show, bool now)
    {
        if (target is not { IsAlive: true }) return;
        var request = RegisterLatestRequest(target);
        IContentLoader.Current.LoadAsset(UIAtlas.GetPath(uiAtlas), now, loaded =>
        {
            if (loaded == null) CLog.Warning($"图集[{uiAtlas}]加载失败");
            if (!IsLatestRequest(target, request)) return;
            if (loaded is SpriteAtlas atlas) show(atlas);
            // An image that SetSprite has disabled takes no presses. It may belong to a button, which must work even without its sprite.
            else if (target is Image { Sprite: null } image) image.Enabled = true;
        });
    }

    static void ShowSprite(Image image, Sprite? sprite, bool autoSetSize)
    {
        // SetSprite has disabled an image without a sprite. Any other one that is disabled was hidden by its window.
        if (image.Sprite == null) image.Enabled = true;
        image.Sprite = sprite;
        if (autoSetSize) image.ResizeToSprite();
    }

    /// <summary>Shows an image file from the folder "Textures/". The name has no extension.</summary>
    public static void SetTexturesSprite(this Image? image, string assetBundleName, bool autoSetSize = false) =>
        LoadAndShowSprite(image, assetBundleName, autoSetSize, IContentLoader.Current.LoadSprite);

    static async void LoadAndShowSprite(Image? image, string path, bool autoSetSize, Func<string, Task<Sprite?>> load)
    {
        if (image is not { IsAlive: true }) return;
        var request = RegisterLatestRequest(image);
        var sprite = await load(path);
        if (sprite == null) CLog.Error($"图片加载失败[{path}]");
        else if (IsLatestRequest(image, request)) ShowSprite(image, sprite, autoSetSize);
    }

    static object RegisterLatestRequest(Component target)
    {
        var request = new object();
        latestRequests.AddOrUpdate(target, request);
        return request;
    }

    static bool IsLatestRequest(Component target, object request) => target.IsAlive && latestRequests.TryGetValue(target, out var latest) && latest == request;
}
