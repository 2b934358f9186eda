namespace GameFramework;

/// <summary>
/// The versions of one game's saves. Each record has a local version, which grows with every save, and a shared one, with which it was last
/// identical on the game servers. If the local version is higher, the record was changed here; if the servers' version is higher, on another device.
/// </summary>
sealed class SaveVersions
{
    const string SharedFileName = "Shared" + GameDataVersionMgr.FileName;

    sealed class Versions
    {
        public int Local = -1, Shared = -1;
        /// <summary>The version in the local file. It is lower than <see cref="Local"/> if the disk is full.</summary>
        public int Stored = -1;
        /// <summary>The current version on the game servers, -1 if they have no such save, or null if it is unknown.</summary>
        public int? Server;
        /// <summary>Version and MD5 of the text that was uploaded last. They identify the upload if its reply is lost.</summary>
        public int Sent = -1;
        public string SentMd5 = "";
    }

    sealed class SharedRecord : GameDataVersionRecord
    {
        public int sentVersion = -1;
        public string sent = "";
    }

    readonly Dictionary<string, Versions> all = [];

    /// <summary>Reads the version files in a folder. If it is empty, the versions are only kept in memory.</summary>
    public SaveVersions(string folder)
    {
        Folder = folder;
        foreach (var record in ReadFile<GameDataVersionRecord>(GameDataVersionMgr.FileName)) SetLocal(GetOrAdd(record.dataKey), record.versionNumber);
        foreach (var record in ReadFile<SharedRecord>(SharedFileName))
        {
            if (!all.TryGetValue(record.dataKey, out var save)) continue;
            save.Shared = Math.Min(record.versionNumber, save.Local);
            // If the disk was full, the local file is older than the last upload, and later saves aren't based on that upload.
            if (record.sentVersion <= save.Local) (save.Sent, save.SentMd5) = (record.sentVersion, record.sent);
        }
    }

    public string Folder { get; }
    public IEnumerable<string> Keys => all.Keys;
    public IEnumerable<string> KeysOnServer => all.Keys.Where(key => all[key].Server >= 0);
    public IEnumerable<string> ChangedKeys => all.Keys.Where(IsChanged);
    /// <summary>The keys of the saves that are missing on the game servers, or older there.</summary>
    public IEnumerable<string> KeysToUpload => all.Keys.Where(key => all[key] is var save && (save.Server < 0 || save.Server < save.Local));

    /// <summary>Whether a save waits for its upload.</summary>
    public bool HasChanges => ChangedKeys.Any();
    /// <summary>Whether another device has uploaded newer saves.</summary>
    public bool IsBehind => all.Values.Any(static save => save.Server > save.Shared);
    /// <summary>Whether all saves are based on those on the game servers, and may replace them.</summary>
    public bool MayUpload => all.Values.All(static save => save.Server <= save.Shared);

    bool IsChanged(string key) => all[key].Local > all[key].Shared;
    public bool Contains(string key) => all.ContainsKey(key);
    public bool HasSave(string key) => all.TryGetValue(key, out var save) && save.Local >= 0;
    string GetPath(string key) => $"{Folder}{key}.txt";
    public string ReadText(string key) => FileCryptoHelper.ReadEncryptedText(GetPath(key));

    /// <summary>Whether this device has uploaded the save on the game servers, or has the same text.</summary>
    bool IsOwnSave(string key, string text) =>
        all.TryGetValue(key, out var save) && (save.Server <= save.Shared || IsLastUpload(save, text) || text == ReadText(key));

    static bool IsLastUpload(Versions save, string text) => save.Local >= save.Sent && MD5Utils.MD5(text) == save.SentMd5;

    Versions GetOrAdd(string key) => all.TryGetValue(key, out var save) ? save : all[key] = new();

