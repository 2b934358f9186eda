namespace Engine;

public static partial class App
{
    static string? probedFolder;
    static bool canKeep;

    /// <summary>
    /// Whether the player's files can be written at all. When not, that is said here, once: whoever fails to
    /// write needs no line of its own.
    /// </summary>
    public static bool CanKeepFiles
    {
        get
        {
            if (probedFolder == DataFolder) return canKeep;
            probedFolder = DataFolder;
            return canKeep = Probe();
        }
    }

    static bool Probe()
    {
        var probe = Path.Combine(DataFolder, ".probe-" + Environment.ProcessId);
        try
        {
            Directory.CreateDirectory(DataFolder);
            File.WriteAllText(probe, "");
            File.Delete(probe);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Nothing can be kept in '{DataFolder}', but the game runs: {failure.Message}");
            return false;
        }
    }
}
