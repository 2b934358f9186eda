namespace GameFramework;

/// <summary>The saves of the current user in all games. Also changes the user, and copies existing saves for a new one.</summary>
sealed class UserSaves
{
    readonly List<SaveVersions> otherGames = [];

    /// <summary>The saves of the running game, or of the last one.</summary>
    public SaveVersions RunningGame { get; private set; } = new("");
    public IEnumerable<SaveVersions> Games => otherGames.Prepend(RunningGame);

    static IEnumerable<DataManagerBase> Managers => DataManagerPool.Instance.SyncedManagers;

    /// <summary>Reads the save versions of the user who was logged in last. If the user is new on this device, also copies existing saves.</summary>
    public void LoadLastUser()
    {
        RunningGame = new("");
        otherGames.Clear();
        if (GlobalData.LoginUserID is not { Length: > 0 } user) return;
        if (TryCopySavesToNewUser(user, isForced: false)) ReloadRecords();
        ReadVersions(user);
    }

    /// <summary>
    /// Changes to the saves of a user. The records are reloaded if they may differ, or if <paramref name="mustReload"/> is true. If
    /// <paramref name="mustCopy"/> is true, a user without saves also gets those that were played without a login, even if this device has other users.
    /// Returns false if the disk is full: the last user's saves then remain in use.
    /// </summary>
    public bool TryChangeUser(string user, bool mustReload, bool mustCopy)
    {
        var (last, wasBound) = (GlobalData.LoginUserID, GlobalData.IsSynLocalData);
        GamePath.Instance.CreateUserFolder(user);
        var isOther = user != last || mustReload;
        var isStored = SafeFile.TryRunTransaction(() =>
        {
            isOther |= TryCopySavesToNewUser(user, mustCopy);
            GlobalData.LoginUserID = user;
            // If the program ends during the login, the next start must continue with these saves.
            UserDataPrefs.WriteFileIfChanged();
        });
        // For the same user, nothing had to be stored: his newer saves are downloaded, even if they can't be written yet.
        if (!isStored && user != last)
        {
            // Continue with the last user's saves. Their copies wouldn't contain what is played until the next login.
            (GlobalData.LoginUserID, GlobalData.IsSynLocalData) = (last, wasBound);
            UnsavedFiles.Discard(GamePath.Instance.MineGameDataBasePath + user);
            return false;
        }
        GamePath.Instance.ReshMineGameDataPath();
        if (isOther)
        {
            Log.Info("GameData:刷新一下内存数据");
            ReloadRecords();
        }
        ReadVersions(user);
        return true;
    }

    static void ReloadRecords()
    {
        foreach (var manager in Managers.ToArray()) manager.UpdataData(false);
    }

    void ReadVersions(string user)
    {
        RunningGame = new(GamePath.Instance.MineGameDataPath);
        if (!RunningGame.Keys.Any()) CLog.Warning($"Login:用户[{user}] 本地为拥有版本文件");
        RunningGame.MatchManagers([.. Managers]);
        otherGames.Clear();
        otherGames.AddRange(Directory.GetDirectories(GamePath.Instance.RootPath).Select(game => $"{game}/{user}/")
            .Where(folder => folder != RunningGame.Folder && FileManager.Instance.IsFileExists($"{folder}{GameDataVersionMgr.FileName}.txt"))
            .Select(static folder => new SaveVersions(folder)));
    }

    /// <summary>
    /// Copies existing saves to the folder of a user who has none on this device. Returns true if it did. Prefers saves
    /// of the same account under another user ID, then those that were played without a login. The latter are copied
    /// only for the first user on this device, or if <paramref name="isForced"/> is true.
    /// </summary>
    static bool TryCopySavesToNewUser(string user, bool isForced)
    {
        var game = GamePath.Instance.MineGameDataBasePath;
        var folder = $"{game}{user}/";
        if (HasSaves(folder)) return false;
        var from = AccountLogin.Users.Select(other => $"{game}{other}/").FirstOrDefault(HasSaves, game);
        if (from == game && !isForced && Directory.Exists(game) && Directory.GetDirectories(game).Any(static user => HasSaves(user + "/"))) return false;
        if (!HasSaves(from)) return false;
        // Don't copy the version files, nor records that belong to the device instead of a user.
        var devices = DataManagerPool.Instance.Models.Where(static manager => !manager.AutoSyn).Select(static manager => manager.DataKey);
        string[] others = [GameDataVersionMgr.FileName, "Shared" + GameDataVersionMgr.FileName, .. devices];
        // If the disk is full, the latest saves may only be in memory.
        var saves = Managers.Select(manager => $"{from}{manager.DataKey}.txt").Where(FileManager.Instance.IsFileExists);
        UnsavedFiles.SaveNowOrLater(folder, Directory.GetFiles(from, "*.txt").Union(saves)
            .Where(path => !others.Contains(Path.GetFileNameWithoutExtension(path)))
            .ToDictionary(path => folder + Path.GetFileName(path), static path => FileManager.Instance.ReadFileBytes(path)!));
        // These saves belong to this account now, and must not be copied for a later one.
        if (from == game) GlobalData.IsSynLocalData = 1;
        return true;

        static bool HasSaves(string folder) => Managers.Any(manager => FileManager.Instance.IsFileExists($"{folder}{manager.DataKey}.txt"));
    }
}
