using System.Runtime.CompilerServices;

namespace GameFramework;

/// <summary>Lets requests through that the program's own rule would refuse.</summary>
public interface IProtocolVerify
{
    bool VerifyProtocolByRequestData(int protocolId, IRequesData? requestData);
}

/// <summary>
/// Speaks with the game servers, once <see cref="Init"/> has told where they are. A reply goes to every action
/// that <see cref="HttpNetAcion"/> has for its protocol.
/// </summary>
[KnownOutside]
public sealed class HttpManager : Component, IDisposable
{
    /// <summary>The header that tells who asks.</summary>
    const string Token = "token";

    static HttpManager? instance;

    readonly Dictionary<int, BaseHttpNetTransmitter> m_transmitters = [];
    IProtocolVerify? m_protocolVerify;
    LoginTransmitter? m_loginTransmitter;
    bool m_isInit;

    public static HttpManager Instance => Helper.GetOrCreatePersistent(ref instance);

    /// <summary>The base has no "/" at its end. Only the first call counts.</summary>
    public void Init(string baseUrl, IProtocolVerify? protocolVerify = null)
    {
        if (m_isInit) return;
        HttpUrl.InitUrls(baseUrl);
        m_protocolVerify = protocolVerify;
        HttpNetAcion.RegisterDefaultActions();
        m_isInit = true;
        m_loginTransmitter = CreateTransmotter<LoginTransmitter>(baseUrl);
        m_loginTransmitter.InitProtocol();
    }

    public void Dispose()
    {
        HttpUrl.ClearAddedUrls();
        HttpNetAcion.ClearResponseActions();
        m_transmitters.Clear();
        m_isInit = false;
    }

    protected override void OnFrame()
    {
        foreach (var transmitter in m_transmitters.Values) transmitter.Update();
    }

    public T CreateTransmotter<T>(string baseUrl) where T : BaseHttpNetTransmitter, new()
    {
        var transmitter = new T { m_baseUrl = baseUrl };
        transmitter.Id = RuntimeHelpers.GetHashCode(transmitter);
        m_transmitters.Add(transmitter.Id, transmitter);
        return transmitter;
    }

    public BaseHttpNetTransmitter? GetTransmotter(int id) => m_transmitters.GetValueOrDefault(id);

    public void Send(int protocolId, IRequesData? requestData = null)
    {
        if (HttpUrl.GetUrl(protocolId) is not { Length: > 0 } url) CLog.Warning($"NetHtpp:协议号[{protocolId}]对应的URL为空");
        else if (!IsAllowed(protocolId, requestData)) CLog.Warning($"NetHtpp:[{requestData}]请求数据不合法协议号[{protocolId}]的规则");
        else
        {
            CLog.NetLog($"Send:[{protocolId}] URL[{url}]");
            WebRequestManager.Instance.AddWebRequest(url, requestData, OnWebRequestComplete, protocolId);
        }
    }

    bool IsAllowed(int protocolId, IRequesData? requestData) =>
        m_protocolVerify?.VerifyProtocolByRequestData(protocolId, requestData) == true || (HttpProtocolType)protocolId switch
        {
            HttpProtocolType.UpLoadPlayerData => requestData is RequestSendGameData,
            HttpProtocolType.CutoverLogin => requestData is CutoverLoginData,
            HttpProtocolType.Version => requestData is RequestList,
            _ => true,
        };

    public void OnWebRequestComplete(int status, GameFrameworkEventArgs? args) => HttpOutcome.Handle(status, args, "", static (protocolId, text) =>
    {
        foreach (var action in HttpNetAcion.GetResponseActions(protocolId)?.ToArray() ?? []) SafeCall.Run(action, text);
    });

    public void SetTokenHeader(ResponseLoginInfo loginInfo) => SetToken(loginInfo.data!.token!);

    internal void SetToken(string token)
    {
        WebRequestManager.Instance.SetRequestHeader(Token, token);
        LastWithOldToken = WebRequestTask.LastSerialId;
    }

    /// <summary>The last request that was queued before the token of now. What the servers say of its token concerns nobody any more.</summary>
    internal int LastWithOldToken { get; private set; }

    // The account and its saves.

    /// <summary>None before <see cref="Init"/>.</summary>
    public LoginTransmitter? LoginTransmitter
    {
        get
        {
            if (m_loginTransmitter == null) CLog.NetLog("请先初始化HttpManager");
            return m_loginTransmitter;
        }
    }

    public void RequestServerTime() => LoginTransmitter?.RequestServerTime();
    public void RequestPlayerData(string[] keys) => LoginTransmitter?.RequestPlayerData(keys);
    public void QueuePlayerDataUpload(string dataKey, string json) => LoginTransmitter?.QueuePlayerDataUpload(dataKey, json);
    public void UploadPlayerData(Dictionary<string, string> table) => LoginTransmitter?.UploadPlayerData(table);
    public void RequestDataVersions() => LoginTransmitter?.RequestAllDataVersions();
    public void RequestUserIsExists() => LoginTransmitter?.RequestUserIsExists();
    public void RequestCutoverLoginData(string userId, string guestUserId, long guestUid) =>
        LoginTransmitter?.RequestCutoverLoginData(userId, guestUserId, guestUid);

    public void UploadUserExtNet(string? userExt)
    {
        if (!m_isInit) CLog.NetLog("请先初始化HttpManager");
        else if (string.IsNullOrEmpty(userExt)) CLog.NetLog("字段不能为空");
        else LoginTransmitter?.UploadUserExtNet(userExt);
    }
}