    /// <summary>
    /// Adds the saves of these data managers that have no version, and removes those of unknown ones. If the file of a save is missing, all
    /// versions are removed, so that the next login downloads all saves.
    /// </summary>
    public void MatchManagers(DataManagerBase[] managers)
    {
        foreach (var key in all.Keys.Except(managers.Select(static manager => manager.DataKey)).ToArray()) all.Remove(key);
        if (Array.Exists(managers, manager => HasSave(manager.DataKey) && !manager.HasFile)) all.Clear();
        foreach (var manager in managers)
            if (GetOrAdd(manager.DataKey) is { Local: < 0 } save && manager.HasFile) SetLocal(save, 0);
        WriteFiles();
    }

    static void SetLocal(Versions save, int version) => save.Stored = save.Local = version;

    /// <summary>Counts a save. <paramref name="isStored"/>: whether its file could be written.</summary>
    public void CountSave(string key, bool isStored)
    {
        var save = GetOrAdd(key);
        save.Local++;
        if (isStored) SetStored(save, save.Local);
        WriteLocalFile();
    }

    /// <summary>Sets the version that the local file contains. If the running transaction fails, the file remains as it was.</summary>
    static void SetStored(Versions save, int version)
    {
        var before = save.Stored;
        SafeFile.AddRollbackCallback(() => save.Stored = before);
        save.Stored = version;
    }

    /// <summary>Stores the versions that the game servers have reported. Null means that they are unknown, because another device may have logged in.</summary>
    public void SetServerVersions(Dictionary<string, int>? versions)
    {
        foreach (var (key, save) in all) save.Server = versions == null ? null : versions.GetValueOrDefault(key, -1);
    }

    /// <summary>Remembers which state of a save is being uploaded. Until the reply arrives, the version on the game servers is unknown.</summary>
    public void MarkSent(string key, string text)
    {
        var save = all[key];
        (save.Sent, save.SentMd5, save.Server) = (save.Local, MD5Utils.MD5(text), null);
        WriteSharedFile();
    }

    /// <summary>Stores the version of a finished upload. Later saves remain ahead of it. If it wasn't stored here, the next start downloads it.</summary>
    public void MarkUploaded(string key, int version)
    {
        var save = all[key];
        save.Stored = save.Stored < save.Sent ? version - 1 : version + save.Stored - save.Sent;
        (save.Local, save.Shared, save.Server, save.Sent) = (version + save.Local - save.Sent, version, version, version);
    }

    /// <summary>
    /// Stores the versions of an upload whose reply was lost. Otherwise the upload would be repeated, and look like a change to other devices. Returns false if
    /// no save waits for an upload, or if another device has uploaded one of <paramref name="serverSaves"/>.
    /// </summary>
    public bool TryConfirmUpload(List<GameDataRecord> serverSaves)
    {
        if (!HasChanges || !serverSaves.TrueForAll(record => IsOwnSave(record.dataKey, record.JsonData))) return false;
        foreach (var record in serverSaves)
        {
            if (all[record.dataKey] is not { Server: { } version } save || version <= save.Shared) continue;
            // If the upload is unknown, the text is that of the local file.
            if (!IsLastUpload(save, record.JsonData)) save.Sent = save.Stored;
            MarkUploaded(record.dataKey, version);
        }
        WriteFilesAfterUpload();
        return true;
    }

    /// <summary>Stores that a save was replaced by the one on the game servers. <paramref name="isStored"/>: whether its file could be written.</summary>
    public void MarkDownloaded(string key, bool isStored)
    {
        if (!all.TryGetValue(key, out var save) || save.Server is not { } version) return;
        (save.Local, save.Shared, save.Sent) = (version, version, version);
        SetStored(save, isStored ? version : version - 1);
    }

    /// <summary>Stores that the local saves replace those on the game servers. Called before their upload.</summary>
    public void MarkAhead()
    {
        foreach (var save in all.Values)
            if (save.Server is { } version && save.Local >= 0)
            {
                save.Stored = save.Stored < save.Local ? version - 1 : version + 1;
                (save.Local, save.Shared, save.Sent) = (version + 1, version, version);
            }
        WriteFiles();
    }

