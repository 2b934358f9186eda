namespace GameFramework;

public enum DownloadTaskStatus : byte { Todo, Doing, Done, Error }

/// <summary>A file to download, and the path where it will be stored.</summary>
[KnownOutside("For games that download content while they run.")]
public sealed class DownloadTask : TaskBase
{
    static int serialCounter;

    public DownloadTaskStatus Status { get; internal set; }
    public string? DownloadPath { get; private set; }
    public string? DownloadUri { get; private set; }
    /// <summary>Number of bytes after which the received data is flushed to the disk.</summary>
    public int FlushSize { get; private set; }
    /// <summary>Time limit for the whole file, in seconds.</summary>
    public float Timeout { get; private set; }
    public object? UserData { get; private set; }
    public override string? Description => DownloadPath;

    public static DownloadTask Create(string path, string uri, int priority, int flushSize, float timeout, object? userData,
        Action<int, GameFrameworkEventArgs?>? callback)
    {
        var task = new DownloadTask { DownloadPath = path, DownloadUri = uri, FlushSize = flushSize, Timeout = timeout, UserData = userData };
        task.Initialize(++serialCounter, priority, callback);
        return task;
    }

    public override void Clear()
    {
        base.Clear();
        Status = DownloadTaskStatus.Todo;
        DownloadPath = null;
        DownloadUri = null;
        FlushSize = 0;
        Timeout = 0;
        UserData = null;
    }
}
