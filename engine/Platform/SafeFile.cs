using System.Text;

namespace Engine;

/// <summary>Files that are whole at every moment: a crash leaves the old content or the new one.</summary>
public static class SafeFile
{
    /// <summary>In the names of unfinished files: two copies of the program may write at once.</summary>
    static readonly string own = "." + Environment.ProcessId;

    /// <summary>Files that are written together, and how to forget in memory that they were.</summary>
    sealed class Transaction
    {
        public readonly List<string> Paths = [];
        public readonly Stack<Action> Undo = [];
        public bool IsBroken;
    }

    static Transaction? transaction;
    static int saves;

    /// <summary>Hears of each save while the files that it replaces are still there.</summary>
    public static event Action<IReadOnlyList<string>>? Replacing;
    /// <summary>Files that were written together couldn't all be stored.</summary>
    public static event Action? Failed;

    /// <summary>Names the files that are new as a whole, while they take the places of the old ones.
    /// The first line is the ending that they still have.</summary>
    internal const string Marks = "Saved*.mark";
    static string MarkPath => Path.Combine(App.DataFolder, $"Saved{own}.mark");
    static string Next => $"{own}.{saves}.next";

    /// <summary>
    /// What is written meanwhile counts together: after a crash all of these files are the new ones, or all the old.
    /// They take their places when this ends. False when the disk had no room for all of them: the old ones stay.
    /// </summary>
    public static bool RunTransaction(Action write)
    {
        if (transaction != null)
        {
            write();
            return true;
        }
        var set = transaction = new();
        saves++;
        var isStored = false;
        try
        {
            write();
            transaction = null;
            isStored = !set.IsBroken && Publish(set.Paths);
        }
        catch (IOException) when (set.IsBroken) { }
        finally
        {
            transaction = null;
            if (!isStored) Rollback(set);
        }
        return isStored;
    }

    /// <summary>For whoever remembers what he has stored: a file that is written together with others may stay old after all.</summary>
    public static void OnRollback(Action undo) => transaction?.Undo.Push(undo);

    static void Rollback(Transaction set)
    {
        foreach (var path in set.Paths) Try(() => File.Delete(path + Next));
        foreach (var undo in set.Undo) SafeCall.Run(undo);
        Log.Error($"A save in '{App.DataFolder}' couldn't be brought to its end.");
        if (Failed != null) SafeCall.Run(Failed);
    }

    static bool Publish(List<string> written)
    {
        if (written.Count == 0) return true;
        RaiseReplacing(written);
        if (written.Count > 1 && !Try(() => Write(MarkPath, Encoding.UTF8.GetBytes(string.Join('\n',
            written.Select(static path => Path.GetRelativePath(App.DataFolder, path)).Prepend(Next)))))) return false;
        var isWhole = ReplaceAll(Next, written);
        Try(static () => File.Delete(MarkPath));
        return isWhole;
    }

    /// <summary>Ends what a crash has interrupted; before anything is read.</summary>
    internal static void Recover()
    {
        if (!Directory.Exists(App.DataFolder)) return;
        foreach (var mark in Directory.GetFiles(App.DataFolder, Marks))
        {
            var isWhole = false;
            Try(() =>
            {
                var lines = File.ReadAllLines(mark);
                isWhole = ReplaceAll(lines[0], lines.Skip(1).Select(static path => Path.Combine(App.DataFolder, path)));
            });
            if (!isWhole) Log.Error($"The last save in '{App.DataFolder}' couldn't be brought to its end.");
            // Later saves are newer than what it names.
            Try(() => File.Delete(mark));
        }
    }

    /// <summary>False when something is in the way of one; the others are new all the same.</summary>
    static bool ReplaceAll(string next, IEnumerable<string> paths)
    {
        var isWhole = true;
        foreach (var path in paths)
            isWhole &= Try(() =>
            {
                try { File.Move(path + next, path, overwrite: true); }
                catch (FileNotFoundException) { } // It has its place already: from before the crash, or by another copy of the program.
            });
        return isWhole;
    }

    static void RaiseReplacing(IReadOnlyList<string> paths)
    {
        if (Replacing != null) SafeCall.Run(() => Replacing(paths));
    }

    /// <summary>
    /// Writes beside the file, onto the disk, then puts the new file in the old one's place in one step.
    /// A failure is thrown and leaves the old file as it was.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        var beside = $"{path}{own}.temp";
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        try
        {
            using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            if (transaction == null) RaiseReplacing([path]);
            File.Move(beside, transaction == null ? path : path + Next, overwrite: true);
            if (transaction?.Paths.Contains(path) == false) transaction.Paths.Add(path);
        }
        catch (Exception failure)
        {
            // One that may not be written costs only itself; a full disk costs all that belongs together.
            if (transaction != null && failure is IOException) transaction.IsBroken = true;
            Try(() => File.Delete(beside));
            throw;
        }
    }

    /// <summary>Gives a damaged file another name, so that nothing overwrites it: the new path, or none when that failed.</summary>
    public static string? Quarantine(string path)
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
