using GameFramework;

[assembly: ComponentList(typeof(UiComponents))]

namespace GameFramework;

/// <summary>What templates may name of the framework's windows.</summary>
public sealed class UiComponents : IComponentList
{
    public void AddAll()
    {
        ComponentTypes.Add<GFUILangText>("framework-text")
            .With("key", t => t.Key, (t, v) => t.Key = v);
    }
}
