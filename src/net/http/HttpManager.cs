using System.Runtime.CompilerServices;

namespace GameFramework;

/// <summary>Allows requests that the built-in rule of <see cref="HttpManager"/> would reject.</summary>
public interface IProtocolVerify
{
    bool VerifyProtocolByRequestData(int protocolId, IRequesData? requestData);
}

/// <summary>
/// Sends requests to the game servers, after <see cref="Init"/> has set their address. A reply is passed to all actions that are
/// registered for its protocol in <see cref="HttpNetAcion"/>.
/// </summary>
public sealed class HttpManager : Component, IDisposable
{
    /// <summary>Name of the header that identifies the logged-in player.</summary>
    const string Token = "token";

    static HttpManager? instance;

    readonly Dictionary<int, BaseHttpNetTransmitter> m_transmitters = [];
    IProtocolVerify? m_protocolVerify;
    LoginTransmitter? m_loginTransmitter;
    bool m_isInit;

    public static HttpManager Instance => Helper.GetOrCreatePersistentComponent(ref instance);

    /// <summary>Sets the address of the game servers, without a "/" at the end. Only the first call has an effect.</summary>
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

    [KnownOutside] public BaseHttpNetTransmitter? GetTransmotter(int id) => m_transmitters.GetValueOrDefault(id);

    public void Send(int protocolId, IRequesData? requestData = null)
    {
        if (HttpUrl.GetUrl(protocolId) is not { Length: > 0 } url) CLog.Warning($"NetHtpp:协议号[{protocolId}]对应的URL为空");
        else if (!IsRequestDataValid(protocolId, requestData)) CLog.Warning($"NetHtpp:[{requestData}]请求数据不合法协议号[{protocolId}]的规则");
        else
        {
            CLog.NetLog($"Send:[{protocolId}] URL[{url}]");
            WebRequestManager.Instance.AddWebRequest(url, requestData, OnWebRequestComplete, protocolId);
        }
    }

    bool IsRequestDataValid(int protocolId, IRequesData? requestData) =>
        m_protocolVerify?.VerifyProtocolByRequestData(protocolId, requestData) == true
            || HttpProtocol.Find(protocolId)?.RequestType?.IsInstanceOfType(requestData) != false;

    public void OnWebRequestComplete(int status, GameFrameworkEventArgs? args) => HttpOutcome.HandleResult(status, args, "", static (protocolId, text) =>
    {
        foreach (var action in HttpNetAcion.GetResponseActions(protocolId)?.ToArray() ?? []) SafeCall.Run(action, text);
    });

    public void SetTokenHeader(ResponseLoginInfo loginInfo) => SetToken(loginInfo.data!.token!);

    internal void SetToken(string token)
    {
        WebRequestManager.Instance.SetRequestHeader(Token, token);
        LastRequestWithOldToken = WebRequestTask.LastSerialId;
    }

    /// <summary>
    /// Serial ID of the last request that was queued before the current token was set. Token errors of this request and earlier ones are
    /// ignored, because they concern an outdated token.
    /// </summary>
    internal int LastRequestWithOldToken { get; private set; }

    /// <summary>Sends the requests for the account and its saves. Null before <see cref="Init"/>.</summary>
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
    [KnownOutside] public void UploadPlayerData(Dictionary<string, string> table) => LoginTransmitter?.UploadPlayerData(table);
    [KnownOutside] public void RequestDataVersions() => LoginTransmitter?.RequestAllDataVersions();
    [KnownOutside] public void RequestUserIsExists() => LoginTransmitter?.RequestUserIsExists();
    [KnownOutside] public void RequestCutoverLoginData(string userId, string guestUserId, long guestUid) =>
        LoginTransmitter?.RequestCutoverLoginData(userId, guestUserId, guestUid);

    [KnownOutside] public void UploadUserExtNet(string? userExt)
    {
        if (!m_isInit) CLog.NetLog("请先初始化HttpManager");
        else if (string.IsNullOrEmpty(userExt)) CLog.NetLog("字段不能为空");
        else LoginTransmitter?.UploadUserExtNet(userExt);
    }
}
