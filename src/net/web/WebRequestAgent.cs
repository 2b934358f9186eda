/*
 * Carries one task at a time from Start to its end, which is a reply, an error or a timeout. Start
 * hands the request to the helper, whose events lead to OnComplete or OnError, while Update adds
 * up the waiting time. These ways all meet in EndRequest, which sets the task's final status and
 * runs the callback. Initialize must come before the first Start, because it subscribes to the
 * helper's events.
 */
namespace GameFramework;

/// <summary>Runs one request at a time, and ends it after its timeout.</summary>
public sealed class WebRequestAgent(IWebRequestAgentHelper helper) : ITaskAgent<WebRequestTask>
{
    const string TimedOut = "Timeout";

    readonly IWebRequestAgentHelper helper = helper ?? throw new GameFrameworkException("Web request agent helper is invalid.");

    public WebRequestTask? Task { get; private set; }
    /// <summary>Seconds since the request was sent, in real time.</summary>
    public float WaitTime { get; private set; }
    public float FreeWaitTimes { get; set; }

    public Action<WebRequestAgent>? WebRequestAgentStart;
    public Action<WebRequestAgent, byte[]>? WebRequestAgentSuccess;
    public Action<WebRequestAgent, string>? WebRequestAgentFailure;

    public void Initialize()
    {
        FreeWaitTimes = 0;
        helper.WebRequestAgentHelperComplete += OnComplete;
        helper.WebRequestAgentHelperError += OnError;
    }

    public StartTaskStatus Start(WebRequestTask task)
    {
        Task = task ?? throw new GameFrameworkException("Task is invalid.");
        task.Status = WebRequestTaskStatus.Doing;
        SafeCall.Run(() => WebRequestAgentStart?.Invoke(this));
        // Only null post data leads to a GET request: an empty array is still posted.
        if (task.GetPostData() is { } postData) helper.Request(task.WebRequestUri!, postData, task.HttpHead);
        else helper.Request(task.WebRequestUri!, task.HttpHead);
        WaitTime = 0;
        return StartTaskStatus.CanResume;
    }

    public void Update(float elapse, float realElapse)
    {
        // EndRequest changes the status from Doing, so a request that has ended can't time out
        // afterwards.
        if (Task is not { Status: WebRequestTaskStatus.Doing } task) return;
        WaitTime += realElapse;
        // With a timeout of 30, a total of 29.9 seconds keeps waiting, and exactly 30 fails.
        if (WaitTime < task.Timeout) return;
        ReportManager.Instance?.ReportGameNetInfo(0, task.WebRequestUri, "0", 0, TimedOut, (int)(task.Timeout * 1000));
        FailRequest(TimedOut);
    }

    void OnComplete(object? sender, WebRequestAgentHelperCompleteEventArgs args)
    {
        // Taken out before the callback runs, because the arguments lose their reference to the
        // bytes when they are cleared.
        var bytes = args.GetWebResponseBytes()!;
        EndRequest(WebRequestTaskStatus.Done, () => WebRequestAgentSuccess?.Invoke(this, bytes));
    }

    void OnError(object? sender, WebRequestAgentHelperErrorEventArgs args) => FailRequest(args.ErrorMessage!);

    void FailRequest(string error) => EndRequest(WebRequestTaskStatus.Error, () => WebRequestAgentFailure?.Invoke(this, error));

    /// <summary>Ends the request. The agent is free for the next one, even if the callback throws.</summary>
    void EndRequest(WebRequestTaskStatus status, Action callback)
    {
        helper.Reset();
        // Held in a local, because Reset sets the property to null if it is called during the
        // callback.
        var task = Task!;
        task.Status = status;
        SafeCall.Run(callback);
        // Set only after the callback, which still reads the agent's task.
        task.Done = true;
    }

    public void Reset()
    {
        helper.Reset();
        Task = null;
        WaitTime = 0;
    }

    public void Shutdown()
    {
        Reset();
        helper.WebRequestAgentHelperComplete -= OnComplete;
        helper.WebRequestAgentHelperError -= OnError;
        helper.Shutdown();
    }
}
