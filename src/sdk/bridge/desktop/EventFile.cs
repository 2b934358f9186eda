using System.Text;

namespace KVNSDK;

/// <summary>
/// Appends analytics events to a file, one JSON object per line. If the file is too large at the start of the program, it is renamed
/// and a new one begins.
/// </summary>
sealed class EventFile
{
    const long MaxBytes = 2 << 20;

    string? path;
    bool hasFailed;

    public void WriteEvent(List<(string Name, object? Value)> members)
    {
        var line = new OrderedDictionary<string, object?> { ["at"] = Clock.Now.ToString("yyyy-MM-dd HH:mm:ss.fff") };
        foreach (var (name, value) in members) line[name] = value;
        try { AppendLine(Encoding.UTF8.GetBytes(PlainJson.ConvertToJson(line) + Environment.NewLine)); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (!hasFailed && App.CanWriteFiles) Log.Warning($"Analytics events can't be saved: {failure.Message}");
            hasFailed = true;
        }
    }

    void AppendLine(byte[] line)
    {
        path ??= PrepareFilePath();
        using var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite, bufferSize: 0);
        file.Seek(-Math.Min(1, file.Length), SeekOrigin.End);
        // Begin a new line if the last one is incomplete, which happens when the disk is full.
        file.Write(file.ReadByte() is -1 or '\n' ? line : [(byte)'\n', .. line]);
    }

    static string PrepareFilePath()
    {
        Directory.CreateDirectory(DesktopSDK.Folder);
        var path = Path.Combine(DesktopSDK.Folder, "Events.jsonl");
        if (File.Exists(path) && new FileInfo(path).Length > MaxBytes) File.Move(path, path + ".old", overwrite: true);
        return path;
    }
}
