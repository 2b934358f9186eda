using System.Text.RegularExpressions;

namespace GameFramework;

/// <summary>
/// One kind of saved progress of a game: builds its record from the stored text, and hands the text over
/// whenever it is asked to save.
/// </summary>
public abstract class DataManagerBase
{
    string savedMd5 = "";
    /// <summary>What the file held when this run last read or wrote it.</summary>
    string stored = "";
    Type? record;

    /// <summary>Off while a save goes to the game servers alone.</summary>
    public bool WritesLocalFile { get; internal set; } = true;
    /// <summary>The progress belongs to the login user and is kept on the game servers too; else to the device.</summary>
    public bool AutoSyn { get; internal set; } = true;

    /// <summary>The file lacks what was to be saved last: the disk was full.</summary>
    internal bool IsBehind { get; private set; }

    internal void TakeMark(ModelRegister mark) => (AutoSyn, record) = (mark.AutoSyn, mark.Record);

    /// <summary>Names the file and the record on the servers.</summary>
    public virtual string DataKey => GetType().Name;

    /// <summary>Records that belong together move between here and the game servers together, as the version of this one says.</summary>
    internal virtual string LeadingKey => DataKey;

    /// <summary>Numbers in the record that change with time, whatever the player did.</summary>
    protected virtual string[] Stamps => ["saveTimestamp", "lastExitDayOfYear"];

    /// <summary>Builds the record, from <see cref="ReadLocalData"/> or from defaults.</summary>
    public abstract void OnInit();
    /// <summary>Hands the record's text to <see cref="SaveLocalData"/>.</summary>
    public abstract void OnSave();
    public abstract void OnRelease();

    /// <summary>Stores a text that differs from the one stored last.</summary>
    public virtual void SaveLocalData(string json)
    {
        var isLogining = AppUserManager.Instance?.LoginProcedure is { IsLogining: true };
        var md5 = MD5Utils.MD5(json);
        if (!isLogining && md5 == savedMd5)
        {
            CLog.Log($"[{DataKey}]数据没有发生变化，不存储");
            return;
        }
        // Time stamps alone are no progress. They must never win over what was played elsewhere.
        var isProgress = isLogining || stored.Length == 0 || WithoutStamps(json) != WithoutStamps(stored);
        if (!isProgress && IsOutdated)
        {
            CLog.Log($"[{DataKey}]已被另一个程序更新，不存储");
            return;
        }
        var isOnServer = isProgress && AutoSyn && AppUserManager.Instance is { IsUseServer: true };
        // What is stored in the middle of a login is stored once more after it.
        if (WritesLocalFile && Store(json, isLogining && md5 != savedMd5 ? "" : md5))
        {
            if (isOnServer) GameDataVersionMgr.Instance.AddGameVer(DataKey);
            else if (isProgress && AutoSyn) GameDataVersionMgr.Instance.AddOfflineVersion(DataKey);
        }
        if (isOnServer) HttpManager.Instance.QueuePlayerDataUpload(DataKey, json);
    }

    /// <summary>Until it has worked, the next save tries again.</summary>
    bool Store(string json, string md5)
    {
        var before = (savedMd5, stored);
        SafeFile.OnRollback(() => (savedMd5, stored, IsBehind) = (before.savedMd5, before.stored, true));
        IsBehind = !WriteLocalFile(json);
        if (!IsBehind) (savedMd5, stored) = (md5, json);
        return !IsBehind;
    }

    /// <summary>The file is gone: the next text is written, changed or not.</summary>
    internal void ForgetFile() => (savedMd5, stored) = ("", "");

    /// <summary>Another copy of the program has saved meanwhile.</summary>
    bool IsOutdated => FileCryptoHelper.ReadLocalDataFile(DataKey, AutoSyn) is { Length: > 0 } now && now != stored;

    string WithoutStamps(string json) => Regex.Replace(json, $"\"({string.Join('|', Stamps)})\":-?\\d+", "");

    /// <summary>Empty when there is none.</summary>
    public virtual string ReadLocalData() => stored = FileCryptoHelper.ReadLocalDataFile(DataKey, AutoSyn);

    /// <summary>It was saved, and nothing has happened to the file since.</summary>
    internal bool HasFile => FileCryptoHelper.HasLocalDataFile(DataKey, AutoSyn);

    /// <summary>The record in a stored text; none before the first save. A text that is no record is set aside, so that the next save doesn't end it.</summary>
    protected T? ReadRecord<T>(string text) where T : class
    {
        if (string.IsNullOrWhiteSpace(text)) return null;
        if (PlainJson.TryRead<T>(text, out var record)) return record;
        CLog.Error($"[{DataKey}]存档格式错误，已另存");
        FileCryptoHelper.QuarantineLocalData(DataKey, AutoSyn);
        return null;
    }

    /// <summary>Brings the record up to date; an answer of the game servers arrives later.</summary>
    public virtual void UpdataData(bool fromServer)
    {
        if (fromServer && AutoSyn && AppUserManager.Instance is { IsUseServer: true }) GameDataVersionMgr.Instance.RequestGameData([DataKey]);
        else UpdateDataCallBack(ReadLocalData());
    }

    /// <summary>
    /// Whether a record of the game servers may replace the one here. Games that can tell override it: an error message
    /// has none of the record's fields, and would pass as a new game.
    /// </summary>
    internal virtual bool CanRead(string json) => PlainJson.IsRecord(json, record);

    /// <summary>The game servers' record takes the place of the one here.</summary>
    internal void ReplaceRecord(string json)
    {
        UpdateDataCallBack(json);
        if (string.IsNullOrWhiteSpace(json)) OnSave();
        else Store(json, MD5Utils.MD5(json));
    }

    /// <summary>Builds the record anew from a text that came from elsewhere; an empty one is a new game.</summary>
    public virtual void UpdateDataCallBack(string json) { }
    public virtual void SynServerTime(long serverTime) { }
    public void OnServerTime(long serverTime) => SynServerTime(serverTime);

    /// <summary>False when the file couldn't be written. Trial accounts keep nothing here.</summary>
    public bool WriteLocalFile(string json) =>
        ILoginProcedure.accountType < AccountType.None || FileCryptoHelper.SaveLocalDataFile(DataKey, json, AutoSyn);
}
