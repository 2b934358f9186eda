namespace KVNSDK;

/// <summary>The banner at the lower edge of the screen. All screens of the games leave this margin free.</summary>
static class Banner
{
    static SceneObject? strip;

    public static void ShowBanner()
    {
        if (strip is { IsAlive: true } || Assets.Find<Template>("Sdk/Banner") is not { } template) return;
        strip = template.Instantiate();
        strip.KeepAcrossScenes();
    }

    public static void HideBanner() => strip?.Destroy();
}
