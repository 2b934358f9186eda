namespace GameFramework;

/// <summary>Sends the requests for accounts and saves. Saves that are queued within a few frames are uploaded in one request.</summary>
public sealed class LoginTransmitter : BaseHttpNetTransmitter
{
    /// <summary>Frames that an upload waits for further saves.</summary>
    const int UploadDelay = 3;

    /// <summary>The saves that are sent next, as JSON texts by data key. A failed upload isn't repeated here: the next sync compares the versions.</summary>
    Dictionary<string, string> m_pendingUploads = [];
    bool m_uploadPending, isUploading;
    int m_uploadCountdown = UploadDelay;

    public override void InitProtocol()
    {
        base.InitProtocol();
        foreach (var protocol in HttpProtocol.All)
            if (protocol.Path.Length > 0) AddHttpProtocol((int)protocol.Id, m_baseUrl + protocol.Path, protocol.HandleReply);
    }

    public override void Update()
    {
        base.Update();
        // Only one upload at a time, so that an older save never replaces a newer one.
        if (!m_uploadPending || isUploading) return;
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

    Task Send(HttpProtocolType protocol, IRequesData? requestData = null) => Send((int)protocol, requestData);

    public Task Login(RequestLogin user) => Send(HttpProtocolType.Login, user);
    public void RequestServerTime() => Send(HttpProtocolType.ServerTime);
    public Task RequestPlayerData(string[] keys) => Send(HttpProtocolType.GetPlayerData, new RequestList { keys = keys });
    public Task RequestDataVersions(string[] keys) => Send(HttpProtocolType.Version, new RequestList { keys = keys });
    [KnownOutside]
    public Task RequestAllDataVersions() => RequestDataVersions([.. DataManagerPool.Instance.SyncedManagers.Select(static manager => manager.DataKey)]);
    [KnownOutside] public void RequestUserIsExists() => Send(HttpProtocolType.UserIsExists);
    [KnownOutside]
    public void GetOtherPlayerData(long uid, string[] keys) => Send(HttpProtocolType.GetOtherPlayerData, new RequestOtherList { uid = uid, keys = keys });
    [KnownOutside] public void RequestLoginOut(int mode, string userId) => Send(HttpProtocolType.LoginOut, new LoginOutData { mode = mode, userId = userId });
    [KnownOutside] public void UploadUserExtNet(string userExt) => Send(HttpProtocolType.UploadUserExt, new UploadUserExtData { userExt = userExt });
    [KnownOutside] public void RequestDataUploaded() => Send(HttpProtocolType.DataUploaded);
    [KnownOutside] public void GetUserAttachment() => Send(HttpProtocolType.GetUserAttachment);

    [KnownOutside] public void RequestCutoverLoginData(string userId, string guestUserId, long guestUid) =>
        Send(HttpProtocolType.CutoverLogin, new CutoverLoginData { userId = userId, guestUserId = guestUserId, guestUid = guestUid });

    /// <summary>Binds the guest's saves to the account, even if they belong to another account already.</summary>
    [KnownOutside] public void RequestCutoverLoginData(string userId, string guestUserId, long guestUid, bool keepGuestUserId, string? attachment) =>
        Send(HttpProtocolType.LoginForcedBind, new CutoverLoginData
        {
            userId = userId, guestUserId = guestUserId, guestUid = guestUid, keepGuestUserId = keepGuestUserId, attachment = attachment,
        });

    public async void UploadPlayerData(Dictionary<string, string> table)
    {
        if (!GameDataVersionMgr.Instance.TryBeginUpload(table)) return;
        isUploading = true;
        await Send(HttpProtocolType.UpLoadPlayerData, new RequestSendGameData { Datas = table });
        isUploading = false;
    }

    public void QueuePlayerDataUpload(string dataKey, string json)
    {
        m_pendingUploads[dataKey] = json;
        if (!m_uploadPending) (m_uploadPending, m_uploadCountdown) = (true, UploadDelay);
    }

    internal Wait WaitForUploads() => Wait.Until(() => !m_uploadPending && !isUploading);
}