    /// <summary>
    /// Lowers all versions by 1, because the saves were restored to the state before the last save. If the game servers still have the last save, it is
    /// therefore newer than the local one.
    /// </summary>
    public void Lower()
    {
        foreach (var save in all.Values)
        {
            SetLocal(save, Math.Max(-1, save.Local - 1));
            (save.Shared, save.SentMd5) = (Math.Min(save.Shared, save.Local), "");
        }
        WriteFiles();
    }

    /// <summary>
    /// Adds the version files to the files of a game that couldn't be saved and wait for free space. All versions count as stored, because
    /// these files are written together.
    /// </summary>
    public void AddVersionFiles(Dictionary<string, byte[]> unsavedFiles)
    {
        if (Folder.Length == 0) return;
        foreach (var save in all.Values) save.Stored = save.Local;
        foreach (var (path, bytes) in VersionFiles) unsavedFiles[path] = bytes;
    }

    /// <summary>Writes both version files. Returns false if the disk is full.</summary>
    public bool WriteFiles() => SafeFile.TryRunTransaction(() =>
    {
        WriteLocalFile();
        WriteSharedFile();
    });

    /// <summary>
    /// Writes the version files after an upload. On a full disk, stores at least that its saves are older than those on the game servers. Otherwise the next
    /// start would mistake them for progress that was made without a connection.
    /// </summary>
    public void WriteFilesAfterUpload()
    {
        if (WriteFiles()) return;
        // After the end of a game, its saves may still wait for free space, together with the versions from before the upload.
        UnsavedFiles.UpdateWaitingGroup(Folder, VersionFiles);
        if (HasChanges) return;
        var older = all.Select(static save => new GameDataVersionRecord { dataKey = save.Key, versionNumber = Math.Max(-1, save.Value.Shared - 1) });
        var bytes = Encrypt(older);
        foreach (var file in (string[])[SharedFileName, GameDataVersionMgr.FileName]) SafeFile.TryOverwrite(GetPath(file), bytes);
    }

    IEnumerable<GameDataVersionRecord> LocalRecords =>
        all.Select(static save => new GameDataVersionRecord { dataKey = save.Key, versionNumber = save.Value.Stored });

    IEnumerable<SharedRecord> SharedRecords => all.Select(static save => new SharedRecord
    {
        dataKey = save.Key, versionNumber = save.Value.Shared, sentVersion = save.Value.Sent, sent = save.Value.SentMd5,
    });

    /// <summary>The contents of both version files, by path.</summary>
    Dictionary<string, byte[]> VersionFiles => new()
    {
        [GetPath(GameDataVersionMgr.FileName)] = Encrypt(LocalRecords), [GetPath(SharedFileName)] = Encrypt(SharedRecords),
    };

    static byte[] Encrypt<T>(IEnumerable<T> records) => FileCryptoHelper.EncryptLocalText(PlainJson.ConvertToJson(records));

    void WriteLocalFile() => WriteFile(GameDataVersionMgr.FileName, LocalRecords);
    void WriteSharedFile() => WriteFile(SharedFileName, SharedRecords);

    void WriteFile<T>(string file, IEnumerable<T> records)
    {
        if (Folder.Length > 0 && all.Count > 0) FileCryptoHelper.SaveEncryptedText(GetPath(file), PlainJson.ConvertToJson(records));
    }

    /// <summary>Reads the records of a version file. If a key is listed twice, its lower version comes last and counts.</summary>
    IEnumerable<T> ReadFile<T>(string file) where T : GameDataVersionRecord =>
        PlainJson.TryRead<List<T?>>(Folder.Length > 0 ? FileCryptoHelper.ReadEncryptedText(GetPath(file)) : "", out var records)
            ? records.OfType<T>().OrderByDescending(static record => record.versionNumber) : [];
}
