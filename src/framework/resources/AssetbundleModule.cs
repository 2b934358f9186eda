/*
 * A framework module whose Init only calls FinishInit and whose Shutdown only clears
 * IsInitialized, so Start and each frame cost nothing here.
 */
namespace GameFramework;

/// <summary>Templates by path.</summary>
public sealed partial class AssetbundleModule : GameFrameModule
{
    public override int Priority => ModulePriority.AssetbundleModule;
    public override void Init(object?[] args) => FinishInit();
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }
    public override void Shutdown() => IsInitialized = false;
}
