namespace GameFramework;

/// <summary>
/// Beside each file of the running game lies what it held before the game's last save. When one of them is
/// damaged, all in its folder go back to that: they belong together, and to one player.
/// </summary>
static class SaveBackups
{
    const string Before = ".before", Unfinished = ".temp", Versions = GameDataVersionMgr.FileName + ".txt";
    /// <summary>By then the game is there, and nothing covers the message.</summary>
    const double SecondsUntilTold = 1.5;

    static string folder = "";
    /// <summary>By the names of the files.</summary>
    static Dictionary<string, Type?> records = [];

    static SaveBackups()
    {
        SafeFile.Replacing += static paths =>
        {
            if (folder.Length > 0
                && paths.Any(static path => path.StartsWith(folder, StringComparison.Ordinal) && !path.EndsWith(Versions, StringComparison.Ordinal))) Create();
        };
        App.Exited += static () => folder = "";
    }

    /// <summary>For a game whose files are about to be read.</summary>
    public static void Open()
    {
        folder = GamePath.Instance.MineGameDataBasePath;
        if (!Directory.Exists(folder)) return;
        records = DataManagerPool.Registered.ToDictionary(static one => one.Key.Name + ".txt", static one => one.Value.Record);
        RemoveUnfinished();
        var damaged = Files(Before).Where(static path => IsGood(path, Before) && !IsGood(path)).ToList();
        if (damaged.Count == 0) Create();
        else Restore(damaged);
    }

    static void Restore(List<string> damaged)
    {
        foreach (var path in damaged) FileManager.Instance.Quarantine(path);
        foreach (var players in damaged.Select(Path.GetDirectoryName).Distinct().ToArray())
        {
            // The account on the game servers may have the last save still.
            GameDataVersionMgr.GoBack(players + "/");
            // The damaged ones come last: until they are back, the next start does this again. A full disk doesn't stop it.
            foreach (var path in Files(Before).Where(path => Path.GetDirectoryName(path) == players).OrderBy(damaged.Contains))
                File.Move(path + Before, path, overwrite: true);
        }
        CLog.Error($"存档已损坏，已恢复到上一次的存档：{string.Join(", ", damaged)}");
        Wait.UnscaledSeconds(SecondsUntilTold).OnCompleted(static () => SDKToolManager.Instance?.ShowToast(GameFrameWorkLang.Get("GF.SaveRestored")));
    }

    static bool IsGood(string path, string ending = "") => FileCryptoHelper.HoldsRecord(path + ending, records.GetValueOrDefault(Path.GetFileName(path)));

    static void Create()
    {
        List<string> good = [.. Files(".txt").Select(static path => path + ".txt").Where(static path => IsGood(path))];
        var beside = $"{Before}.{Environment.ProcessId}{Unfinished}";
        try
        {
            foreach (var path in good) File.Copy(path, path + beside, overwrite: true);
            foreach (var path in good) File.Move(path + beside, path + Before, overwrite: true);
        }
        catch (IOException)
        {
            // The disk is full. What was kept before is better than half of this.
            foreach (var path in good) File.Delete(path + beside);
        }
    }

    /// <summary>What the program was writing when it was killed.</summary>
    static void RemoveUnfinished()
    {
        foreach (var ending in (string[])[Unfinished, ".next"])
            foreach (var path in Files(ending))
                if (File.GetLastWriteTimeUtc(path + ending) < Clock.UtcNow.AddHours(-1)) File.Delete(path + ending);
    }

    /// <summary>The paths without this ending of those files that have it, also in the folders of the game's users.</summary>
    static List<string> Files(string ending) =>
        [.. Directory.GetFiles(folder, "*" + ending, SearchOption.AllDirectories).Select(path => path[..^ending.Length])];
}
