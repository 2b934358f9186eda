using System.Globalization;

namespace Engine;

public enum PlatformKind { Android, Windows, MacOS, Linux }

/// <summary>What the running program knows about itself and its machine.</summary>
public static class App
{
    public const string DataFolderSetting = "TOY_BATTLES_DATA";

    public static string ProductName { get; internal set; } = "Toy Battles";

    /// <summary>The platform that content is packed for. One content folder serves every desktop.</summary>
    public static PlatformKind ContentPlatform => PlatformKind.Android;

    /// <summary>The player's own files. The setting TOY_BATTLES_DATA moves them elsewhere.</summary>
    public static string DataFolder { get; internal set; } = DefaultDataFolder();

    /// <summary>Where a build puts the asset packages.</summary>
    public static string BuiltContentFolder { get; } = Path.Combine(AppContext.BaseDirectory, "content");
    /// <summary>The asset packages of the running game; the built ones unless it was told others.</summary>
    public static string ContentFolder { get; internal set; } = BuiltContentFolder;

    public static int TargetFrameRate { get; set; } = 60;
    public static float Dpi { get; internal set; } = 96;
    /// <summary>Somebody sees and hears the game; scripted games have no window.</summary>
    public static bool HasWindow { get; internal set; }
    public static bool HasFocus { get; internal set; } = true;
    public static CultureInfo SystemLanguage { get; internal set; } = CultureInfo.CurrentUICulture;

    /// <summary>Set by <see cref="Quit"/>; the loop ends after the running frame.</summary>
    public static bool IsQuitting { get; internal set; }

    public static void Quit() => IsQuitting = true;

    /// <summary>
    /// The end of the program, after its last hook; a game that is only left doesn't raise it. Whoever keeps state
    /// for the whole run forgets it here: tests run the program many times in one process.
    /// </summary>
    public static event Action? Exited;

    internal static void RaiseExited()
    {
        foreach (var listener in Exited?.GetInvocationList() ?? []) SafeCall.Run((Action)listener);
    }

    /// <summary>Shows a page in the player's browser. Nothing but web addresses is opened; false when it wasn't.</summary>
    public static bool OpenUrl(string address)
    {
        if (!WebRequest.IsWebAddress(address))
        {
            Log.Warning($"'{address}' is no web address and isn't opened.");
            return false;
        }
        return HasWindow ? Browser.Open(new(address)) : true;
    }

    internal static string DefaultDataFolder()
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
            return canWrite = Probe(logsFailure: !isKnown);
        }
    }

    static bool Probe(bool logsFailure)
    {
        var probe = Path.Combine(DataFolder, ".probe-" + Environment.ProcessId);
        try
        {
            Directory.CreateDirectory(DataFolder);
            new FileStream(probe, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose).Dispose();
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (logsFailure) Log.Error($"Nothing can be kept in '{DataFolder}', but the game runs: {failure.Message}");
            return false;
        }
    }
}
