using System.Runtime.CompilerServices;

namespace Playing;

/// <summary>
/// Plays the real program without a window, as fast as the machine allows. Its touches are handled like those of a finger, so the topmost
/// widget gets a press. All methods throw a <see cref="PlayFailedException"/> if they can't succeed or the game logs an error. There can only
/// be one player at a time in each process.
/// </summary>
public sealed class ScriptedPlayer : IDisposable
{
    readonly Func<string, GameOptions> program;
    readonly PlayLog log = new();
    readonly bool ownsFolder;

    /// <summary>
    /// Starts the program at its first screen. Without <paramref name="dataFolder"/> it starts with new data, which are deleted when the player is disposed.
    /// </summary>
    public ScriptedPlayer(string? dataFolder = null, Func<string, GameOptions>? program = null)
    {
        ownsFolder = dataFolder == null;
        DataFolder = dataFolder ?? Directory.CreateTempSubdirectory("player-").FullName;
        this.program = program ?? (static folder => GameApp.CreateOptions(folder));
        Program = new(this.program(DataFolder));
    }

    public HeadlessGame Program { get; private set; }
    public string DataFolder { get; }
    /// <summary>Length of a frame in game seconds, at most 0.25. Longer frames make long battles faster to play.</summary>
    public float FrameTime { get; set; } = HeadlessGame.FrameTime;
    /// <summary>Game seconds that a press waits for a target that is hidden, covered or still opening, before it fails.</summary>
    public float Patience { get; set; } = 3;

    /// <summary>Ignores logged errors that contain this text.</summary>
    public void AllowError(string error) => log.AllowError(error);

    /// <summary>Returns whether the game's content was built. If it wasn't, logs an error.</summary>
    public static bool IsContentBuilt() => GameApp.CheckContentExists();

    // Starting and closing games

    /// <summary>Starts a game directly, without pressing its card, and waits until it runs.</summary>
    public void Start(string game)
    {
        WaitForFirstScreen();
        GameFrameEntry.StartGame(game, Scenes.Active.Name);
        WaitUntilGameRuns(game);
    }

    /// <summary>Starts a game by pressing its card on the first screen, and waits until it runs.</summary>
    public void StartGameByCard(string game)
    {
        WaitForFirstScreen();
        var card = Scenes.FindAllComponents<GameCollection.MineGameEntry>()
            .Find(card => card.mineGameName == game) ?? throw CreateFailure($"'{game}' has no card.");
        Tap(card);
        WaitUntilGameRuns(game);
    }

    void WaitForFirstScreen() => WaitUntil(static () => Scenes.FindAllComponents<GameCollection.ChoiceScene>().Count > 0, 10, "the first screen");

    public void WaitUntilGameRuns(string game) => WaitUntil(() => RunningGame == game, 30, $"the start of {game}");

    /// <summary>Folder name of the running game, or null on the first screen and while a game is starting.</summary>
    public static string? RunningGame => Scenes.FindAllComponents<GameStartEntry>().Exists(static entry => entry.HasBegun) ? GlobalData.MineAppName : null;

    /// <summary>Closes the program normally, so that it saves, and starts it again.</summary>
    public void RestartProgram()
    {
        Program.Dispose();
        ThrowIfErrorsLogged();
        Program = new(program(DataFolder));
    }

    /// <summary>Restarts the program as after a crash: it can't save on exit, and starts with the files that were stored before.</summary>
    public void KillAndRestartProgram()
    {
        var stored = Directory.CreateTempSubdirectory("player-").FullName;
        CopyFolder(DataFolder, stored);
        Program.Dispose();
        log.GetAndClearErrors();
        Directory.Delete(DataFolder, recursive: true);
        CopyFolder(stored, DataFolder);
        Directory.Delete(stored, recursive: true);
        Program = new(program(DataFolder));
    }

    static void CopyFolder(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var folder in Directory.GetDirectories(from)) CopyFolder(folder, Path.Combine(to, Path.GetFileName(folder)));
        foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }

    /// <summary>Closes the program. Throws if the game has logged errors since the last check.</summary>
    public void Dispose()
    {
        Program.Dispose();
        log.Dispose();
        if (ownsFolder) Directory.Delete(DataFolder, recursive: true);
        ThrowIfErrorsLogged();
    }

    // Time

    public void RunFrames(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            Program.Step(1, FrameTime);
            ThrowIfErrorsLogged();
        }
    }

    /// <summary>Runs the game for some seconds of game time, without input.</summary>
    public void RunSeconds(float seconds) => RunFrames((int)MathF.Ceiling(seconds / FrameTime));

    /// <summary>Runs the game until the condition is true. Throws if that takes longer than <paramref name="seconds"/> of game time.</summary>
    public void WaitUntil(Func<bool> condition, float seconds = 10, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var left = seconds; !condition(); left -= FrameTime)
        {
            if (left <= 0) throw CreateFailure($"{seconds} seconds were not enough for: {what}");
            RunFrames();
        }
    }

    void ThrowIfErrorsLogged()
    {
        if (log.GetAndClearErrors() is { } errors) throw CreateFailure("The game logged an error: " + errors);
    }

    PlayFailedException CreateFailure(string reason) => new(reason, log.ToString());

    // Windows

    /// <summary>Returns whether a window is completely open and reacts to presses.</summary>
    public bool IsOpen<T>() where T : BaseUI => IsOpen(typeof(T).Name);
    public bool IsOpen(string window) => GameFrameEntry.HaveModule<UIModule>()?.GetUI(window) is { IsReady: true };

    /// <summary>Waits until a window is completely open, and returns it.</summary>
    public T WaitFor<T>(float seconds = 10) where T : BaseUI
    {
        WaitUntil(IsOpen<T>, seconds, typeof(T).Name);
        return GameFrameEntry.GetModule<UIModule>().GetUI<T>()!;
    }

    // Touches

    /// <summary>Returns the object at a path as in <see cref="Place"/>, even if it is hidden.</summary>
    public SceneObject Find(string path) => WidgetSearch.Find(path) ?? throw CreateFailure($"There is no '{path}'. {OpenWindows}");

    public void Tap(Place place)
    {
        Program.Tap(WaitFor(place));
        ThrowIfErrorsLogged();
    }

    /// <summary>Drags from one place to another within a number of frames. Other widgets may cover the end of the drag, but not its start.</summary>
    public void Drag(Place from, Place to, int frames = 10)
    {
        Program.Drag(WaitFor(from), WaitFor(to, coveredToo: true), frames);
        ThrowIfErrorsLogged();
    }

    Vector2 WaitFor(Place place, bool coveredToo = false)
    {
        for (var left = Patience; ; left -= FrameTime)
        {
            var obstacle = coveredToo ? place.GetReasonNotOnScreen(out var point) : place.GetReasonNotPressable(out point);
            if (obstacle == null) return point;
            if (left <= 0) throw CreateFailure($"'{place}' {obstacle}. {OpenWindows}");
            RunFrames();
        }
    }

    static string OpenWindows =>
        $"Open windows: {string.Join(", ", WidgetSearch.Windows.Select(static window => window.GetType().Name).DefaultIfEmpty("none"))}.";
}
