/*
 * Gives the time module its priority and life cycle: Init finishes at once without reading its
 * arguments, and Shutdown clears IsInitialized.
 */
namespace GameFramework;

/// <summary>Server time and timers.</summary>
public sealed partial class TimeModule : GameFrameModule
{
    public override int Priority => ModulePriority.TimeModule;
    public override void Init(object?[] args) => FinishInit();
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }
    public override void Shutdown() => IsInitialized = false;
}
