using System.Text.RegularExpressions;

namespace GameFramework;

/// <summary>
/// Loads and saves one record of a game, such as the player's progress. Creates the record from the saved text when the game
/// starts, and writes it as text whenever the game saves.
/// </summary>
public abstract class DataManagerBase
{
    bool mustWrite = true;
    /// <summary>The text that was last read from the save file or written to it.</summary>
    string stored = "";
    Type? record;

    /// <summary>Whether <see cref="OnSave"/> writes the local file. False while a record is only uploaded to the game servers.</summary>
    public bool WritesLocalFile { get; internal set; } = true;
    /// <summary>Whether the record belongs to the logged-in user and is also kept on the game servers. Otherwise it belongs to the device.</summary>
    public bool AutoSyn { get; internal set; } = true;

    /// <summary>Whether the last save couldn't be written, for example because the disk was full.</summary>
    internal bool HasFailedSave { get; private set; }
    /// <summary>The text of the last save, even if it couldn't be written.</summary>
    internal string LatestText { get; private set; } = "";

    internal void ApplyRegisterAttribute(ModelRegister mark) => (AutoSyn, record) = (mark.AutoSyn, mark.Record);

    /// <summary>The name of the local file and of the record on the game servers.</summary>
    public virtual string DataKey => GetType().Name;

    /// <summary>
    /// Returns the level in the saves of the game, and the wealth: gold, and the price of everything that gold can buy. If two devices have changed
    /// the game without each other's saves, the higher level continues, or the greater wealth if the levels are equal. One data manager of each game
    /// returns it for all of them. <paramref name="getText"/> returns a save by its data key.
    /// </summary>
    internal virtual (int Level, double Wealth) GetProgress(Func<string, string?> getText) => default;

    /// <summary>Names of the record's numbers that also change without progress of the player, such as the time of the last save.</summary>
    protected virtual string[] Stamps => ["saveTimestamp", "lastExitDayOfYear"];
    /// <summary>Whether the record is also saved if only its <see cref="Stamps"/> have changed. Each file delays the frame in which the game saves.</summary>
    protected virtual bool SavesStampsAlone => true;

    /// <summary>Creates the record from <see cref="ReadLocalData"/>, or from defaults if there is no save.</summary>
    public abstract void OnInit();
    /// <summary>Writes the record as JSON and passes it to <see cref="SaveLocalData"/>.</summary>
    public abstract void OnSave();
    public abstract void OnRelease();

    /// <summary>Saves the record's text, and uploads it if the player is logged in. Does nothing if the text is the one that was saved last.</summary>
    public virtual void SaveLocalData(string json)
    {
        var isLogining = AppUserManager.Instance?.LoginProcedure is { IsLogining: true };
        var isChanged = mustWrite || (SavesStampsAlone ? json != stored : HasProgress(json));
        if (!isLogining && !isChanged)
        {
            CLog.Log($"[{DataKey}]数据没有发生变化，不存储");
            (LatestText, HasFailedSave) = (json, false);
            return;
        }
        // A save that changes only time stamps must never replace progress from another device.
        var isProgress = isLogining || HasProgress(json);
        var mustUpload = isProgress && AutoSyn && AppUserManager.Instance is { IsUseServer: true } && GameDataVersionMgr.Instance.MayUpload(DataKey);
        // Store the text and its version together: if the program were killed between them, newer progress would look like the last upload.
        if (WritesLocalFile) SafeFile.TryRunTransaction(() =>
        {
            var isStored = TrySaveText(json, writeAgain: isLogining && isChanged);
            if (isProgress && AutoSyn) GameDataVersionMgr.Instance.AddGameVer(DataKey, isStored);
        });
        if (mustUpload) HttpManager.Instance.QueuePlayerDataUpload(DataKey, json);
    }

    /// <summary>Writes the local file. After a failure the next save tries again, even if the text is the same.</summary>
    bool TrySaveText(string json, bool writeAgain = false)
    {
        LatestText = json;
        var before = (mustWrite, stored);
        SafeFile.AddRollbackCallback(() => (mustWrite, stored, HasFailedSave) = (before.mustWrite, before.stored, true));
        HasFailedSave = !WriteLocalFile(json);
        if (!HasFailedSave) (mustWrite, stored) = (writeAgain, json);
        return !HasFailedSave;
    }

    /// <summary>Makes the next save write the file even if the data hasn't changed. Called after the file was deleted.</summary>
    internal void ForceNextSave() => (mustWrite, stored) = (true, "");

    /// <summary>Returns whether a text differs from the stored one in more than its time stamps.</summary>
    bool HasProgress(string json) => stored.Length == 0 || RemoveStampsFromJson(json) != RemoveStampsFromJson(stored);

    string RemoveStampsFromJson(string json) => Regex.Replace(json, $"\"({string.Join('|', Stamps)})\":-?\\d+", "");

    /// <summary>Returns the saved text, or an empty text if there is no save.</summary>
    public virtual string ReadLocalData() => LatestText = stored = FileCryptoHelper.ReadLocalDataFile(DataKey, AutoSyn);

    /// <summary>Whether the record's local file exists.</summary>
    internal bool HasFile => FileCryptoHelper.HasLocalDataFile(DataKey, AutoSyn);

    /// <summary>Returns the record in a saved text, or null for an empty text. Renames the file of an invalid text, so that no save overwrites it.</summary>
    protected T? ReadRecordOrRenameFile<T>(string text) where T : class
    {
        if (string.IsNullOrWhiteSpace(text)) return null;
        if (PlainJson.TryRead<T>(text, out var record)) return record;
        CLog.Error($"[{DataKey}]存档格式错误，已另存");
        FileCryptoHelper.RenameDamagedLocalData(DataKey, AutoSyn);
        return null;
    }

    /// <summary>Loads the record again. The reply of the game servers arrives in a later frame.</summary>
    public virtual void UpdataData(bool fromServer)
    {
        if (fromServer && AutoSyn && AppUserManager.Instance is { IsUseServer: true }) GameDataVersionMgr.Instance.RequestGameData([DataKey]);
        else UpdateDataCallBack(ReadLocalData());
    }

    /// <summary>
    /// Whether a text from the game servers may replace the local record. This check accepts any JSON object that can be read as the record, even an error
    /// message, which would then start a new game. Games should override it and also require one of the record's fields.
    /// </summary>
    internal virtual bool IsValidRecord(string json) => PlainJson.CanReadObjectAs(json, record);

    /// <summary>Replaces the record and its local file with the game servers' version. An empty text starts a new game.</summary>
    internal void ReplaceRecordAndFile(string json)
    {
        UpdateDataCallBack(json);
        if (string.IsNullOrWhiteSpace(json)) OnSave();
        else TrySaveText(json);
    }

    /// <summary>Creates the record from another text while the game runs. An empty text starts a new game.</summary>
    public virtual void UpdateDataCallBack(string json) { }
    public virtual void SynServerTime(long serverTime) { }
    public void OnServerTime(long serverTime) => SynServerTime(serverTime);

    /// <summary>Writes the record's local file. Returns false on failure. Trial accounts have no local files, so nothing is written for them.</summary>
    public bool WriteLocalFile(string json) =>
        ILoginProcedure.accountType < AccountType.None || FileCryptoHelper.SaveLocalDataFile(DataKey, json, AutoSyn);
}
