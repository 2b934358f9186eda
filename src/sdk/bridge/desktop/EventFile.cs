using System.Text;

namespace KVNSDK;

/// <summary>The lines of the analytics events. A full file gives its place to a new one and is kept beside it.</summary>
sealed class EventFile
{
    const long MostBytes = 2 << 20;
    const int MostTries = 50;

    string? path;
    bool hasFailed;

    public void Write(List<(string Name, object? Value)> members)
    {
        if (hasFailed) return;
        var line = new OrderedDictionary<string, object?> { ["at"] = Clock.Now.ToString("yyyy-MM-dd HH:mm:ss.fff") };
        foreach (var (name, value) in members) line[name] = value;
        try { Append(Encoding.UTF8.GetBytes(PlainJson.Write(line) + Environment.NewLine)); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            hasFailed = true;
            if (App.CanWriteFiles) Log.Warning($"Events aren't kept: {failure.Message}");
        }
    }

    /// <summary>The file is opened for each line alone, since other copies of the program write into it too.</summary>
    void Append(byte[] line)
    {
        path ??= Prepare();
        for (var tries = 1; ; tries++)
            try
            {
                using var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, bufferSize: 0);
                file.Seek(-Math.Min(1, file.Length), SeekOrigin.End);
                // A full disk may have cut off the last line.
                file.Write(file.ReadByte() is -1 or '\n' ? line : [(byte)'\n', .. line]);
                return;
            }
            // Another copy has it open.
            catch (IOException) when (tries < MostTries) { Thread.Sleep(1); }
    }

    static string Prepare()
    {
        Directory.CreateDirectory(DesktopSDK.Folder);
        var path = Path.Combine(DesktopSDK.Folder, "Events.jsonl");
        if (File.Exists(path) && new FileInfo(path).Length > MostBytes) File.Move(path, path + ".old", overwrite: true);
        return path;
    }
}
