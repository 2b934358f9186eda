namespace GameFramework;

/// <summary>Sends the requests for accounts and saves. Saves that are queued within a few frames are uploaded in one request.</summary>
[KnownOutside]
public sealed class LoginTransmitter : BaseHttpNetTransmitter
{
    /// <summary>Frames that an upload waits for further saves.</summary>
    const int UploadDelay = 3;
    const float SecondsUntilRetry = 30;

    /// <summary>The saves of each running upload request, by its serial ID.</summary>
    readonly Dictionary<int, Dictionary<string, string>> runningUploads = [];
    /// <summary>The saves that are still to be uploaded, as JSON texts by data key.</summary>
    Dictionary<string, string> m_pendingUploads = [];
    /// <summary>Whether the pending saves are sent after the countdown. Saves of a failed upload wait for the next save or the retry.</summary>
    bool m_uploadPending;
    int m_uploadCountdown = UploadDelay;
    float retryCountdown;

    public override void InitProtocol()
    {
        base.InitProtocol();
        for (var protocol = HttpProtocolType.ServerTime; protocol <= HttpProtocolType.GetUserAttachment; protocol++)
            AddHttpProtocol((int)protocol, m_baseUrl + HttpUrl.GetPath(protocol), HttpNetAcion.GetReplyHandler(protocol));
    }

    public override void Update()
    {
        base.Update();
        RetryFailedUploadsIfDue();
        // Only one upload at a time, so that an older save never replaces a newer one.
        if (!m_uploadPending || runningUploads.Count > 0) return;
        if (m_uploadCountdown > 0)
        {
            m_uploadCountdown--;
            return;
        }
        m_uploadPending = false;
        var table = m_pendingUploads;
        m_pendingUploads = [];
        UploadPlayerData(table);
    }

    /// <summary>Schedules the saves of a failed upload again. Without a valid login they stay here, and the next login compares the versions.</summary>
    void RetryFailedUploadsIfDue()
    {
        if (m_uploadPending || m_pendingUploads.Count == 0) return;
        retryCountdown -= Clock.UnscaledDelta;
        if (retryCountdown <= 0 && AppUserManager.Instance is { IsUseServer: true }) (m_uploadPending, m_uploadCountdown) = (true, 0);
    }

    int Send(HttpProtocolType protocol, IRequesData? requestData = null) => Send((int)protocol, requestData);

    public void Login(RequestLogin user) => Send(HttpProtocolType.Login, user);
    public void RequestServerTime() => Send(HttpProtocolType.ServerTime);
    public void RequestPlayerData(string[] keys) => Send(HttpProtocolType.GetPlayerData, new RequestList { keys = keys });
    public void RequestDataVersions(string[] keys) => Send(HttpProtocolType.Version, new RequestList { keys = keys });
    public void RequestAllDataVersions() =>
        RequestDataVersions([.. DataManagerPool.Instance.Models.Where(manager => manager.AutoSyn).Select(manager => manager.DataKey)]);
    public void RequestUserIsExists() => Send(HttpProtocolType.UserIsExists);
    public void GetOtherPlayerData(long uid, string[] keys) => Send(HttpProtocolType.GetOtherPlayerData, new RequestOtherList { uid = uid, keys = keys });
    public void RequestLoginOut(int mode, string userId) => Send(HttpProtocolType.LoginOut, new LoginOutData { mode = mode, userId = userId });
    public void UploadUserExtNet(string userExt) => Send(HttpProtocolType.UploadUserExt, new UploadUserExtData { userExt = userExt });
    public void RequestDataUploaded() => Send(HttpProtocolType.DataUploaded);
    public void GetUserAttachment() => Send(HttpProtocolType.GetUserAttachment);

    public void RequestCutoverLoginData(string userId, string guestUserId, long guestUid) =>
        Send(HttpProtocolType.CutoverLogin, new CutoverLoginData { userId = userId, guestUserId = guestUserId, guestUid = guestUid });

    /// <summary>Binds the guest's saves to the account, even if they belong to another account already.</summary>
    public void RequestCutoverLoginData(string userId, string guestUserId, long guestUid, bool keepGuestUserId, string? attachment) =>
        Send(HttpProtocolType.LoginForcedBind, new CutoverLoginData
        {
            userId = userId, guestUserId = guestUserId, guestUid = guestUid, keepGuestUserId = keepGuestUserId, attachment = attachment,
        });

    public void UploadPlayerData(Dictionary<string, string> table)
    {
        var serialId = Send(HttpProtocolType.UpLoadPlayerData, new RequestSendGameData { Datas = table });
        if (serialId > 0) runningUploads[serialId] = table;
    }

    public void QueuePlayerDataUpload(string dataKey, string json)
    {
        m_pendingUploads[dataKey] = json;
        if (m_uploadPending) return;
        (m_uploadPending, m_uploadCountdown) = (true, UploadDelay);
    }

    /// <summary>Whether a save of this key still waits to be uploaded.</summary>
    internal bool HasPendingUpload(string dataKey) => m_pendingUploads.ContainsKey(dataKey);

    /// <summary>Also drops the queued saves: they must not reach the account of the next login.</summary>
    internal override void CancelRequests()
    {
        base.CancelRequests();
        CancelAllUploads();
        runningUploads.Clear();
    }

    /// <summary>Drops all queued saves. An upload that is already running isn't repeated if it fails.</summary>
    internal void CancelAllUploads()
    {
        m_pendingUploads = [];
        foreach (var table in runningUploads.Values) table.Clear();
        m_uploadPending = false;
    }

    /// <summary>
    /// Queues the saves of a failed upload again, except those of which a newer one is already waiting. A reply without versions doesn't confirm the upload.
    /// </summary>
    private protected override void OnRequestEnded(int serialId, string? reply)
    {
        if (!runningUploads.Remove(serialId, out var table)) return;
        if (reply != null && PlainJson.TryRead<ResponseVersionTable>(reply, out var stored) && stored.IsComplete) return;
        retryCountdown = SecondsUntilRetry;
        foreach (var (key, json) in table) m_pendingUploads.TryAdd(key, json);
    }
}
