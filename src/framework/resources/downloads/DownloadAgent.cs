namespace GameFramework;

/// <summary>
/// Downloads one file after another, each from its first byte, into a temporary file beside the target. Only a complete file replaces the target.
/// </summary>
[KnownOutside]
public sealed class DownloadAgent(IDownloadAgentHelper helper) : ITaskAgent<DownloadTask>, IDisposable
{
    const string Unfinished = ".download", TimedOut = "Timeout", Incomplete = "Internal download error.";

    /// <summary>Paths of the temporary files that are being written. A second download of the same file waits for the first one.</summary>
    static readonly HashSet<string> openFiles = [];

    readonly IDownloadAgentHelper helper = helper ?? throw new GameFrameworkException("Download agent helper is invalid.");
    FileStream? fileStream;
    int waitFlushSize;

    public DownloadTask? Task { get; private set; }
    /// <summary>Time since the start of the download, in real seconds.</summary>
    public float WaitTime { get; private set; }
    /// <summary>Number of bytes from an earlier download. Always 0, because each download starts from the first byte.</summary>
    public int StartLength => 0;
    public int DownloadedLength { get; private set; }
    public int SavedLength { get; private set; }
    public int CurrentLength => StartLength + DownloadedLength;
    public float FreeWaitTimes { get; set; }

    public Action<DownloadAgent>? DownloadAgentStart;
    public Action<DownloadAgent, int>? DownloadAgentUpdate, DownloadAgentSuccess;
    public Action<DownloadAgent, string>? DownloadAgentFailure;

    public void Initialize()
    {
        helper.DownloadAgentHelperUpdateBytes += OnHelperUpdateBytes;
        helper.DownloadAgentHelperUpdateLength += OnHelperUpdateLength;
        helper.DownloadAgentHelperComplete += OnHelperComplete;
        helper.DownloadAgentHelperError += OnHelperError;
    }

    public StartTaskStatus Start(DownloadTask task)
    {
        Task = task ?? throw new GameFrameworkException("Task is invalid.");
        try
        {
            var file = Path.GetFullPath(task.DownloadPath + Unfinished);
            if (openFiles.Contains(file)) return StartTaskStatus.HasToWait;
            task.Status = DownloadTaskStatus.Doing;
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            fileStream = new(file, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0);
            openFiles.Add(file);
            DownloadAgentStart?.Invoke(this);
            helper.Download(task.DownloadUri!, task.UserData);
            return StartTaskStatus.CanResume;
        }
        catch (Exception failure)
        {
            CLog.DownloadLog("exception=" + failure.Message);
            FailTask(failure.Message);
            return StartTaskStatus.UnknownError;
        }
    }

    public void Update(float elapse, float realElapse)
    {
        if (Task is not { Status: DownloadTaskStatus.Doing } task) return;
        WaitTime += realElapse;
        if (WaitTime < task.Timeout) return;
        CLog.DownloadLog("任务超时了=" + WaitTime);
        FailTask(TimedOut);
    }

    void OnHelperUpdateBytes(object? sender, DownloadAgentHelperUpdateBytesEventArgs args)
    {
        try
        {
            fileStream!.Write(args.GetBytes()!, args.Offset, args.Length);
            SavedLength += args.Length;
            waitFlushSize += args.Length;
            if (waitFlushSize < Task!.FlushSize) return;
            fileStream.Flush(flushToDisk: true);
            waitFlushSize = 0;
        }
        // The disk may be full. The incomplete file is useless.
        catch (IOException failure) { FailTask(failure.Message, deleteDownloading: true); }
    }

    void OnHelperUpdateLength(object? sender, DownloadAgentHelperUpdateLengthEventArgs args)
    {
        // If the bytes couldn't be written to the disk, the download has already failed and its file is closed.
        if (fileStream == null) return;
        DownloadedLength += args.DeltaLength;
        DownloadAgentUpdate?.Invoke(this, args.DeltaLength);
    }

    void OnHelperComplete(object? sender, DownloadAgentHelperCompleteEventArgs args)
    {
        WaitTime = 0;
        DownloadedLength = args.Length;
        if (CurrentLength != SavedLength)
        {
            FailTask(Incomplete, deleteDownloading: true);
            return;
        }
        helper.Reset();
        try
        {
            fileStream!.Flush(flushToDisk: true);
            CloseFile();
            SafeFile.ReplaceFile(Task!.DownloadPath + Unfinished, Task.DownloadPath!);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            FailTask(failure.Message, deleteDownloading: true);
            return;
        }
        EndTaskAndNotify(DownloadTaskStatus.Done, () => DownloadAgentSuccess?.Invoke(this, args.Length));
    }

    void OnHelperError(object? sender, DownloadAgentHelperErrorEventArgs args) => FailTask(args.ErrorMessage!, args.DeleteDownloading);

    void FailTask(string error, bool deleteDownloading = false)
    {
        helper.Reset();
        CloseFile();
        if (deleteDownloading) SafeCall.Run(() => File.Delete(Task!.DownloadPath + Unfinished));
        EndTaskAndNotify(DownloadTaskStatus.Error, () => DownloadAgentFailure?.Invoke(this, error));
    }

    /// <summary>Ends the task and notifies the listeners, which may remove the task or add another one.</summary>
    void EndTaskAndNotify(DownloadTaskStatus status, Action notify)
    {
        var task = Task!;
        task.Status = status;
        notify();
        task.Done = true;
    }

    void CloseFile()
    {
        if (fileStream == null) return;
        openFiles.Remove(fileStream.Name);
        fileStream.Dispose();
        fileStream = null;
    }

    public void Reset()
    {
        helper.Reset();
        CloseFile();
        Task = null;
        (waitFlushSize, WaitTime, DownloadedLength, SavedLength) = (0, 0, 0, 0);
    }

    public void Dispose() => CloseFile();

    public void Shutdown()
    {
        helper.Shutdown();
        Dispose();
        helper.DownloadAgentHelperUpdateBytes -= OnHelperUpdateBytes;
        helper.DownloadAgentHelperUpdateLength -= OnHelperUpdateLength;
        helper.DownloadAgentHelperComplete -= OnHelperComplete;
        helper.DownloadAgentHelperError -= OnHelperError;
    }
}
