/*
 * A framework module that also loads scenes by path through Scenes, its lifecycle methods doing no
 * work beyond setting the initialized state.
 */
namespace GameFramework;

/// <summary>Loads assets and scenes of the running game by their paths.</summary>
public sealed partial class ResourcesModule : GameFrameModule
{
    public override int Priority => ModulePriority.AssetbundleModule - 1;
    public override void Init(object?[] args) => FinishInit();
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }
    public override void Shutdown() => IsInitialized = false;

    /// <summary>
    /// The scene name is what follows the last slash, so "a/b/Main" gives "Main"; without a slash
    /// LastIndexOf returns -1 and the whole path is used.
    /// </summary>
    public void LoadScene(string path, Action? completed = null, bool additive = false, Action<float>? progress = null) =>
        Scenes.Load(path[(path.LastIndexOf('/') + 1)..], additive).Done += _ => completed?.Invoke();
}
