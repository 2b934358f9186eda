using System.Reflection;
using System.Globalization;

namespace Engine;

public enum PlatformKind { Android, Windows, MacOS, Linux }

/// <summary>Information about the running program: its folders, window state and platform.</summary>
public static class App
{
    public const string DataFolderSetting = "TOY_BATTLES_DATA";

    public static string ProductName { get; } = "Toy Battles";

    /// <summary>The platform name under which content is packed. All desktop systems use the same content.</summary>
    public static PlatformKind ContentPlatform => PlatformKind.Android;

    /// <summary>Folder of saves and settings. The environment variable TOY_BATTLES_DATA can change it.</summary>
    public static string DataFolder { get; internal set; } = GetChosenOrDefaultDataFolder();

    /// <summary>Folder in which a build places the asset packages.</summary>
    public static string BuiltContentFolder { get; } = Path.Combine(AppContext.BaseDirectory, "content");
    /// <summary>Folder of the asset packages that the game uses. The default is <see cref="BuiltContentFolder"/>.</summary>
    public static string ContentFolder { get; internal set; } = BuiltContentFolder;

    /// <summary>Highest number of frames per second.</summary>
    public static int TargetFrameRate { get; set; } = 60;
    /// <summary>Pixels per inch. It isn't measured: this is the usual value of a desktop.</summary>
    public static float Dpi { get; } = 96;
    /// <summary>Whether the game runs in a window. Tests and scripted games have none.</summary>
    public static bool HasWindow { get; internal set; }
    public static bool HasFocus { get; internal set; } = true;
    public static CultureInfo SystemLanguage { get; internal set; } = CultureInfo.CurrentUICulture;

    /// <summary>Whether the game is about to quit. Set by <see cref="Quit"/>. The main loop ends after the current frame.</summary>
    public static bool IsQuitting { get; internal set; }

    public static void Quit() => IsQuitting = true;

    /// <summary>
    /// Returns whether something must still be finished after the last save, such as its upload. The program then continues for up to two seconds, paused and
    /// without its window.
    /// </summary>
    public static Func<bool> IsFinishing { get; set; } = static () => false;

    /// <summary>
    /// Raised at the end of the program, after all other events. Classes with static state reset it here, because tests run the program
    /// many times in one process. Not raised when the player only returns from a game to the menu.
    /// </summary>
    public static event Action? Exited;

    /// <summary>Gives all static fields of a class their present values again when the program ends. Called by the class's static constructor.</summary>
    public static void ResetOnExit(Type type)
    {
        var fields = type.GetFields(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public).Where(static f => !f.IsInitOnly && !f.IsLiteral)
            .Select(static f => (Field: f, Value: f.GetValue(null))).ToArray();
        Exited += () =>
        {
            foreach (var (field, value) in fields) field.SetValue(null, value);
        };
    }

    internal static void RaiseExited()
    {
        IsFinishing = static () => false;
        foreach (var listener in Exited?.GetInvocationList() ?? []) SafeCall.Run((Action)listener);
    }

    /// <summary>Opens a web page in the player's browser. Returns false if the address isn't a http or https address, or no browser could be started.</summary>
    public static bool OpenUrl(string address)
    {
        if (!WebRequest.IsWebAddress(address))
        {
            Log.Warning($"'{address}' isn't opened, because it is no web address.");
            return false;
        }
        return HasWindow ? Browser.TryOpenPage(new(address)) : true;
    }

    internal static string GetChosenOrDefaultDataFolder()
    {
        var chosen = Environment.GetEnvironmentVariable(DataFolderSetting);
        if (!string.IsNullOrWhiteSpace(chosen)) return Path.GetFullPath(chosen);
        var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(home.Length > 0 ? home : AppContext.BaseDirectory, "ToyBattles");
    }

    static string? probedFolder;
    static bool canWrite;

    /// <summary>
    /// Whether files can be created in the data folder. Logs an error the first time that they can't, so that callers
    /// needn't log their own failures.
    /// </summary>
    public static bool CanWriteFiles
    {
        get
        {
            var isKnown = probedFolder == DataFolder;
            // Only success is final: a full disk may have room again later.
            if (isKnown && canWrite) return true;
            probedFolder = DataFolder;
            return canWrite = TryCreateProbeFile(logsFailure: !isKnown);
        }
    }

    static bool TryCreateProbeFile(bool logsFailure)
    {
        var probe = Path.Combine(DataFolder, ".probe");
        try
        {
            Directory.CreateDirectory(DataFolder);
            new FileStream(probe, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose).Dispose();
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (logsFailure) Log.Error($"No files can be saved in '{DataFolder}'. The game continues without saving. {failure.Message}");
            return false;
        }
    }
}
