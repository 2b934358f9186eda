using System.Text;

namespace KVNSDK;

/// <summary>What the SDK knows from run to run, in the file SDK/Memory.json of the data folder.</summary>
sealed class DesktopMemory
{
    public static readonly string Version = typeof(DesktopMemory).Assembly.GetName().Version!.ToString(2);

    static string FilePath => Path.Combine(DesktopSDK.Folder, "Memory.json");

    public string InstallVersion { get; set; } = Version;
    /// <summary>The version of the last launch, and that of the one before it.</summary>
    public string LastVersion { get; set; } = "";
    public string PreviousVersion { get; set; } = "";
    public DateTime FirstLaunch { get; set; } = Clock.Now;
    public DateTime LastLaunch { get; set; }
    public int Launches { get; set; }
    /// <summary>Made up: the machine's own are nobody's business.</summary>
    public string DeviceId { get; set; } = "desktop-" + Guid.NewGuid().ToString("N")[..12];
    public int ChannelId { get; set; }
    /// <summary>The games in which the player paid for it.</summary>
    public HashSet<string> GamesWithoutAds { get; set; } = [];
    public HashSet<string> OnceOnlyEvents { get; set; } = [];
    /// <summary>Those that are still to come.</summary>
    public List<NotifyData> Notifications { get; set; } = [];

    public static DesktopMemory Open()
    {
        if (!File.Exists(FilePath)) return new();
        if (DesktopSDK.TryRead<DesktopMemory>(FilePath, out var memory)) return memory;
        FileManager.Instance.Quarantine(FilePath);
        return new();
    }

    /// <summary>Another copy of the program may have remembered something meanwhile.</summary>
    public void Change(Action change)
    {
        if (DesktopSDK.TryRead<DesktopMemory>(FilePath, out var stored))
            (GamesWithoutAds, OnceOnlyEvents, Notifications) = (stored.GamesWithoutAds, stored.OnceOnlyEvents, stored.Notifications);
        change();
        Save();
    }

    void Save()
    {
        try { SafeFile.Write(FilePath, Encoding.UTF8.GetBytes(PlainJson.Write(this))); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (App.CanWriteFiles) Log.Warning($"The SDK can't remember anything: {failure.Message}");
        }
    }
}
