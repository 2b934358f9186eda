namespace Engine;

/// <summary>The settings with which a program starts the engine.</summary>
public sealed class GameOptions
{
    public string Title { get; init; } = "Toy Battles";
    /// <summary>Name of the texture for the icon of the window, or empty for no icon.</summary>
    public string Icon { get; init; } = "";
    public string FirstScene { get; init; } = "";
    /// <summary>Folder of the asset packages. If null, the folder "content" beside the program is used.</summary>
    public string? ContentFolder { get; init; }
    /// <summary>Folder of saves and settings. If null, the environment variable TOY_BATTLES_DATA or the user's data folder is used.</summary>
    public string? DataFolder { get; init; }
    /// <summary>Registers the component types that templates can use.</summary>
    public IReadOnlyList<IComponentList> Components { get; init; } = [];
    /// <summary>Called once, after the built-in packages have been opened and before the first scene is loaded.</summary>
    public Action? BeforeFirstScene { get; init; }
    /// <summary>Additional input devices, for example a script that plays the game in a real window.</summary>
    public IReadOnlyList<IInputDevice> Devices { get; init; } = [];
}

/// <summary>Starts the game and takes screenshots.</summary>
public static class Game
{
    /// <summary>Opens the window and runs the game until the player quits. Returns the exit code of the program.</summary>
    public static int Run(GameOptions options) => GameWindow.Run(options);

    /// <summary>Saves the next rendered frame as a PNG file. Has no effect without a window.</summary>
    [KnownOutside("For tools/photo")]
    public static void SaveScreenshot(string path) => RequestedScreenshot = path;

    /// <summary>Path of the requested screenshot, or null.</summary>
    internal static string? RequestedScreenshot { get; set; }

    internal static void Start(GameOptions options, Func<double>? clock)
    {
        MainThread.CreateAndInstallContext();
        Clock.Reset(clock);
        App.IsQuitting = false;
        App.HasWindow = clock != null;
        App.ContentFolder = options.ContentFolder ?? App.BuiltContentFolder;
        App.DataFolder = options.DataFolder ?? App.GetChosenOrDefaultDataFolder();
        SafeFile.FinishInterruptedTransaction();
        foreach (var list in options.Components) list.AddComponentTypes();
        Frame.Reset();
        foreach (var device in options.Devices) Input.AddDevice(device);
        Assets.ResetToBuiltInPackages();
        options.BeforeFirstScene?.Invoke();
        if (options.FirstScene.Length > 0) Scenes.Load(options.FirstScene);
    }
}
