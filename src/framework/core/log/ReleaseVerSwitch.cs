namespace GameFramework;

/// <summary>Its object is for developers: a release hides it.</summary>
public sealed class ReleaseVerSwitch : Component
{
    protected override void OnStart() => Object.SetActive(!GlobalData.IsReleaseVersion);
}
