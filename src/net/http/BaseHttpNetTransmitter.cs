namespace GameFramework;

/// <summary>Sends the protocols of one server; each has one address and one action.</summary>
public abstract class BaseHttpNetTransmitter : IDisposable
{
    readonly Dictionary<int, string> m_protocolUrls = [];
    readonly Dictionary<int, Action<string>> m_protocolActions = [];
    readonly List<int> openRequests = [];
    bool m_isDisposed;

    public int Id { get; internal set; }
    protected internal string m_baseUrl { get; internal set; } = "";

    string Sender => $"[{Id}]";

    public virtual void Dispose()
    {
        m_protocolUrls.Clear();
        m_protocolActions.Clear();
        m_isDisposed = true;
        GC.SuppressFinalize(this);
    }

    /// <summary>Adds the protocols, once.</summary>
    public virtual void InitProtocol() { }
    /// <summary>Every frame.</summary>
    public virtual void Update() { }
    /// <summary>A request has ended, after everybody heard of it.</summary>
    private protected virtual void OnEnded(int serialId, bool isDone) { }

    protected void AddHttpProtocol(int protocolId, string url, Action<string> action)
    {
        if (m_protocolUrls.TryAdd(protocolId, url)) m_protocolActions.Add(protocolId, action);
        else CLog.NetLog($"[{Id}]添加协议失败，重复的协议ID[{protocolId}]");
    }

    /// <summary>The request's number; 0 when nothing was sent.</summary>
    protected int Send(int protocolId, IRequesData? requestData = null)
    {
        if (m_isDisposed) CLog.NetLog($"http发射器[{Id}]已经摧毁");
        else if (!m_protocolUrls.TryGetValue(protocolId, out var url)) CLog.NetLog($"[{Id}]未找到协议号[{protocolId}] 的地址URL");
        else if (url.Length == 0) CLog.NetLog($"[{Id}]协议号[{protocolId}]的地址为空");
        else
        {
            CLog.NetLog($"[{Id}]Send:[{protocolId}] URL[{url}]");
            var serialId = WebRequestManager.Instance.AddWebRequest(url, requestData, OnWebRequestComplete, protocolId);
            openRequests.Add(serialId);
            return serialId;
        }
        return 0;
    }

    /// <summary>Ends all that was asked until now; nobody hears of it.</summary>
    internal virtual void ForgetRequests()
    {
        foreach (var serialId in openRequests) WebRequestManager.Instance.RemoveWebRequest(serialId);
        openRequests.Clear();
    }

    public void OnWebRequestComplete(int status, GameFrameworkEventArgs? args)
    {
        if (m_isDisposed)
        {
            CLog.NetLog($"http发射器[{Id}]已经摧毁");
            return;
        }
        if (status == 0) return;
        var serialId = ((WebRequestBaseEventArgs)args!).SerialId;
        if (!openRequests.Remove(serialId)) return;
        var isDone = false;
        try { isDone = HttpOutcome.Handle(status, args, Sender, (protocolId, text) => m_protocolActions.GetValueOrDefault(protocolId)?.Invoke(text)); }
        finally { OnEnded(serialId, isDone); }
    }
}
