/*
 * Sends GET and POST requests through the engine and turns the end of each into a complete or an
 * error event. Both Request overloads go through Send, which sets the headers, notes the start
 * time and hands over to the base class; OnEnded then reports the outcome and raises the event.
 * The start time is one shared field, so requests must not overlap. Both events need a handler
 * before Request is called, or nothing is sent.
 */
namespace GameFramework;

/// <summary>Sends the requests of an agent with the engine's <see cref="WebRequest"/>.</summary>
public sealed class EngineWebRequestAgentHelper : WebRequestAgentHelperBase
{
    const string ContentType = "Content-Type", Json = "application/json;charset=UTF-8";
    const int GameServers = 0;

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

    void Send(WebRequest request, Dictionary<string, string>? headers)
    {
        // Set before the caller's headers, so that a Content-Type among them replaces this one.
        request.Headers[ContentType] = Json;
        foreach (var (name, value) in headers ?? []) request.Headers[name] = value;
        startTime = Clock.UnscaledTime;
        Send(request);
    }

    protected override void OnEnded(WebRequest request)
    {
        var isGood = request.Error == WebError.None;
        // Real time in whole milliseconds, rounded down: 0.2509 seconds gives 250.
        var time = (int)((Clock.UnscaledTime - startTime) * 1000);
        // The number after the "1" or "0" is 0 for success, 2 for an error status and 1 for any
        // other error.
        ReportManager.Instance?.ReportGameNetInfo(GameServers, request.Address, isGood ? "1" : "0",
            isGood ? 0 : request.Error == WebError.Status ? 2 : 1, request.ErrorText, time);
        if (isGood) WebRequestAgentHelperComplete.RaiseAndClearArguments(this, WebRequestAgentHelperCompleteEventArgs.Create(request.Bytes));
        else WebRequestAgentHelperError.RaiseAndClearArguments(this, WebRequestAgentHelperErrorEventArgs.Create(request.ErrorText));
    }

    public override void Shutdown()
    {
        CLog.Log("摧毁下载辅助器");
        base.Shutdown();
    }
}
