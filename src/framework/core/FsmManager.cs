/*
 * Gives the state machine module its priority and life cycle: Init finishes at once without
 * reading its arguments, and Shutdown clears IsInitialized.
 */
namespace GameFramework;

/// <summary>All running state machines.</summary>
public sealed partial class FsmManager : GameFrameModule
{
    public override int Priority => ModulePriority.FsmPriority;
    public override void Init(object?[] args) => FinishInit();
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }
    public override void Shutdown() => IsInitialized = false;
}
