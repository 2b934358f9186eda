namespace GameFramework;

/// <summary>Logs every frame whether <see cref="localLibrary"/>, the languages chosen in the scene, contains English.</summary>
[KnownOutside("For scenes of other games, which contain this component.")]
public sealed class LocalLangLibrary : Component
{
    public LocalELangLibrary localLibrary = LocalELangLibrary.ZH_CN;

    protected override void OnFrame() => Log.Info(localLibrary.HasFlag(LocalELangLibrary.EN).ToString());
}
