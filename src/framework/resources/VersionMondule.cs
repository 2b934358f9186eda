namespace GameFramework;

/// <summary>Finds out which files of the game are there and newest.</summary>
public sealed partial class VersionMondule : GameFrameModule
{
    public override int Priority => ModulePriority.VersionMondule;
    public override void Init(object?[] args) => FinishInit();
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }
    public override void Shutdown() => IsInitialized = false;
}
