using System.Text.Json;

namespace KVNSDK;

/// <summary>
/// The file SDK/Settings.json in the data folder, where a developer writes what an operator sets online:
/// {"OnlineParameters": {"pingjia2020": "2.5"}, "IsDebugVersion": true}
/// </summary>
public sealed class DesktopSettings
{
    /// <summary>By name, as the games ask for them.</summary>
    public JsonElement OnlineParameters { get; set; }
    /// <summary>A build for testers: it logs, and greets with a warning.</summary>
    public bool IsDebugVersion { get; set; }
    /// <summary>What players shouldn't read; texts that hold one of them don't pass the check.</summary>
    public string[] SensitiveWords { get; set; } = [];
    /// <summary>Rewarded videos are watched to the end at once, breaks are over, and neither feed adverts nor the
    /// question for a review come, for whoever plays by program.</summary>
    public bool SkipsAds { get; set; }

    internal static DesktopSettings Read()
    {
        var path = Path.Combine(DesktopSDK.Folder, "Settings.json");
        if (!File.Exists(path)) return new();
        if (DesktopSDK.TryRead<DesktopSettings>(path, out var settings)) return settings;
        Log.Warning($"'{path}' can't be read as JSON and isn't used.");
        return new();
    }
}
