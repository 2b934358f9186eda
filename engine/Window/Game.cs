namespace Engine;

/// <summary>What a program tells the engine before it starts.</summary>
public sealed class GameOptions
{
    public string Title { get; init; } = "Toy Battles";
    /// <summary>The texture that the window and the task bar show; none if empty.</summary>
    public string Icon { get; init; } = "";
    public string FirstScene { get; init; } = "";
    /// <summary>Folder of the asset packages; beside the program unless given.</summary>
    public string? ContentFolder { get; init; }
    /// <summary>Folder of the player's files; the user's data folder or the setting unless given.</summary>
    public string? DataFolder { get; init; }
    /// <summary>The components that templates may name.</summary>
    public IReadOnlyList<IComponentList> Components { get; init; } = [];
    /// <summary>Runs once, after the built-in packages are open and before the first scene is loaded.</summary>
    public Action? BeforeFirstScene { get; init; }
    /// <summary>Further devices, such as a script that plays in the real window.</summary>
    public IReadOnlyList<IInputDevice> Devices { get; init; } = [];
}

/// <summary>Starts the program: in a window, or stepped frame by frame without one.</summary>
public static class Game
{
    /// <summary>Opens the window and runs until the player leaves. The exit code of the program.</summary>
    public static int Run(GameOptions options) => GameWindow.Run(options);

    /// <summary>Writes the next finished picture to a PNG file. Without a window nothing happens.</summary>
    public static void Screenshot(string path) => WantedShot = path;

    internal static string? WantedShot { get; set; }

    internal static void Start(GameOptions options, Func<double>? clock)
    {
        MainThread.Claim();
        Clock.Reset(clock);
        App.IsQuitting = false;
        App.HasWindow = clock != null;
        App.ContentFolder = options.ContentFolder ?? App.BuiltContentFolder;
        App.DataFolder = options.DataFolder ?? App.DefaultDataFolder();
        SafeFile.Recover();
        foreach (var list in options.Components) list.AddAll();
        Frame.Reset();
        foreach (var device in options.Devices) Input.Add(device);
        Assets.OpenBuiltIn();
        options.BeforeFirstScene?.Invoke();
        if (options.FirstScene.Length > 0) Scenes.Load(options.FirstScene);
    }
}
