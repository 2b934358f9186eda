/*
 * Takes part in the module life cycle by its priority: Init ignores its arguments and calls
 * FinishInit at once, and Shutdown clears IsInitialized.
 */
namespace GameFramework;

/// <summary>Effects by their number in the table.</summary>
public sealed partial class EffectModule : GameFrameModule
{
    public override int Priority => ModulePriority.EffectModule;
    public override void Init(object?[] args) => FinishInit();
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }
    public override void Shutdown() => IsInitialized = false;
}
