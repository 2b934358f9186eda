namespace GameFramework;

/// <summary>Speaks with the server of accounts and saves. Saves that come shortly after one another leave together.</summary>
public sealed class LoginTransmitter : BaseHttpNetTransmitter
{
    /// <summary>Frames in which an upload waits for more.</summary>
    const int UploadDelay = 3;

    readonly Dictionary<int, Dictionary<string, string>> uploadsOnTheirWay = [];
    Dictionary<string, string> m_pendingUploads = [];
    bool m_uploadPending;
    int m_uploadCountdown = UploadDelay;

    public override void InitProtocol()
    {
        base.InitProtocol();
        for (var protocol = HttpProtocolType.ServerTime; protocol <= HttpProtocolType.GetUserAttachment; protocol++)
            AddHttpProtocol((int)protocol, m_baseUrl + HttpUrl.PathOf(protocol), HttpNetAcion.ActionOf(protocol));
    }

    public override void Update()
    {
        base.Update();
        // One after the other: an older save never ends up over a newer one.
        if (!m_uploadPending || uploadsOnTheirWay.Count > 0) return;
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

    int Send(HttpProtocolType protocol, IRequesData? requestData = null) => Send((int)protocol, requestData);

    public void Login(RequestLogin user) => Send(HttpProtocolType.Login, user);
    public void RequestServerTime() => Send(HttpProtocolType.ServerTime);
    public void RequestPlayerData(string[] keys) => Send(HttpProtocolType.GetPlayerData, new RequestList { keys = keys });
    public void RequestDataVersions(string[] keys) => Send(HttpProtocolType.Version, new RequestList { keys = keys });
    public void RequestAllDataVersions() =>
        RequestDataVersions([.. DataManagerPool.Instance.Models.Where(manager => manager.AutoSyn).Select(manager => manager.DataKey)]);
    public void RequestUserIsExists() => Send(HttpProtocolType.UserIsExists);
    [KnownOutside]
    public void GetOtherPlayerData(long uid, string[] keys) => Send(HttpProtocolType.GetOtherPlayerData, new RequestOtherList { uid = uid, keys = keys });
    [KnownOutside] public void RequestLoginOut(int mode, string userId) => Send(HttpProtocolType.LoginOut, new LoginOutData { mode = mode, userId = userId });
    public void UploadUserExtNet(string userExt) => Send(HttpProtocolType.UploadUserExt, new UploadUserExtData { userExt = userExt });
    [KnownOutside] public void RequestDataUploaded() => Send(HttpProtocolType.DataUploaded);
    [KnownOutside] public void GetUserAttachment() => Send(HttpProtocolType.GetUserAttachment);

    public void RequestCutoverLoginData(string userId, string guestUserId, long guestUid) =>
        Send(HttpProtocolType.CutoverLogin, new CutoverLoginData { userId = userId, guestUserId = guestUserId, guestUid = guestUid });

    /// <summary>Binds even what belongs to another account already.</summary>
    [KnownOutside] public void RequestCutoverLoginData(string userId, string guestUserId, long guestUid, bool keepGuestUserId, string? attachment) =>
        Send(HttpProtocolType.LoginForcedBind, new CutoverLoginData
        {
            userId = userId, guestUserId = guestUserId, guestUid = guestUid, keepGuestUserId = keepGuestUserId, attachment = attachment,
        });

    public void UploadPlayerData(Dictionary<string, string> table)
    {
        var serialId = Send(HttpProtocolType.UpLoadPlayerData, new RequestSendGameData { Datas = table });
        if (serialId > 0) uploadsOnTheirWay[serialId] = table;
    }

    public void QueuePlayerDataUpload(string dataKey, string json)
    {
        m_pendingUploads[dataKey] = json;
        if (m_uploadPending) return;
        (m_uploadPending, m_uploadCountdown) = (true, UploadDelay);
    }

    /// <summary>It waits for its turn.</summary>
    internal bool HasUpload(string dataKey) => m_pendingUploads.ContainsKey(dataKey);

    /// <summary>Something else will be sent of it, or nothing.</summary>
    internal void ForgetUpload(string dataKey)
    {
        m_pendingUploads.Remove(dataKey);
        foreach (var table in uploadsOnTheirWay.Values) table.Remove(dataKey);
        m_uploadPending &= m_pendingUploads.Count > 0;
    }

    /// <summary>What belongs to one login never reaches the next.</summary>
    internal override void ForgetRequests()
    {
        base.ForgetRequests();
        ForgetUploads();
    }

    internal void ForgetUploads()
    {
        m_pendingUploads = [];
        uploadsOnTheirWay.Clear();
        m_uploadPending = false;
    }

    /// <summary>What didn't arrive goes with the next upload, unless a newer text of it waits there.</summary>
    private protected override void OnEnded(int serialId, bool isDone)
    {
        if (!uploadsOnTheirWay.Remove(serialId, out var table) || isDone) return;
        foreach (var (key, json) in table) m_pendingUploads.TryAdd(key, json);
    }
}
