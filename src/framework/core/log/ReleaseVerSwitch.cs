namespace GameFramework;

/// <summary>Hides its scene object in release builds. For objects that only developers need.</summary>
[KnownOutside("For templates of other games.")]
public sealed class ReleaseVerSwitch : Component
{
    protected override void OnStart() => Object.SetActive(!GlobalData.IsReleaseVersion);
}
