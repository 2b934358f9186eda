using System.Text;

namespace Engine;

/// <summary>Files that are whole at every moment: a crash leaves the old content or the new one.</summary>
public static class SafeFile
{
    const string Next = ".next";

    static List<string>? together;

    /// <summary>Names the files that are new as a whole, while they take the places of the old ones.</summary>
    internal static string MarkPath => Path.Combine(App.DataFolder, "Saved.mark");

    /// <summary>
    /// What is written meanwhile counts together: after a crash all of these files are the new ones, or all the old.
    /// They take their places when this ends.
    /// </summary>
    public static void Together(Action write)
    {
        if (together != null)
        {
            write();
            return;
        }
        together = [];
        try { write(); }
        finally
        {
            var written = together;
            together = null;
            if (!Try(() => Publish(written))) Log.Error($"A save in '{App.DataFolder}' couldn't be brought to its end.");
        }
    }

    static void Publish(List<string> written)
    {
        if (written.Count > 1) Write(MarkPath, Encoding.UTF8.GetBytes(string.Join('\n', written.Select(static path => Path.GetRelativePath(App.DataFolder, path)))));
        TakePlaces(written);
        if (written.Count > 1) File.Delete(MarkPath);
    }

    /// <summary>Ends what a crash has interrupted; before anything is read.</summary>
    internal static void Recover()
    {
        if (!File.Exists(MarkPath)) return;
        if (!Try(static () =>
            {
                TakePlaces(File.ReadAllLines(MarkPath).Select(static path => Path.Combine(App.DataFolder, path)));
                File.Delete(MarkPath);
            })) Log.Error($"The last save in '{App.DataFolder}' couldn't be brought to its end.");
    }

    static void TakePlaces(IEnumerable<string> paths)
    {
        foreach (var path in paths)
            if (File.Exists(path + Next)) File.Move(path + Next, path, overwrite: true);
    }

    /// <summary>
    /// Writes beside the file, onto the disk, then puts the new file in the old one's place in one step.
    /// A failure is thrown and leaves the old file as it was.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        if (together != null)
        {
            if (!together.Contains(path)) together.Add(path);
            path += Next;
        }
        var beside = path + ".temp";
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        try
        {
            using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            File.Move(beside, path, overwrite: true);
        }
        catch
        {
            Try(() => File.Delete(beside));
            throw;
        }
    }

    /// <summary>Gives a damaged file another name, so that nothing overwrites it: the new path, or none when that failed.</summary>
    public static string? SetAside(string path)
    {
        var aside = path + ".damaged";
        for (var i = 2; File.Exists(aside); i++) aside = path + ".damaged" + i;
        return Try(() => File.Move(path, aside)) ? aside : null;
    }

    static bool Try(Action step)
    {
        try { step(); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { return false; }
        return true;
    }
}
