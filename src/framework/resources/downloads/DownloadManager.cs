namespace GameFramework;

/// <summary>Downloads files from the web, several at a time, in the order of their priority. A target file is only replaced by a complete one.</summary>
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

    public static DownloadManager Instance => Helper.GetOrCreatePersistentComponent(ref instance);

    public bool Paused { get => taskPool.Paused; set => taskPool.Paused = value; }
    /// <summary>Number of bytes after which a download is flushed to the disk. Applies to downloads that are added afterwards.</summary>
    public int FlushSize { get; set; } = OneMebibyte;
    /// <summary>Time limit for one download, in seconds. Applies to downloads that are added afterwards.</summary>
    public float Timeout { get; set; } = 300;
    public int TotalAgentCount => taskPool.TotalAgentCount;
    public int FreeAgentCount => taskPool.FreeAgentCount;
    public int WorkingAgentCount => taskPool.WorkingAgentCount;
    public int WaitingTaskCount => taskPool.WaitingTaskCount;
    /// <summary>Download speed in bytes per second.</summary>
    public float CurrentSpeed => downloadCounter.CurrentSpeed;

    public int AddDownload(string path, string uri) => AddDownload(path, uri, 0, null);
    public int AddDownload(string path, string uri, int priority) => AddDownload(path, uri, priority, null);
    public int AddDownload(string path, string uri, object? userData) => AddDownload(path, uri, 0, userData);

    /// <summary>Adds a download, which starts in a later frame. Returns its ID.</summary>
    public int AddDownload(string path, string uri, int priority, object? userData)
    {
        if (string.IsNullOrEmpty(path)) throw new GameFrameworkException("Download path is invalid.");
        if (!WebRequest.IsWebAddress(uri)) throw new GameFrameworkException("Download uri is invalid.");
        if (TotalAgentCount <= taskPool.Capacity && WaitingTaskCount >= FreeAgentCount)
            AddDownloadAgentHelper(Helper.CreateHelper<EngineWebRequestDownloadAgentHelper>());
        var task = DownloadTask.Create(path, uri, priority, FlushSize, Timeout, userData, null);
        taskPool.AddTask(task);
        // The first download of an address stays registered, unless it has been removed.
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

    /// <summary>Removes a download without raising an event.</summary>
    public bool RemoveDownload(int serialId) => taskPool.RemoveTask(serialId);
    public void RemoveAllDownloads() => taskPool.RemoveAllTasks();
    public TaskInfo[] GetAllDownloadInfos() => taskPool.GetAllTaskInfos();

    /// <summary>Returns the ID of the first unfinished download of an address, or -1. This download may have been removed already.</summary>
    public int HaveDownTask(string uri) => tasksByUri.GetValueOrDefault(uri, -1);
    public bool HaveDownTask(int serialId) => taskPool.HaveDownTask(serialId);

    /// <summary>Changes the priority of a waiting download. A download that is already running isn't affected.</summary>
    public void ChangeDownTaskPriority(int serialId, int priority) => taskPool.ChangeTaskPriority(serialId, priority);

    void OnAgentStart(DownloadAgent agent) => RaiseEvent(DownloadStart, DownloadStartEventArgs.Create, agent);

    void OnAgentUpdate(DownloadAgent agent, int deltaLength)
    {
        downloadCounter.RecordDownloadedLength(deltaLength);
        RaiseEvent(DownloadUpdate, DownloadUpdateEventArgs.Create, agent);
    }

    void OnAgentSuccess(DownloadAgent agent, int length)
    {
        RemoveAddressOfTask(agent.Task!);
        RaiseEvent(DownloadSuccess, DownloadSuccessEventArgs.Create, agent);
    }

    void OnAgentFailure(DownloadAgent agent, string error)
    {
        RemoveAddressOfTask(agent.Task!);
        RaiseEvent(DownloadFailure, (id, path, uri, _, userData) => DownloadFailureEventArgs.Create(id, path, uri, error, userData), agent);
    }

    /// <summary>Raises an event. Only creates its arguments if there are listeners, because a large file arrives in thousands of pieces.</summary>
    void RaiseEvent<T>(EventHandler<T>? handlers, Func<int, string?, string?, int, object?, T> create, DownloadAgent agent) where T : DownloadBaseEventArgs
    {
        if (handlers == null) return;
        var task = agent.Task!;
        handlers.RaiseAndClearArguments(this, create(task.SerialId, task.DownloadPath, task.DownloadUri, agent.CurrentLength, task.UserData));
    }

    /// <summary>
    /// Removes the address of a finished download. Must be called before listeners are notified, because they may request the same address again.
    /// </summary>
    void RemoveAddressOfTask(DownloadTask task)
    {
        if (HaveDownTask(task.DownloadUri!) == task.SerialId) tasksByUri.Remove(task.DownloadUri!);
    }

    /// <summary>Updates the downloads after the web requests of this frame, so that data that arrived during a long frame doesn't count as late.</summary>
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
