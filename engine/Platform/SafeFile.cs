using System.Text;

namespace Engine;

/// <summary>Files that are whole at every moment: a crash leaves the old content or the new one.</summary>
public static class SafeFile
{
    /// <summary>In the names of unfinished files: two copies of the program may write at once.</summary>
    static readonly string own = "." + Environment.ProcessId;

    static List<string>? together;
    static int saves;

    /// <summary>Hears of each save while the files that it replaces are still there.</summary>
    public static event Action<IReadOnlyList<string>>? Replacing;

    /// <summary>Names the files that are new as a whole, while they take the places of the old ones. The first line is the ending that they still have.</summary>
    internal const string Marks = "Saved*.mark";
    static string MarkPath => Path.Combine(App.DataFolder, $"Saved{own}.mark");
    static string Next => $"{own}.{saves}.next";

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
        saves++;
        try { write(); }
        finally
        {
            var written = together;
            together = null;
            if (written.Count > 0 && !Try(() => Publish(written))) Log.Error($"A save in '{App.DataFolder}' couldn't be brought to its end.");
        }
    }

    static void Publish(List<string> written)
    {
        TellReplacing(written);
        if (written.Count > 1) Write(MarkPath, Encoding.UTF8.GetBytes(string.Join('\n', written.Select(static path => Path.GetRelativePath(App.DataFolder, path)).Prepend(Next))));
        TakePlaces(Next, written);
        if (written.Count > 1) File.Delete(MarkPath);
    }

    /// <summary>Ends what a crash has interrupted; before anything is read.</summary>
    internal static void Recover()
    {
        if (!Directory.Exists(App.DataFolder)) return;
        foreach (var mark in Directory.GetFiles(App.DataFolder, Marks))
            if (!Try(() =>
                {
                    var lines = File.ReadAllLines(mark);
                    TakePlaces(lines[0], lines.Skip(1).Select(static path => Path.Combine(App.DataFolder, path)));
                    File.Delete(mark);
                })) Log.Error($"The last save in '{App.DataFolder}' couldn't be brought to its end.");
    }

    static void TakePlaces(string next, IEnumerable<string> paths)
    {
        foreach (var path in paths)
            try { File.Move(path + next, path, overwrite: true); }
            catch (FileNotFoundException) { } // It has its place already: from before the crash, or by another copy of the program.
    }

    static void TellReplacing(IReadOnlyList<string> paths)
    {
        if (Replacing != null) Guard.Run(() => Replacing(paths));
    }

    /// <summary>
    /// Writes beside the file, onto the disk, then puts the new file in the old one's place in one step.
    /// A failure is thrown and leaves the old file as it was.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        var target = path;
        if (together != null)
        {
            if (!together.Contains(path)) together.Add(path);
            target += Next;
        }
        var beside = $"{path}{own}.temp";
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        try
        {
            using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            if (together == null) TellReplacing([path]);
            File.Move(beside, target, overwrite: true);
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
