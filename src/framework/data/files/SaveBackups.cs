namespace GameFramework;

/// <summary>
/// Keeps a copy of each save as it was before the running game's last save. If a file is damaged, all files in its
/// folder are restored from their copies, because they belong to one player and must fit together.
/// </summary>
static class SaveBackups
{
    const string Before = ".before", Unfinished = ".temp", Versions = GameDataVersionMgr.FileName + ".txt";
    /// <summary>Seconds until the message that a save was restored. An earlier message would be covered by the loading screen.</summary>
    const double SecondsUntilMessage = 1.5;

    static string folder = "";
    /// <summary>The record type of each file name, or null if the game names none.</summary>
    static Dictionary<string, Type?> records = [];

    static SaveBackups()
    {
        SafeFile.Replacing += static paths =>
        {
            // Version files are also written after an upload. Copies made then would replace those from before the last save.
            if (folder.Length > 0
                && paths.Any(static path => path.StartsWith(folder, StringComparison.Ordinal)
                    && !path.EndsWith(Versions, StringComparison.Ordinal))) BackUpEachValidSave();
        };
        App.Exited += static () => folder = "";
    }

    /// <summary>Restores damaged saves. Must run before the game reads its files.</summary>
    public static void RestoreOrBackUpSaves()
    {
        folder = GamePath.Instance.MineGameDataBasePath;
        if (!Directory.Exists(folder)) return;
        records = DataManagerPool.RegisteredManagers.ToDictionary(static one => one.Key.Name + ".txt", static one => one.Value.Record);
        DeleteUnfinishedFiles();
        var damaged = FindPathsWithoutEnding(Before).Where(static path => IsValidSave(path, Before) && !IsValidSave(path)).ToList();
        if (damaged.Count == 0) BackUpEachValidSave();
        else RestoreFoldersWithDamagedSaves(damaged);
    }

    static void RestoreFoldersWithDamagedSaves(List<string> damaged)
    {
        foreach (var path in damaged) UnreadableFiles.Rename(path);
        foreach (var playerFolder in damaged.Select(Path.GetDirectoryName).Distinct().ToArray())
        {
            // The game servers may still have the last save. With a lower version here, the next login downloads it.
            new SaveVersions(playerFolder + "/").Lower();
            // Restore the damaged files last: if the program is killed before that, its next start restores all files again. Moving needs no free space.
            foreach (var path in FindPathsWithoutEnding(Before).Where(path => Path.GetDirectoryName(path) == playerFolder).OrderBy(damaged.Contains))
                SafeFile.ReplaceFile(path + Before, path);
        }
        CLog.Error($"存档已损坏，已恢复到上一次的存档：{string.Join(", ", damaged)}");
        Scheduler.RunAfterUnscaled(SecondsUntilMessage, static () => SDKToolManager.Instance?.ShowToast(GameFrameWorkLang.Get("GF.SaveRestored")));
    }

    static bool IsValidSave(string path, string ending = "") =>
        FileCryptoHelper.ContainsRecord(path + ending, records.GetValueOrDefault(Path.GetFileName(path)));

    static void BackUpEachValidSave()
    {
        List<string> good = [.. FindPathsWithoutEnding(".txt").Select(static path => path + ".txt").Where(static path => IsValidSave(path))];
        const string beside = Before + Unfinished;
        try
        {
            foreach (var path in good) File.Copy(path, path + beside, overwrite: true);
            foreach (var path in good) SafeFile.ReplaceFile(path + beside, path + Before);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // If copying fails, for example because the disk is full, keep all older copies. They wouldn't fit together with some newer ones.
            foreach (var path in good) File.Delete(path + beside);
        }
    }

    /// <summary>Deletes the files that a killed program hasn't finished.</summary>
    static void DeleteUnfinishedFiles()
    {
        foreach (var ending in (string[])[Unfinished, ".next"])
            foreach (var path in FindPathsWithoutEnding(ending)) File.Delete(path + ending);
    }

    /// <summary>Finds all files with this ending, also in the folders of the game's users. Returns their paths without the ending.</summary>
    static List<string> FindPathsWithoutEnding(string ending) =>
        [.. Directory.GetFiles(folder, "*" + ending, SearchOption.AllDirectories).Select(path => path[..^ending.Length])];
}
