namespace KVNSDK;

/// <summary>Opens the screens that a phone's SDK shows above the game. Full screens pause the game.</summary>
static class DesktopScreens
{
    public static void AddHandlers(DesktopSDK sdk)
    {
        sdk.AddHandler("showToast", args => Toasts.ShowToast((string?)args[0] ?? ""));
        sdk.AddHandler("showExitDialog", _ => TryEnqueueScreen<ExitScreen>("Sdk/Screen"));
        sdk.AddHandler("showBannerStatic", _ => Banner.ShowBanner());
        sdk.AddHandler("hideBannerStatic", _ => Banner.HideBanner());
    }

    /// <summary>Queues a screen that covers the game and pauses it. Returns false if its template is missing, as in a program without content.</summary>
    public static bool TryEnqueueScreen<T>(string name, Action<T>? prepare = null) where T : Component, new()
    {
        if (Assets.Find<Template>(name) is not { } template) return false;
        Intermission.Enqueue(() =>
        {
            var screen = template.Instantiate().Add<T>();
            prepare?.Invoke(screen);
            return screen.Object;
        });
        return true;
    }
}
