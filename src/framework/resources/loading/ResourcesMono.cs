namespace GameFramework;

/// <summary>The host of running loads.</summary>
public sealed class ResourcesMono : Component
{
    protected override void OnCreated() => Object.KeepAcrossScenes();
}
