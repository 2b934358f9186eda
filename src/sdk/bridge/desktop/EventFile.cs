using System.Text;

namespace KVNSDK;

/// <summary>The lines of the analytics events. A full file gives its place to a new one and is kept beside it.</summary>
sealed class EventFile
{
    const long MostBytes = 2 << 20;

    StreamWriter? writer;
    bool hasFailed;

    public EventFile() => App.Ended += Close;

    public void Write(List<(string Name, object? Value)> members)
    {
        if (hasFailed) return;
        try
        {
            writer ??= Open();
            var line = new OrderedDictionary<string, object?> { ["at"] = Clock.Now.ToString("yyyy-MM-dd HH:mm:ss.fff") };
            foreach (var (name, value) in members) line[name] = value;
            writer.WriteLine(PlainJson.Write(line));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            hasFailed = true;
            if (App.CanKeepFiles) Log.Warning($"Events aren't kept: {failure.Message}");
        }
    }

    static StreamWriter Open()
    {
        Directory.CreateDirectory(DesktopSDK.Folder);
        var path = Path.Combine(DesktopSDK.Folder, "Events.jsonl");
        if (File.Exists(path) && new FileInfo(path).Length > MostBytes) File.Move(path, path + ".old", overwrite: true);
        return new(path, append: true, new UTF8Encoding(false)) { AutoFlush = true };
    }

    void Close()
    {
        App.Ended -= Close;
        writer?.Dispose();
    }
}
