using System.Text.Json;

namespace KVNSDK;

/// <summary>
/// Settings for developers, from the file SDK/Settings.json in the data folder. They include the parameters that operators set online:
/// {"OnlineParameters": {"pingjia2020": "2.5"}, "IsDebugVersion": true}
/// </summary>
public sealed class DesktopSettings
{
    /// <summary>The online parameters: a JSON object with their names and values.</summary>
    public JsonElement OnlineParameters { get; set; }
    /// <summary>Whether this is a test build, which writes a log and shows a warning at the start.</summary>
    public bool IsDebugVersion { get; set; }
    /// <summary>Forbidden words. Texts that contain one of them are rejected.</summary>
    public string[] SensitiveWords { get; set; } = [];
    /// <summary>
    /// Whether to skip adverts, for tests that play by program: rewarded videos count as watched at once, interstitials end immediately,
    /// and neither feed adverts nor the review prompt appear.
    /// </summary>
    public bool SkipsAds { get; set; }

    internal static DesktopSettings LoadFile()
    {
        var path = Path.Combine(DesktopSDK.Folder, "Settings.json");
        if (!File.Exists(path)) return new();
        if (DesktopSDK.TryReadJsonFile<DesktopSettings>(path, out var settings)) return settings;
        Log.Warning($"'{path}' can't be read as JSON and isn't used.");
        return new();
    }
}
