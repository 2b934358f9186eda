namespace GameFramework;

/// <summary>The stages of a game, one at a time.</summary>
public sealed partial class ProcedureManager : GameFrameModule
{
    public override int Priority => ModulePriority.ProcedurePriority;
    public override void Init(object?[] args) => FinishInit();
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }
    public override void Shutdown() => IsInitialized = false;
}
