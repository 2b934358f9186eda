using System.Text;

namespace GameFramework;

/// <summary>
/// Sends requests to the game servers, up to <see cref="WorkingTaskCapacity"/> at the same time, by descending priority.
/// The callback of a request is called with status 0 when the request is sent, then with 1 and the reply, or with 2 and an error.
/// </summary>
public sealed class WebRequestManager : Component
{
    const int Started = 0, Answered = 1, Failed = 2;
    const int LargeBody = 10240;

    static WebRequestManager? instance;

    readonly TaskPool<WebRequestTask> pool = new();
    Dictionary<string, string>? headers;

    public static WebRequestManager Instance => Helper.GetOrCreatePersistentComponent(ref instance);

    /// <summary>Seconds until a request without a reply fails. Applies to requests that are queued from now on.</summary>
    public float Timeout { get; set; } = 30;
    [KnownOutside] public int WorkingTaskCapacity { get => pool.Capacity; set => pool.Capacity = value; }
    public int TotalAgentCount => pool.TotalAgentCount;
    public int FreeAgentCount => pool.FreeAgentCount;
    [KnownOutside] public int WorkingAgentCount => pool.WorkingAgentCount;
    [KnownOutside] public int WaitingTaskCount => pool.WaitingTaskCount;

    [KnownOutside] public int AddWebRequest(string uri, Action<int, GameFrameworkEventArgs?>? callback) => AddWebRequest(uri, null, 0, null, callback);
    [KnownOutside]
    public int AddWebRequest(string uri, int priority, Action<int, GameFrameworkEventArgs?>? callback) => AddWebRequest(uri, null, priority, null, callback);
    [KnownOutside]
    public int AddWebRequest(string uri, object userData, Action<int, GameFrameworkEventArgs?>? callback) => AddWebRequest(uri, null, 0, userData, callback);
    [KnownOutside]
    public int AddWebRequest(string uri, byte[] postData, Action<int, GameFrameworkEventArgs?>? callback) => AddWebRequest(uri, postData, 0, null, callback);
    [KnownOutside] public int AddWebRequest(string uri, byte[] postData, int priority, Action<int, GameFrameworkEventArgs?>? callback) =>
        AddWebRequest(uri, postData, priority, null, callback);
    [KnownOutside] public int AddWebRequest(string uri, object? record, int priority, Action<int, GameFrameworkEventArgs?>? callback) =>
        AddWebRequest(uri, record == null ? null : ToBytes(PlainJson.ConvertToJson(record)), priority, null, callback);
    [KnownOutside] public int AddWebRequest(string uri, string? text, Action<int, GameFrameworkEventArgs?>? callback, object? userData) =>
        AddWebRequest(uri, string.IsNullOrEmpty(text) ? null : ToBytes(text), 0, userData, callback);

    public int AddWebRequest(string uri, object? record, Action<int, GameFrameworkEventArgs?>? callback, object? userData)
    {
        if (record == null) return AddWebRequest(uri, null, 0, userData, callback);
        var json = PlainJson.ConvertToJson(record);
        CLog.Log("AddWebRequest:" + json);
        var bytes = ToBytes(json);
        if (CLog.IsShowLog && bytes.Length > LargeBody) CLog.Error(uri + "传输的数据大于10KB，请优化数据存储:" + json);
        return AddWebRequest(uri, bytes, 0, userData, callback);
    }

    /// <summary>
    /// Queues a POST request, or a GET request if <paramref name="postData"/> is null. It is sent in a later frame. Returns its serial ID.
    /// </summary>
    public int AddWebRequest(string uri, byte[]? postData, int priority, object? userData, Action<int, GameFrameworkEventArgs?>? callback)
    {
        if (string.IsNullOrEmpty(uri)) throw new GameFrameworkException("无效的web地址");
        if (FreeAgentCount == 0 && TotalAgentCount < pool.Capacity) pool.AddAgent(CreateAgent());
        var task = WebRequestTask.Create(uri, postData, priority, Timeout, userData, headers, callback);
        pool.AddTask(task);
        return task.SerialId;
    }

    static byte[] ToBytes(string text) => Encoding.UTF8.GetBytes(text);

    static WebRequestAgent CreateAgent() => new(Helper.CreateHelper<EngineWebRequestAgentHelper>())
    {
        WebRequestAgentStart = agent =>
            RunCallback(agent.Task!, Started, WebRequestStartEventArgs.Create(agent.Task!.SerialId, agent.Task.WebRequestUri, agent.Task.UserData)),
        WebRequestAgentSuccess = (agent, bytes) =>
            RunCallback(agent.Task!, Answered, WebRequestSuccessEventArgs.Create(agent.Task!.SerialId, agent.Task.WebRequestUri, bytes, agent.Task.UserData)),
        WebRequestAgentFailure = (agent, error) =>
            RunCallback(agent.Task!, Failed, WebRequestFailureEventArgs.Create(agent.Task!.SerialId, agent.Task.WebRequestUri, error, agent.Task.UserData)),
    };

    static void RunCallback(WebRequestTask task, int status, GameFrameworkEventArgs args)
    {
        try { task.ResultCallBack?.Invoke(status, args); }
        finally { args.Clear(); }
    }

    /// <summary>Adds a header to all requests that are queued from now on.</summary>
    public void SetRequestHeader(string name, string value)
    {
        CLog.NetLog($"设置Header[{name}]：{(Secrets.ContainsSecretName(name) ? "***" : value)}");
        (headers ??= [])[name] = value;
    }

    [KnownOutside] public void ClearRequestHeader() => headers?.Clear();

    /// <summary>Whether the request is waiting or running.</summary>
    internal bool HasWebRequest(int serialId) => pool.HaveDownTask(serialId);

    /// <summary>Cancels a request, so that its callback is no longer called. Returns false if it has already ended.</summary>
    [KnownOutside] public bool RemoveWebRequest(int serialId) => pool.RemoveTask(serialId);
    [KnownOutside] public void RemoveAllWebRequests() => pool.RemoveAllTasks();
    [KnownOutside] public TaskInfo[] GetAllWebRequestInfos() => pool.GetAllTaskInfos();

    /// <summary>Runs after the replies of this frame were handled: a reply that arrived during a long frame is not a timeout.</summary>
    protected override void OnLateFrame() => pool.Update(Clock.Delta, Clock.UnscaledDelta);

    [KnownOutside] public void Shutdown()
    {
        pool.Shutdown();
        instance = null;
        Object.Destroy();
    }
}
