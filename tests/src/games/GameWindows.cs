using System.Reflection;
using Tests.Framework.Ui;

namespace Tests.Games;

/// <summary>
/// Opens every window of a game in Chinese and in English, and finds logged errors, missing outlets and texts that don't fit. The
/// constructor of each derived class sets which windows need arguments or a running level.
/// </summary>
public abstract class GameWindows(string game, string? nameSpace = null)
{
    readonly Dictionary<Type, object?[]> arguments = [];
    readonly Dictionary<Type, Action<ScriptedPlayer>> ways = [];
    readonly HashSet<Type> polyglots = [];

    public string Game => game;
    /// <summary>Whether the game has windows and was built, so that it can be started.</summary>
    public virtual bool IsThere => Types.Length > 0 && HasPackage("scene/minegamemain");

    bool HasPackage(string path) => File.Exists(Path.Combine(App.BuiltContentFolder, "Android", Game, path + ".pack"));

    protected virtual Assembly Code => typeof(GameApp).Assembly;

    /// <summary>Starts the game without a save.</summary>
    protected virtual ScriptedPlayer Play()
    {
        var player = new ScriptedPlayer();
        player.Start(Game);
        return player;
    }

    /// <summary>Sets the arguments with which the window is shown.</summary>
    protected void With<T>(params object?[] arguments) where T : BaseUI => this.arguments[typeof(T)] = arguments;

    /// <summary>Sets what the scripted player does in a newly started game to open this window.</summary>
    protected void After<T>(Action<ScriptedPlayer> way) where T : BaseUI => ways[typeof(T)] = way;

    /// <summary>Marks a window that shows texts in other languages on purpose.</summary>
    protected void InManyLanguages<T>() where T : BaseUI => polyglots.Add(typeof(T));

    Type[] Types => field ??= [.. Code.GetTypes().Where(type =>
        type.IsSubclassOf(typeof(BaseUI)) && !type.IsAbstract && !type.ContainsGenericParameters
            && $"{type.Namespace}.".StartsWith($"{nameSpace ?? Game}.", StringComparison.Ordinal))];

    public IReadOnlyList<string> FindFaults()
    {
        var faults = new List<string>();
        foreach (var language in (ELangType[])[ELangType.ZH_CN, ELangType.EN])
        {
            ScriptedPlayer? player = null;
            foreach (var type in Types.OrderBy(ways.ContainsKey))
            {
                try
                {
                    // Restart the game for each window that the scripted player must open (see After).
                    if (ways.ContainsKey(type)) End(ref player, faults);
                    player ??= Begin(language);
                    faults.AddRange(Look(player, type, language).Select(fault => $"{type.Name}, {language}: {fault}"));
                }
                catch (Exception failure)
                {
                    faults.Add($"{type.Name}, {language}: {(failure as PlayFailedException)?.Reason ?? failure.ToString()}");
                    End(ref player, faults);
                }
            }
            End(ref player, faults);
        }
        return faults;
    }

    ScriptedPlayer Begin(ELangType language)
    {
        var player = Play();
        GameFrameEntry.GetModule<LangModule>().LangType = language;
        player.RunSeconds(1);
        return player;
    }

    static void End(ref ScriptedPlayer? player, List<string> faults)
    {
        try { player?.Dispose(); }
        catch (PlayFailedException failure) { faults.Add("At the end of the program: " + failure.Reason); }
        player = null;
    }

    List<string> Look(ScriptedPlayer player, Type type, ELangType language)
    {
        var windows = GameFrameEntry.GetModule<UIModule>();
        var wasOpen = windows.GetUI(type.Name) != null;
        var made = (BaseUI)Activator.CreateInstance(type)!;
        if (ways.TryGetValue(type, out var way)) way(player);
        else windows.Show(type.Name, () => made, arguments.GetValueOrDefault(type, []));
        player.WaitUntil(() => player.IsOpen(type.Name), 10, "the window");
        // Some widgets appear shortly after the window has opened.
        player.RunSeconds(0.5f);
        if (windows.GetUI(type.Name) is not { gameObject: { } root } window) return [];
        List<string> faults = [.. TextFit.Faults(root, polyglots.Contains(type) ? ELangType.ZH_CN : language), .. RoomFit.Faults(root)];
        if (wasOpen) return faults;
        // Continue the game time, because a window that has paused it couldn't fade out.
        Clock.TimeScale = 1;
        windows.CloseForName(type.Name);
        player.WaitUntil(() => window.gameObject == null, 5, "its end");
        return faults;
    }
}
