using System.Text;

namespace KVNSDK;

/// <summary>The data that the desktop's SDK keeps between runs of the program, in the file SDK/Memory.json.</summary>
sealed class DesktopMemory
{
    public static readonly string Version = typeof(DesktopMemory).Assembly.GetName().Version!.ToString(2);

    static string FilePath => Path.Combine(DesktopSDK.Folder, "Memory.json");

    public string InstallVersion { get; set; } = Version;
    /// <summary>The program version of the last launch. <see cref="PreviousVersion"/> is the version that was installed before the last update.</summary>
    public string LastVersion { get; set; } = "";
    public string PreviousVersion { get; set; } = "";
    public DateTime FirstLaunch { get; set; } = Clock.Now;
    public DateTime LastLaunch { get; set; }
    public int Launches { get; set; }
    /// <summary>A random ID. The machine's real IDs aren't used, to protect the player's privacy.</summary>
    public string DeviceId { get; set; } = "desktop-" + Guid.NewGuid().ToString("N")[..12];
    public int ChannelId { get; set; }
    /// <summary>The games in which the player has bought the removal of adverts.</summary>
    public HashSet<string> GamesWithoutAds { get; set; } = [];
    public HashSet<string> OnceOnlyEvents { get; set; } = [];
    /// <summary>The notifications that haven't been shown yet.</summary>
    public List<NotifyData> Notifications { get; set; } = [];

    public static DesktopMemory LoadFile()
    {
        if (UnreadableFiles.IsMissingOrInUnreadableFolder(FilePath)) return new();
        if (DesktopSDK.TryReadJsonFile<DesktopMemory>(FilePath, out var memory)) return memory;
        UnreadableFiles.Rename(FilePath);
        return new();
    }

    /// <summary>Applies a change and saves the file.</summary>
    public void ApplyAndSaveChange(Action change)
    {
        change();
        UnsavedFiles.SaveNowOrLater(FilePath, Encoding.UTF8.GetBytes(PlainJson.ConvertToJson(this)));
    }
}
