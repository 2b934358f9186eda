namespace KVNSDK;

/// <summary>The strip at the lower edge, in the margin that every screen of the games leaves free.</summary>
static class Banner
{
    static SceneObject? strip;

    public static void Show()
    {
        if (strip is { IsAlive: true } || Assets.Find<Template>("Sdk/Banner") is not { } template) return;
        strip = template.Instantiate();
        strip.KeepAcrossScenes();
    }

    public static void Hide() => strip?.Destroy();
}
