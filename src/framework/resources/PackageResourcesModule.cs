namespace GameFramework;

/// <summary>Takes the place of <see cref="ResourcesModule"/> while <see cref="AppSetting.UseNewRes"/> is on.</summary>
public sealed partial class PackageResourcesModule : GameFrameModule
{
    public override void Init(object?[] args) => FinishInit();
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }
    public override void Shutdown() => IsInitialized = false;
}
