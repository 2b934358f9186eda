namespace GameFramework;

/// <summary>Uses the engine's web requests and looks at them once a frame.</summary>
public sealed class EngineWebRequestAgentHelper : WebRequestAgentHelperBase, IDisposable
{
    const string ContentType = "Content-Type", Json = "application/json;charset=UTF-8";
    const int GameServers = 0;

    WebRequest? request;
    bool isDisposed;
    double startTime;

    public override event EventHandler<WebRequestAgentHelperCompleteEventArgs>? WebRequestAgentHelperComplete;
    public override event EventHandler<WebRequestAgentHelperErrorEventArgs>? WebRequestAgentHelperError;

    bool HasHandlers => WebRequestAgentHelperComplete != null && WebRequestAgentHelperError != null;

    public override void Request(string uri, Dictionary<string, string>? headers)
    {
        if (HasHandlers) Send(WebRequest.Get(uri), headers);
        else CLog.Error("Web request agent helper handler is invalid.");
    }

    public override void Request(string uri, byte[] postData, Dictionary<string, string>? headers)
    {
        if (HasHandlers) Send(WebRequest.Post(uri, postData), headers);
    }

    void Send(WebRequest next, Dictionary<string, string>? headers)
    {
        next.Headers[ContentType] = Json;
        foreach (var (name, value) in headers ?? []) next.Headers[name] = value;
        (request, startTime) = (next, Clock.UnscaledTime);
        next.Send();
    }

    protected override void OnFrame()
    {
        if (request is not { IsDone: true } done) return;
        var isGood = done.Error == WebError.None;
        var time = (int)((Clock.UnscaledTime - startTime) * 1000);
        ReportManager.Instance?.ReportGameNetInfo(GameServers, done.Address, isGood ? "1" : "0", isGood ? 0 : done.Error == WebError.Status ? 2 : 1, done.ErrorText, time);
        if (isGood) Raise(WebRequestAgentHelperComplete, WebRequestAgentHelperCompleteEventArgs.Create(done.Bytes));
        else Raise(WebRequestAgentHelperError, WebRequestAgentHelperErrorEventArgs.Create(done.ErrorText));
    }

    void Raise<T>(EventHandler<T>? handlers, T args) where T : GameFrameworkEventArgs
    {
        try { handlers?.Invoke(this, args); }
        finally { args.Clear(); }
    }

    public override void Reset()
    {
        request?.Abort();
        request = null;
    }

    public void Dispose()
    {
        if (isDisposed) return;
        Reset();
        isDisposed = true;
    }

    public override void Shutdown()
    {
        CLog.Log("摧毁下载辅助器");
        Dispose();
        Object.Destroy();
    }
}
