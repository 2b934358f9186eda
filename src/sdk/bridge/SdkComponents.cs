using KVNSDK;

[assembly: ComponentList(typeof(SdkComponents))]

namespace KVNSDK;

/// <summary>What templates may name of the SDK.</summary>
public sealed class SdkComponents : IComponentList
{
    public void AddAll()
    {
        ComponentTypes.Add<Travel>("travel");
    }
}
