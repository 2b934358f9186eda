namespace GameFramework;

/// <summary>Sends the requests of a fixed set of protocols. Each protocol has one URL and one action, which handles the reply.</summary>
public abstract class BaseHttpNetTransmitter : IDisposable
{
    readonly Dictionary<int, string> m_protocolUrls = [];
    readonly Dictionary<int, Action<string>> m_protocolActions = [];
    /// <summary>The requests that haven't ended yet, by their serial IDs.</summary>
    readonly Dictionary<int, TaskCompletionSource> openRequests = [];
    bool m_isDisposed;

    public int Id { get; internal set; }
    protected internal string m_baseUrl { get; internal set; } = "";

    string Sender => $"[{Id}]";

    public virtual void Dispose()
    {
        m_protocolUrls.Clear();
        m_protocolActions.Clear();
        m_isDisposed = true;
        foreach (var serialId in openRequests.Keys.ToArray()) EndRequest(serialId);
        GC.SuppressFinalize(this);
    }

    /// <summary>Registers the protocols. Called once after the creation.</summary>
    public virtual void InitProtocol() { }

    /// <summary>Called once per frame. Detects requests that were cancelled elsewhere.</summary>
    public virtual void Update()
    {
        // WebRequestManager makes no callback for requests that were removed from it.
        foreach (var serialId in openRequests.Keys.ToArray())
            if (!WebRequestManager.Instance.HasWebRequest(serialId)) EndRequest(serialId);
    }

    void EndRequest(int serialId)
    {
        if (openRequests.Remove(serialId, out var request)) request.SetResult();
    }

    protected void AddHttpProtocol(int protocolId, string url, Action<string> action)
    {
        if (m_protocolUrls.TryAdd(protocolId, url)) m_protocolActions.Add(protocolId, action);
        else CLog.NetLog($"[{Id}]添加协议失败，重复的协议ID[{protocolId}]");
    }

    /// <summary>Queues a request. The task ends after the reply's action, or after a failure. It never throws.</summary>
    protected Task Send(int protocolId, IRequesData? requestData = null)
    {
        if (m_isDisposed) CLog.NetLog($"http发射器[{Id}]已经摧毁");
        else if (!m_protocolUrls.TryGetValue(protocolId, out var url)) CLog.NetLog($"[{Id}]未找到协议号[{protocolId}] 的地址URL");
        else if (url.Length == 0) CLog.NetLog($"[{Id}]协议号[{protocolId}]的地址为空");
        else
        {
            CLog.NetLog($"[{Id}]Send:[{protocolId}] URL[{url}]");
            var serialId = WebRequestManager.Instance.AddWebRequest(url, requestData, OnWebRequestComplete, protocolId);
            return (openRequests[serialId] = new()).Task;
        }
        return Task.CompletedTask;
    }

    public void OnWebRequestComplete(int status, GameFrameworkEventArgs? args)
    {
        if (m_isDisposed)
        {
            CLog.NetLog($"http发射器[{Id}]已经摧毁");
            return;
        }
        // Status 0 means that the request was sent, and has no reply yet.
        if (status == 0) return;
        var serialId = ((WebRequestBaseEventArgs)args!).SerialId;
        if (!openRequests.ContainsKey(serialId)) return;
        try { HttpOutcome.HandleResult(status, args, Sender, (protocolId, text) => m_protocolActions.GetValueOrDefault(protocolId)?.Invoke(text)); }
        finally { EndRequest(serialId); }
    }
}
