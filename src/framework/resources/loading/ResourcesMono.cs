namespace GameFramework;

/// <summary>The component that runs the loading routines of <see cref="ResourcesModule"/>.</summary>
public sealed class ResourcesMono : Component
{
    protected override void OnCreated() => Object.KeepAcrossScenes();
}
