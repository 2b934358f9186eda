namespace GameFramework;

/// <summary>
/// Fetches files from the web, several at a time, the most urgent first. A target is replaced by a whole
/// file or not at all.
/// </summary>
[KnownOutside]
public sealed class DownloadManager : Component
{
    const int OneMebibyte = 1 << 20;

    static DownloadManager? instance;

    readonly TaskPool<DownloadTask> taskPool = new();
    readonly DownloadCounter downloadCounter = new(updateInterval: 1, recordInterval: 10);
    readonly Dictionary<string, int> tasksByUri = [];

    public event EventHandler<DownloadStartEventArgs>? DownloadStart;
    public event EventHandler<DownloadUpdateEventArgs>? DownloadUpdate;
    public event EventHandler<DownloadSuccessEventArgs>? DownloadSuccess;
    public event EventHandler<DownloadFailureEventArgs>? DownloadFailure;

    public static DownloadManager Instance => Helper.GetOrCreatePersistent(ref instance);

    public bool Paused { get => taskPool.Paused; set => taskPool.Paused = value; }
    /// <summary>Bytes, for each file that is queued from now on.</summary>
    public int FlushSize { get; set; } = OneMebibyte;
    /// <summary>Seconds, for each file that is queued from now on.</summary>
    public float Timeout { get; set; } = 300;
    public int TotalAgentCount => taskPool.TotalAgentCount;
    public int FreeAgentCount => taskPool.FreeAgentCount;
    public int WorkingAgentCount => taskPool.WorkingAgentCount;
    public int WaitingTaskCount => taskPool.WaitingTaskCount;
    /// <summary>Bytes per second.</summary>
    public float CurrentSpeed => downloadCounter.CurrentSpeed;

    public int AddDownload(string path, string uri) => AddDownload(path, uri, 0, null);
    public int AddDownload(string path, string uri, int priority) => AddDownload(path, uri, priority, null);
    public int AddDownload(string path, string uri, object? userData) => AddDownload(path, uri, 0, userData);

    /// <summary>It begins in a later frame.</summary>
    public int AddDownload(string path, string uri, int priority, object? userData)
    {
        if (string.IsNullOrEmpty(path)) throw new GameFrameworkException("Download path is invalid.");
        if (!WebRequest.IsWebAddress(uri)) throw new GameFrameworkException("Download uri is invalid.");
        if (TotalAgentCount <= taskPool.Capacity && WaitingTaskCount >= FreeAgentCount)
            AddDownloadAgentHelper(Helper.CreateHelper<EngineWebRequestDownloadAgentHelper>());
        var task = DownloadTask.Create(path, uri, priority, FlushSize, Timeout, userData, null);
        taskPool.AddTask(task);
        // The first keeps the address, unless it was removed meanwhile.
        var first = HaveDownTask(uri);
        if (!HaveDownTask(first)) tasksByUri[uri] = task.SerialId;
        return task.SerialId;
    }

    public void AddDownloadAgentHelper(IDownloadAgentHelper helper) => taskPool.AddAgent(new DownloadAgent(helper)
    {
        DownloadAgentStart = OnAgentStart,
        DownloadAgentUpdate = OnAgentUpdate,
        DownloadAgentSuccess = OnAgentSuccess,
        DownloadAgentFailure = OnAgentFailure,
    });

    /// <summary>Nobody is told.</summary>
    public bool RemoveDownload(int serialId) => taskPool.RemoveTask(serialId);
    public void RemoveAllDownloads() => taskPool.RemoveAllTasks();
    public TaskInfo[] GetAllDownloadInfos() => taskPool.GetAllTaskInfos();

    /// <summary>The first download of an address that hasn't ended, or -1. One that was removed is still named.</summary>
    public int HaveDownTask(string uri) => tasksByUri.GetValueOrDefault(uri, -1);
    public bool HaveDownTask(int serialId) => taskPool.HaveDownTask(serialId);

    /// <summary>One that has begun goes on.</summary>
    public void ChangeDownTaskPriority(int serialId, int priority) => taskPool.ChangeTaskPriority(serialId, priority);

    void OnAgentStart(DownloadAgent agent) => Raise(DownloadStart, DownloadStartEventArgs.Create, agent);

    void OnAgentUpdate(DownloadAgent agent, int deltaLength)
    {
        downloadCounter.RecordDownloadedLength(deltaLength);
        Raise(DownloadUpdate, DownloadUpdateEventArgs.Create, agent);
    }

    void OnAgentSuccess(DownloadAgent agent, int length)
    {
        Forget(agent.Task!);
        Raise(DownloadSuccess, DownloadSuccessEventArgs.Create, agent);
    }

    void OnAgentFailure(DownloadAgent agent, string error)
    {
        Forget(agent.Task!);
        Raise(DownloadFailure, (id, path, uri, _, userData) => DownloadFailureEventArgs.Create(id, path, uri, error, userData), agent);
    }

    /// <summary>A large file comes in thousands of pieces: nothing is made for nobody.</summary>
    void Raise<T>(EventHandler<T>? handlers, Func<int, string?, string?, int, object?, T> create, DownloadAgent agent) where T : DownloadBaseEventArgs
    {
        if (handlers == null) return;
        var task = agent.Task!;
        handlers.Raise(this, create(task.SerialId, task.DownloadPath, task.DownloadUri, agent.CurrentLength, task.UserData));
    }

    /// <summary>Before anybody is told: a handler may ask for the same address again.</summary>
    void Forget(DownloadTask task)
    {
        if (HaveDownTask(task.DownloadUri!) == task.SerialId) tasksByUri.Remove(task.DownloadUri!);
    }

    /// <summary>After the transfers of this frame: what came during a long one isn't late.</summary>
    protected override void OnLateFrame()
    {
        taskPool.Update(Clock.Delta, Clock.UnscaledDelta);
        downloadCounter.Update(Clock.Delta, Clock.UnscaledDelta);
    }

    public void Shutdown() => Object.Destroy();

    protected override void OnDestroyed()
    {
        taskPool.Shutdown();
        downloadCounter.Shutdown();
    }
}
