using System.Text;

namespace GameFramework;

/// <summary>
/// Sends the program's requests to the game servers, several at a time, the most urgent first. The callback
/// hears 0 when a request is sent, then 1 with the answer or 2 with an error; it is called once for each.
/// </summary>
public sealed class WebRequestManager : Component
{
    const int Started = 0, Answered = 1, Failed = 2;
    const int LargeBody = 10240;

    static WebRequestManager? instance;

    readonly TaskPool<WebRequestTask> pool = new();
    Dictionary<string, string>? headers;

    public static WebRequestManager Instance => Helper.GetOrCreatePersistent(ref instance);

    /// <summary>Seconds for each request that is queued from now on.</summary>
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
        AddWebRequest(uri, record == null ? null : Bytes(PlainJson.Write(record)), priority, null, callback);
    [KnownOutside] public int AddWebRequest(string uri, string? text, Action<int, GameFrameworkEventArgs?>? callback, object? userData) =>
        AddWebRequest(uri, string.IsNullOrEmpty(text) ? null : Bytes(text), 0, userData, callback);

    public int AddWebRequest(string uri, object? record, Action<int, GameFrameworkEventArgs?>? callback, object? userData)
    {
        if (record == null) return AddWebRequest(uri, null, 0, userData, callback);
        var json = PlainJson.Write(record);
        CLog.Log("AddWebRequest:" + json);
        var bytes = Bytes(json);
        if (CLog.IsShowLog && bytes.Length > LargeBody) CLog.Error(uri + "传输的数据大于10KB，请优化数据存储:" + json);
        return AddWebRequest(uri, bytes, 0, userData, callback);
    }

    /// <summary>With a body it is a POST, without one a GET. It is sent in a later frame.</summary>
    public int AddWebRequest(string uri, byte[]? postData, int priority, object? userData, Action<int, GameFrameworkEventArgs?>? callback)
    {
        if (string.IsNullOrEmpty(uri)) throw new GameFrameworkException("无效的web地址");
        if (FreeAgentCount == 0 && TotalAgentCount < pool.Capacity) pool.AddAgent(CreateAgent());
        var task = WebRequestTask.Create(uri, postData, priority, Timeout, userData, headers, callback);
        pool.AddTask(task);
        return task.SerialId;
    }

    static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text);

    static WebRequestAgent CreateAgent() => new(Helper.CreateHelper<EngineWebRequestAgentHelper>())
    {
        WebRequestAgentStart = agent =>
            Complete(agent.Task!, Started, WebRequestStartEventArgs.Create(agent.Task!.SerialId, agent.Task.WebRequestUri, agent.Task.UserData)),
        WebRequestAgentSuccess = (agent, bytes) =>
            Complete(agent.Task!, Answered, WebRequestSuccessEventArgs.Create(agent.Task!.SerialId, agent.Task.WebRequestUri, bytes, agent.Task.UserData)),
        WebRequestAgentFailure = (agent, error) =>
            Complete(agent.Task!, Failed, WebRequestFailureEventArgs.Create(agent.Task!.SerialId, agent.Task.WebRequestUri, error, agent.Task.UserData)),
    };

    static void Complete(WebRequestTask task, int status, GameFrameworkEventArgs args)
    {
        try { task.ResultCallBack?.Invoke(status, args); }
        finally { args.Clear(); }
    }

    /// <summary>Goes with every request that is queued from now on.</summary>
    public void SetRequestHeader(string name, string value)
    {
        CLog.NetLog($"设置Header[{name}]：{(Secrets.IsSecret(name) ? "***" : value)}");
        (headers ??= [])[name] = value;
    }

    [KnownOutside] public void ClearRequestHeader() => headers?.Clear();

    /// <summary>Without a callback.</summary>
    public bool RemoveWebRequest(int serialId) => pool.RemoveTask(serialId);
    [KnownOutside] public void RemoveAllWebRequests() => pool.RemoveAllTasks();
    [KnownOutside] public TaskInfo[] GetAllWebRequestInfos() => pool.GetAllTaskInfos();

    /// <summary>After the answers of this frame: what came during a long one isn't late.</summary>
    protected override void OnLateFrame() => pool.Update(Clock.Delta, Clock.UnscaledDelta);

    [KnownOutside] public void Shutdown()
    {
        pool.Shutdown();
        instance = null;
        Object.Destroy();
    }
}
