namespace KVNSDK;

/// <summary>What a phone shows above the game. Full screens keep the game still meanwhile.</summary>
static class DesktopScreens
{
    public static void Add(DesktopSDK sdk)
    {
        sdk.On("showToast", args => Toasts.Show((string?)args[0] ?? ""));
        sdk.On("showExitDialog", _ => Open<ExitScreen>("Sdk/Screen"));
        sdk.On("showBannerStatic", _ => Banner.Show());
        sdk.On("hideBannerStatic", _ => Banner.Hide());
    }

    /// <summary>Nothing opens, and the answer is false, for a program without content.</summary>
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
