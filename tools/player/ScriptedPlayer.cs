using System.Runtime.CompilerServices;

namespace Playing;

/// <summary>
/// Plays the real program without a window, as fast as the machine allows: by touches that take the way of a
/// finger, so that what lies above takes the press. Everything fails with the log in the message, also as soon as
/// the game logs an error. One at a time in a process.
/// </summary>
public sealed class ScriptedPlayer : IDisposable
{
    readonly Func<string, GameOptions> program;
    readonly PlayLog log = new();
    readonly bool ownsFolder;

    /// <summary>Opens the program at its first screen; without a folder on new data, which go with the player.</summary>
    public ScriptedPlayer(string? dataFolder = null, Func<string, GameOptions>? program = null)
    {
        ownsFolder = dataFolder == null;
        DataFolder = dataFolder ?? Directory.CreateTempSubdirectory("player-").FullName;
        this.program = program ?? (static folder => GameApp.Options(folder));
        Program = new(this.program(DataFolder));
    }

    public HeadlessGame Program { get; private set; }
    public string DataFolder { get; }
    /// <summary>Long frames make a long battle shorter; none lasts longer than 0.25 seconds.</summary>
    public float FrameTime { get; set; } = HeadlessGame.FrameTime;
    /// <summary>How many game seconds a press waits for what is hidden, covered or still on its way.</summary>
    public float Patience { get; set; } = 3;

    /// <summary>Errors with these words in them are expected.</summary>
    public void Allow(string error) => log.Allow(error);

    /// <summary>False, with a line in the log, where the game's files weren't built.</summary>
    public static bool CanPlay() => GameApp.CheckContent();

    // From game to game.

    /// <summary>Starts a game without its card, and waits until it runs.</summary>
    public void Start(string game)
    {
        WaitForChoice();
        GameFrameEntry.StartGame(game, Scenes.Active.Name);
        WaitUntilRuns(game);
    }

    /// <summary>Starts a game by its card on the first screen.</summary>
    public void Choose(string game)
    {
        WaitForChoice();
        var card = Scenes.FindAll<GameCollection.MineGameEntry>().Find(card => card.mineGameName == game) ?? throw Failure($"'{game}' has no card.");
        Tap(card);
        WaitUntilRuns(game);
    }

    void WaitForChoice() => WaitUntil(static () => Scenes.FindAll<GameCollection.ChoiceScene>().Count > 0, 10, "the first screen");

    public void WaitUntilRuns(string game) => WaitUntil(() => RunningGame == game, 30, $"the start of {game}");

    /// <summary>None on the first screen, and while a game is only starting.</summary>
    public static string? RunningGame => Scenes.FindAll<GameStartEntry>().Exists(static entry => entry.HasBegun) ? GlobalData.MineAppName : null;

    /// <summary>Closes the program as a player does, and opens it again.</summary>
    public void Reopen()
    {
        Program.Dispose();
        CheckLog();
        Program = new(program(DataFolder));
    }

    /// <summary>Ends the program without a chance to save, and opens it again on what was stored by then.</summary>
    public void KillAndReopen()
    {
        var stored = Directory.CreateTempSubdirectory("player-").FullName;
        Copy(DataFolder, stored);
        Program.Dispose();
        log.TakeErrors();
        Directory.Delete(DataFolder, recursive: true);
        Copy(stored, DataFolder);
        Directory.Delete(stored, recursive: true);
        Program = new(program(DataFolder));
    }

    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var folder in Directory.GetDirectories(from)) Copy(folder, Path.Combine(to, Path.GetFileName(folder)));
        foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }

    /// <summary>Closes the program. An error that was logged meanwhile fails here at the latest.</summary>
    public void Dispose()
    {
        Program.Dispose();
        log.Dispose();
        if (ownsFolder) Directory.Delete(DataFolder, recursive: true);
        CheckLog();
    }

    // Time.

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            Program.Step(1, FrameTime);
            CheckLog();
        }
    }

    /// <summary>Lets game time pass.</summary>
    public void Run(float seconds) => Step((int)MathF.Ceiling(seconds / FrameTime));

    /// <summary>Fails when the condition doesn't hold within so many game seconds.</summary>
    public void WaitUntil(Func<bool> condition, float seconds = 10, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var left = seconds; !condition(); left -= FrameTime)
        {
            if (left <= 0) throw Failure($"{seconds} seconds were not enough for: {what}");
            Step();
        }
    }

    void CheckLog()
    {
        if (log.TakeErrors() is { } errors) throw Failure("The game logged an error: " + errors);
    }

    PlayFailedException Failure(string reason) => new(reason, log.ToString());

    // Windows.

    /// <summary>It has fully come and takes presses.</summary>
    public bool IsOpen<T>() where T : BaseUI => IsOpen(typeof(T).Name);
    public bool IsOpen(string window) => GameFrameEntry.HaveModule<UIModule>()?.GetUI(window) is { IsReady: true };

    /// <summary>The window, once it has fully come.</summary>
    public T WaitFor<T>(float seconds = 10) where T : BaseUI
    {
        WaitUntil(IsOpen<T>, seconds, typeof(T).Name);
        return GameFrameEntry.GetModule<UIModule>().GetUI<T>()!;
    }

    // Fingers.

    /// <summary>The object of a path as in <see cref="Place"/>, also a hidden one.</summary>
    public SceneObject Find(string path) => WidgetSearch.Find(path) ?? throw Failure($"There is no '{path}'. {OpenWindows}");

    public void Tap(Place place)
    {
        Program.Tap(WaitFor(place));
        CheckLog();
    }

    /// <summary>From one place to another, in so many frames. Only where it begins must nothing lie above.</summary>
    public void Drag(Place from, Place to, int frames = 10)
    {
        Program.Drag(WaitFor(from), WaitFor(to, coveredToo: true), frames);
        CheckLog();
    }

    Vector2 WaitFor(Place place, bool coveredToo = false)
    {
        for (var left = Patience; ; left -= FrameTime)
        {
            var obstacle = coveredToo ? place.Locate(out var point) : place.Obstacle(out point);
            if (obstacle == null) return point;
            if (left <= 0) throw Failure($"'{place}' {obstacle}. {OpenWindows}");
            Step();
        }
    }

    static string OpenWindows =>
        $"Open windows: {string.Join(", ", WidgetSearch.Windows.Select(static window => window.GetType().Name).DefaultIfEmpty("none"))}.";
}
