namespace GameFramework;

/// <summary>
/// Keeps the contents of files that couldn't be written, for example because the disk was full, and writes them as soon as possible. Until
/// then, <see cref="FileManager"/> reads them from here, so that a game that is opened again continues with them.
/// </summary>
static class UnsavedFiles
{
    const double SecondsUntilNextTry = 15;

    /// <summary>Contents by path, in groups of files that fit together and are written in one transaction.</summary>
    static readonly Dictionary<string, Dictionary<string, byte[]>> groups = [];
    static bool isRetryScheduled;

    static UnsavedFiles() => App.Exited += static () =>
    {
        groups.Clear();
        isRetryScheduled = false;
    };

    /// <summary>Raised some seconds after a failed save. Listeners save again what they have in memory, because the game may not do so by itself.</summary>
    public static event Action? Retrying;

    /// <summary>Returns the content of a file that waits to be written, or null.</summary>
    public static byte[]? Find(string path) => groups.Values.Select(files => files.GetValueOrDefault(path)).FirstOrDefault(static bytes => bytes != null);

    /// <summary>Writes a file now or, if that fails, later. Returns true if it could be written now.</summary>
    public static bool SaveNowOrLater(string path, byte[] bytes) => SaveNowOrLater(path, new Dictionary<string, byte[]> { [path] = bytes });

    /// <summary>Does the same with files that fit together. They replace the files of an earlier group with the same name.</summary>
    public static bool SaveNowOrLater(string group, Dictionary<string, byte[]> files)
    {
        // Two users of a game have a group each, and both contain the files that belong to the device.
        foreach (var older in groups.Values)
            foreach (var path in files.Keys) older.Remove(path);
        groups[group] = files;
        return TryWriteGroup(group);
    }

    /// <summary>Replaces some files of a group that still waits to be written, or adds them to it. Does nothing if this group doesn't wait.</summary>
    public static void UpdateWaitingGroup(string group, Dictionary<string, byte[]> files)
    {
        if (!groups.TryGetValue(group, out var waiting)) return;
        foreach (var (path, bytes) in files) waiting[path] = bytes;
    }

    /// <summary>Discards a file, or all files in a folder, and the other files of their groups.</summary>
    public static void Discard(string fileOrFolder)
    {
        foreach (var (group, files) in groups.ToArray())
            if (files.Keys.Any(path => path == fileOrFolder || path.StartsWith(fileOrFolder + "/", StringComparison.Ordinal))) groups.Remove(group);
    }

    /// <summary>Tries to write all files at once, for example because the program is about to end.</summary>
    public static void TryWriteAll()
    {
        foreach (var group in groups.Keys.ToArray()) TryWriteGroup(group);
    }

    /// <summary>
    /// Must be called before a file is replaced, in the same transaction. If the file waits here, writes its whole group, because the others
    /// wouldn't fit to the new file.
    /// </summary>
    public static void WriteGroupOf(string path)
    {
        foreach (var (group, files) in groups.ToArray())
            if (files.ContainsKey(path)) TryWriteGroup(group);
    }

    static bool TryWriteGroup(string group)
    {
        // Remove the group first, because replacing its files would otherwise write it again.
        if (!groups.Remove(group, out var files)) return true;
        Dictionary<string, byte[]> failed = [];
        var isWritten = SafeFile.TryRunTransaction(() =>
        {
            SafeFile.AddRollbackCallback(() => AddFiles(group, files));
            // Without permission to write one file, the others are still written.
            failed = files.Where(static file => !FileManager.Instance.SaveFileBytes(file.Key, file.Value)).ToDictionary();
        });
        AddFiles(group, failed);
        return isWritten && failed.Count == 0;
    }

    /// <summary>Lets files wait again that couldn't be written, unless newer ones wait already.</summary>
    static void AddFiles(string group, Dictionary<string, byte[]> files)
    {
        if (files.Count == 0) return;
        if (!groups.TryGetValue(group, out var waiting)) groups[group] = waiting = [];
        foreach (var (path, bytes) in files) waiting.TryAdd(path, bytes);
        ScheduleRetry();
    }

    public static void ScheduleRetry()
    {
        if (isRetryScheduled) return;
        isRetryScheduled = true;
        Scheduler.RunAfterUnscaled(SecondsUntilNextTry, static () =>
        {
            isRetryScheduled = false;
            if (App.CanWriteFiles)
            {
                // Save the newest data first. They replace some of the files that wait here.
                if (Retrying != null) SafeCall.Run(Retrying);
                TryWriteAll();
            }
            // The disk is still not writable: saving would only show the same message again.
            else ScheduleRetry();
        });
    }
}
