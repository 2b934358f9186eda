namespace GameFramework;

/// <summary>Tells the console every frame whether a scene's choice of languages has English in it.</summary>
[KnownOutside("Scenes of other games have it.")]
public sealed class LocalLangLibrary : Component
{
    public LocalELangLibrary localLibrary = LocalELangLibrary.ZH_CN;

    protected override void OnFrame() => Log.Info(localLibrary.HasFlag(LocalELangLibrary.EN).ToString());
}
