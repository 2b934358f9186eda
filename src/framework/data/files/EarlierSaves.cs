namespace GameFramework;

/// <summary>
/// Beside each file of the running game lies what it held before the game's last save. When one of them is
/// damaged, all go back to that: they belong together.
/// </summary>
static class EarlierSaves
{
    const string Before = ".before", Versions = GameDataVersionMgr.FileName + ".txt";
    /// <summary>By then the game is there, and nothing covers the message.</summary>
    const double SecondsUntilTold = 1.5;

    static string folder = "";

    static EarlierSaves()
    {
        SafeFile.Replacing += static paths =>
        {
            if (folder.Length > 0 && paths.Any(static path => path.StartsWith(folder, StringComparison.Ordinal) && !path.EndsWith(Versions, StringComparison.Ordinal))) Keep();
        };
        App.Ended += static () => folder = "";
    }

    /// <summary>For a game whose files are about to be read.</summary>
    public static void Open()
    {
        folder = GamePath.Instance.MineGameDataBasePath;
        if (!Directory.Exists(folder)) return;
        RemoveUnfinished();
        var damaged = Files(Before).Where(static path => FileCryptoHelper.HoldsRecord(path + Before) && !FileCryptoHelper.HoldsRecord(path)).ToList();
        if (damaged.Count == 0) Keep();
        else GoBack(damaged);
    }

    static void GoBack(List<string> damaged)
    {
        foreach (var path in damaged) FileManager.Instance.SetAside(path);
        // The damaged ones come last: until they are back, the next start does this again.
        foreach (var path in Files(Before).OrderBy(damaged.Contains)) File.Copy(path + Before, path, overwrite: true);
        // The accounts on the game servers may have more than that.
        foreach (var path in Files(Versions)) File.Delete(path + Versions);
        CLog.Error($"存档已损坏，已恢复到上一次的存档：{string.Join(", ", damaged)}");
        Wait.UnscaledSeconds(SecondsUntilTold).OnCompleted(static () => SDKToolManager.Instance?.ShowToast(GameFrameWorkLang.Get("GF.SaveRestored")));
    }

    static void Keep()
    {
        foreach (var path in Files(".txt").Select(static path => path + ".txt"))
            try { if (FileCryptoHelper.HoldsRecord(path)) File.Copy(path, path + Before, overwrite: true); }
            catch (IOException) { } // Another copy of the program is doing the same.
    }

    /// <summary>What the program was writing when it was killed.</summary>
    static void RemoveUnfinished()
    {
        foreach (var ending in (string[])[".temp", ".next"])
            foreach (var path in Files(ending))
                if (File.GetLastWriteTimeUtc(path + ending) < DateTime.UtcNow.AddHours(-1)) File.Delete(path + ending);
    }

    /// <summary>The paths without this ending of those files that have it, also in the folders of the game's users.</summary>
    static List<string> Files(string ending) =>
        [.. Directory.GetFiles(folder, "*" + ending, SearchOption.AllDirectories).Select(path => path[..^ending.Length])];
}
