/*
 * Takes part in the module life cycle by its priority: Init ignores its arguments and calls
 * FinishInit at once, and Shutdown only clears IsInitialized.
 */
namespace GameFramework;

/// <summary>The windows.</summary>
public sealed partial class UIModule : GameFrameModule
{
    public override int Priority => ModulePriority.UIModule;
    public override void Init(object?[] args) => FinishInit();
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }
    public override void Shutdown() => IsInitialized = false;

    public void CloseAllNow() { }
    public void RefreshLang() { }
}
