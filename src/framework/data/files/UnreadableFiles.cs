namespace GameFramework;

/// <summary>
/// Protects files that couldn't be read from being overwritten, because they may contain the player's progress. <see cref="FileManager"/> checks each
/// file before it replaces it.
/// </summary>
static class UnreadableFiles
{
    /// <summary>Paths of files that couldn't be read. Such a file is renamed before a new one is written to its path.</summary>
    static readonly HashSet<string> damaged = [];
    /// <summary>Paths in folders that couldn't be read. Their files are only overwritten after they have been read.</summary>
    static readonly HashSet<string> unknown = [];

    static UnreadableFiles() => App.Exited += static () =>
    {
        damaged.Clear();
        unknown.Clear();
    };

    /// <summary>
    /// Renames a file that can't be read, so that no save overwrites it. Returns false if it can't be renamed either. Then nothing is written to its path
    /// until that works.
    /// </summary>
    public static bool Rename(string path)
    {
        if (File.Exists(path))
        {
            damaged.Add(path);
            var aside = SafeFile.RenameDamagedFile(path);
            CLog.Error(aside == null ? $"文件[{path}]既无法读取也无法改名" : $"无法读取的文件已保留为[{aside}]");
            if (aside == null) return false;
        }
        damaged.Remove(path);
        return true;
    }

    /// <summary>
    /// Returns true if a file doesn't exist or its folder can't be read, unless <see cref="UnsavedFiles"/> has its content. If the folder can't be read, the
    /// file isn't overwritten: the game starts from the beginning, and must not replace the player's progress once the folder can be read again.
    /// </summary>
    public static bool IsMissingOrInUnreadableFolder(string path)
    {
        try
        {
            File.GetAttributes(path);
            // The folder can be read again. Continue with this file, and discard the save of the game that was started without it.
            if (unknown.Remove(path)) UnsavedFiles.Discard(path);
            return false;
        }
        catch (UnauthorizedAccessException) { unknown.Add(path); }
        catch (IOException) { }
        return UnsavedFiles.Find(path) == null;
    }

    /// <summary>Must be called before a file is replaced. Throws if it couldn't be read, and can't be renamed either.</summary>
    public static void RenameOrThrowBeforeWrite(string path)
    {
        if (unknown.Contains(path) && File.Exists(path)) throw new UnauthorizedAccessException($"'{path}' couldn't be read and isn't overwritten.");
        if (damaged.Contains(path) && !Rename(path)) throw new IOException($"'{path}' couldn't be read or renamed, and isn't overwritten.");
    }
}
