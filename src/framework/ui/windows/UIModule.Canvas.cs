using System.Collections;

namespace GameFramework;

// The canvas with its layers, and the templates that come onto them.
public sealed partial class UIModule
{
    const string CanvasTag = "GFUICanvas", CameraName = "UICamera", Root = "UI/UIRoot", Folder = "UI/", TemplateEnding = ".prefab";
    const float UIScaleInTime = 0.5f, DesignWidth = 720;

    readonly Dictionary<string, SceneObject> uiNodeCache = [];
    /// <summary>Several windows of one class may live for a while, the older ones on their way out.</summary>
    readonly Dictionary<string, int> templateUsers = [];
    SceneObject? loadingCache;

    // The scene of every game has them; what is missing is told when the module starts.
    public SceneObject canvas { get; private set; } = null!;
    public Camera UICamera { get; private set; } = null!;
    public Area UIRoot { get; private set; } = null!;
    public Canvas Canvas => field ??= canvas.Get<Canvas>()!;
    /// <summary>The overlay of windows that take long.</summary>
    public SceneObject? Loading => loadingCache ??= UIRoot?.Object.Find(nameof(Loading));

    public override int Priority => ModulePriority.UIModule;
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }

    public override void Init(object?[] args)
    {
        if (IsInitialized)
        {
            InitCompleted?.Invoke();
            return;
        }
        Log.Info("开始加载UIModule");
        canvas = Scenes.FindByTag(CanvasTag)!;
        if (canvas == null) Log.Error("UIcanvas未找到");
        UICamera = canvas?.Find(CameraName)?.Get<Camera>()!;
        if (UICamera == null) Log.Error("UI相机未找到");
        canvas?.KeepAcrossScenes();
        var resources = GameFrameEntry.GetModule<ResourcesModule>();
        resources.LoadPrefab(Root, OnUIRootLoaded);
        resources.Update(0, 0);
    }

    void OnUIRootLoaded(ResourcesInfo? resources)
    {
        UIRoot = resources?.Instantiate(canvas, true)?.Area!;
        UIRoot?.Fill(Inset, 0, Inset, 0);
        FinishInit();
    }

    /// <summary>On screens wider than the design the windows keep its width, in the middle.</summary>
    float Inset =>
        AppSetting.IsPortrait && AppSetting.isHeightCtrWidthFixedWidth && canvas?.Get<CanvasScaler>()?.Match == 1
            ? MathF.Max(0, (canvas.Area!.Width - DesignWidth) / 2) : 0;

    /// <summary>A layer by its name. Without it the canvas itself serves.</summary>
    public SceneObject _GetUINode(string name)
    {
        if (uiNodeCache.TryGetValue(name, out var node)) return node;
        node = UIRoot?.Object.Find(name);
        if (node == null) CLog.Error("未找到UI节点:" + name);
        return uiNodeCache[name] = node ?? canvas;
    }

    /// <summary>Calls back with an inactive copy in its place, or with none when there is no such template.</summary>
    internal void LoadUI(string path, string node, Action<SceneObject?, ResourcesInfo?> completed)
    {
        templateUsers[path] = templateUsers.GetValueOrDefault(path) + 1;
        GameFrameEntry.GetModule<ResourcesModule>().LoadPrefab(Folder + path, resources =>
        {
            CLog.AssetBundlesLog($"LoadPrefab{path}完成[{resources?.MyAssetBundle?.Name}]");
            var copy = resources?.Instantiate(_GetUINode(node), active: false);
            copy?.Area?.Fill();
            UpdateManager.Instance.StartRoutine(CallLater(() => completed(copy, resources)));
        });
    }

    static IEnumerator CallLater(Action then)
    {
        yield return null;
        yield return null;
        then();
    }

    internal void ReleaseTemplate(string path)
    {
        if (templateUsers.TryGetValue(path, out var users) && users > 1)
        {
            templateUsers[path] = users - 1;
            return;
        }
        templateUsers.Remove(path);
        GameFrameEntry.GetModule<ResourcesModule>().UnloadUnusedBundle(Folder + path + TemplateEnding);
    }

    public IEnumerator UIAnim(SceneObject? target, EUIAnim animation)
    {
        var seconds = animation switch { EUIAnim.FadeOut => 0.35f, EUIAnim.ScaleOut => 0.2f, _ => UIScaleInTime };
        return UIUtils.ObjectAnim(target, animation, seconds);
    }

    public override void Shutdown()
    {
        foreach (var window in windows.Values) UIObject.Try(window.Dispose);
        windows.Clear();
        IsInitialized = false;
        canvas?.Destroy();
    }
}
