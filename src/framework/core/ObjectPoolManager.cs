/*
 * Gives the object pool module its priority and life cycle: Init finishes at once without reading
 * its arguments, and Shutdown clears IsInitialized.
 */
namespace GameFramework;

/// <summary>Pools of reusable objects by name.</summary>
public sealed partial class ObjectPoolManager : GameFrameModule
{
    public override int Priority => ModulePriority.ObjectPoolPriority;
    public override void Init(object?[] args) => FinishInit();
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }
    public override void Shutdown() => IsInitialized = false;
}
