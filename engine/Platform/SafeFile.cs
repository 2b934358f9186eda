using System.Text;

namespace Engine;

/// <summary>Writes files so that a crash leaves either the old content or the new one, never a part of it.</summary>
public static class SafeFile
{
    /// <summary>Files that are written together, and the callbacks that undo in memory what a failed transaction didn't store.</summary>
    sealed class Transaction
    {
        public readonly List<string> Paths = [];
        public readonly Stack<Action> Undo = [];
        public bool IsBroken;
    }

    /// <summary>Milliseconds to wait for another program that reads a file.</summary>
    const int LongestWait = 1000, MillisecondsBetweenTries = 5;
    /// <summary>Error code of Windows for a file that another program has opened.</summary>
    internal const int FileIsInUse = unchecked((int)0x80070020);

    static Transaction? transaction;
    static int saves;

    /// <summary>Raised before each save with the paths that it is about to replace.</summary>
    public static event Action<IReadOnlyList<string>>? Replacing;
    /// <summary>Raised after each transaction that couldn't store all of its files.</summary>
    public static event Action? Failed;

    /// <summary>
    /// Path of the file that exists only while a complete transaction replaces its old files. The first line is the
    /// ending of the new files, each further line the path of a file below the data folder.
    /// </summary>
    static string MarkPath => Path.Combine(App.DataFolder, "Saved.mark");
    static string Next => $".{saves}.next";

    /// <summary>
    /// Runs <paramref name="write"/> and then replaces all files that it has written. After a crash either all of them are new, or all are old.
    /// Returns false if not all of them could be stored. If the disk is full, all old files stay. If another program blocks some of them for
    /// too long, only these stay, and the others are new.
    /// </summary>
    public static bool TryRunTransaction(Action write)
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

    /// <summary>
    /// Registers a callback for the case that the running transaction fails. Callers that remember what they have
    /// stored need it: <see cref="Write"/> may have succeeded, and the file may still have its old content.
    /// </summary>
    public static void AddRollbackCallback(Action undo) => transaction?.Undo.Push(undo);

    static void Rollback(Transaction set)
    {
        foreach (var path in set.Paths) TryRunSilently(() => File.Delete(path + Next));
        foreach (var undo in set.Undo) SafeCall.Run(undo);
        Log.Error($"A save in '{App.DataFolder}' couldn't be brought to its end.");
        if (Failed != null) SafeCall.Run(Failed);
    }

    static bool Publish(List<string> written)
    {
        if (written.Count == 0) return true;
        RaiseReplacing(written);
        if (written.Count > 1 && !TryRunSilently(() => Write(MarkPath, Encoding.UTF8.GetBytes(string.Join('\n',
            written.Select(static path => Path.GetRelativePath(App.DataFolder, path)).Prepend(Next)))))) return false;
        var isWhole = TryReplaceOldFiles(Next, written);
        TryRunSilently(static () => File.Delete(MarkPath));
        return isWhole;
    }

    /// <summary>Finishes the transaction that a crash has interrupted. Must run before any of its files is read.</summary>
    internal static void FinishInterruptedTransaction()
    {
        // Earlier versions of the game added the ID of the process to the mark's name.
        string[] marks = [];
        TryRunSilently(() => marks = Directory.GetFiles(App.DataFolder, "Saved*.mark"));
        foreach (var mark in marks)
        {
            var isWhole = false;
            // A disk that failed may have left the mark empty, or full of zeros.
            TryRunSilently(() => isWhole = File.ReadAllLines(mark) is [var next, .. { Length: > 0 } paths] && !paths.Contains("")
                && TryReplaceOldFiles(next, paths.Select(static path => Path.Combine(App.DataFolder, path))));
            if (!isWhole) Log.Error($"The last save in '{App.DataFolder}' couldn't be brought to its end.");
            // Delete the mark in any case: at a later start, it would replace newer saves.
            TryRunSilently(() => File.Delete(mark));
        }
    }

    /// <summary>
    /// Moves each new file over its old one. If one of them can't be moved, still moves the others and returns false: a file that stays
    /// blocked must not cost the player everything else.
    /// </summary>
    static bool TryReplaceOldFiles(string next, IEnumerable<string> paths)
    {
        var isWhole = true;
        foreach (var path in paths)
            isWhole &= TryRunSilently(() =>
            {
                try { ReplaceFile(path + next, path); }
                catch (FileNotFoundException) { } // The new file was moved before the crash.
            });
        return isWhole;
    }

    static void RaiseReplacing(IReadOnlyList<string> paths)
    {
        if (Replacing != null) SafeCall.Run(() => Replacing(paths));
    }

    /// <summary>
    /// Writes the bytes to a temporary file in the same folder, flushes it to the disk, and moves it over the old file. Creates the
    /// folder if necessary. Within a transaction the old file is replaced only at the transaction's end.
    /// </summary>
    /// <exception cref="IOException">The file couldn't be written, and keeps its old content.</exception>
    /// <exception cref="UnauthorizedAccessException">The user has no permission to write the file, which keeps its old content.</exception>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        var beside = path + ".temp";
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        try
        {
            using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            if (transaction == null) RaiseReplacing([path]);
            ReplaceFile(beside, transaction == null ? path : path + Next);
            if (transaction?.Paths.Contains(path) == false) transaction.Paths.Add(path);
        }
        catch (Exception failure)
        {
            // If the user has no permission for one file, still write the others. On any other error, such as a full disk, cancel the transaction: a part of
            // its files would be useless.
            if (transaction != null && failure is IOException) transaction.IsBroken = true;
            TryRunSilently(() => File.Delete(beside));
            throw;
        }
    }

    /// <summary>
    /// Overwrites a small file in place, which is also possible on a full disk. A crash may damage the file, so use it only if the file can be replaced.
    /// Returns false if there is no such file, or if it can't be written.
    /// </summary>
    public static bool TryOverwrite(string path, byte[] bytes) => TryRunSilently(() =>
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Write, FileShare.None, bufferSize: 0);
        file.Write(bytes);
        file.SetLength(bytes.Length);
    });

    /// <summary>
    /// Moves a file over another one. On Windows that fails while another program reads one of them, as virus scanners do with new files.
    /// So it is tried again for up to a second.
    /// </summary>
    public static void ReplaceFile(string newFile, string path)
    {
        for (var end = Environment.TickCount64 + LongestWait; ; Thread.Sleep(MillisecondsBetweenTries))
            try
            {
                File.Move(newFile, path, overwrite: true);
                return;
            }
            catch (Exception failure) when (OperatingSystem.IsWindows() && Environment.TickCount64 < end
                && failure is UnauthorizedAccessException or IOException { HResult: FileIsInUse }) { }
    }

    /// <summary>Renames a damaged file, so that the next save doesn't overwrite it. Returns the new path, or null if it can't be renamed.</summary>
    public static string? RenameDamagedFile(string path)
    {
        var aside = path + ".damaged";
        for (var i = 2; File.Exists(aside); i++) aside = path + ".damaged" + i;
        return TryRunSilently(() => File.Move(path, aside)) ? aside : null;
    }

    /// <summary>Runs a file operation. Returns false instead of throwing if the file system refuses it.</summary>
    internal static bool TryRunSilently(Action step)
    {
        try { step(); }
        // ArgumentException: a damaged mark may contain characters that no path can have.
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentException) { return false; }
        return true;
    }
}
