namespace GameFramework;

/// <summary>Sends the requests of a fixed set of protocols. Each protocol has one URL and one action, which handles the reply.</summary>
public abstract class BaseHttpNetTransmitter : IDisposable
{
    readonly Dictionary<int, string> m_protocolUrls = [];
    readonly Dictionary<int, Action<string>> m_protocolActions = [];
    /// <summary>Serial IDs of the requests that haven't ended yet.</summary>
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

    /// <summary>Registers the protocols. Called once after the creation.</summary>
    public virtual void InitProtocol() { }

    /// <summary>Called once per frame. Detects requests that were cancelled elsewhere.</summary>
    public virtual void Update()
    {
        // WebRequestManager makes no callback for requests that were removed from it.
        foreach (var serialId in openRequests.Where(static serialId => !WebRequestManager.Instance.HasWebRequest(serialId)).ToArray())
        {
            openRequests.Remove(serialId);
            OnRequestEnded(serialId, reply: null);
        }
    }

    /// <summary>Called when a request has ended, after its action. <paramref name="reply"/>: the reply's text, or null if it reported no success.</summary>
    private protected virtual void OnRequestEnded(int serialId, string? reply) { }

    protected void AddHttpProtocol(int protocolId, string url, Action<string> action)
    {
        if (m_protocolUrls.TryAdd(protocolId, url)) m_protocolActions.Add(protocolId, action);
        else CLog.NetLog($"[{Id}]添加协议失败，重复的协议ID[{protocolId}]");
    }

    /// <summary>Queues a request and returns its serial ID, or 0 if it can't be sent.</summary>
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

    /// <summary>Cancels all open requests without callbacks.</summary>
    internal virtual void CancelRequests()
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
        string? reply = null, received = null;
        try
        {
            if (HttpOutcome.HandleResult(status, args, Sender, HandleReply)) reply = received;
        }
        finally { OnRequestEnded(serialId, reply); }

        void HandleReply(int protocolId, string text)
        {
            received = text;
            m_protocolActions.GetValueOrDefault(protocolId)?.Invoke(text);
        }
    }
}
