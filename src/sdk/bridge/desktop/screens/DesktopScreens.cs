namespace KVNSDK;

/// <summary>Opens the screens that a phone's SDK shows above the game. Full screens pause the game.</summary>
static class DesktopScreens
{
    public static void Add(DesktopSDK sdk)
    {
        sdk.On("showToast", args => Toasts.Show((string?)args[0] ?? ""));
        sdk.On("showExitDialog", _ => Open<ExitScreen>("Sdk/Screen"));
        sdk.On("showBannerStatic", _ => Banner.Show());
        sdk.On("hideBannerStatic", _ => Banner.Hide());
    }

    /// <summary>Opens a full screen. Returns false if its template is missing, as in a program without content.</summary>
    public static bool Open<T>(string name, Action<T>? prepare = null) where T : Component, new()
    {
        if (Assets.Find<Template>(name) is not { } template) return false;
        Intermission.Begin(() =>
        {
            var screen = template.Instantiate().Add<T>();
            prepare?.Invoke(screen);
            return screen.Object;
        });
        return true;
    }
}
