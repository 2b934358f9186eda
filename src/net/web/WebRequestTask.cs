namespace GameFramework;

public enum WebRequestTaskStatus : byte { Todo, Doing, Done, Error }

/// <summary>A queued or running request to a server.</summary>
public sealed class WebRequestTask : TaskBase
{
    byte[]? postData;

    /// <summary>The serial ID of the latest request. IDs grow as long as the program runs.</summary>
    internal static int LastSerialId { get; private set; }
    public WebRequestTaskStatus Status { get; internal set; }
    public string? WebRequestUri { get; private set; }
    /// <summary>Seconds until the request fails.</summary>
    public float Timeout { get; private set; }
    public object? UserData { get; private set; }
    public Dictionary<string, string>? HttpHead { get; private init; }
    public override string? Description => WebRequestUri;

    public byte[]? GetPostData() => postData;

    internal static WebRequestTask Create(string uri, byte[]? postData, int priority, float timeout, object? userData,
        Dictionary<string, string>? headers, Action<int, GameFrameworkEventArgs?>? callback)
    {
        // The headers are copied, so that changing the shared dictionary later doesn't affect a
        // request that is already queued.
        var task = new WebRequestTask
        {
            WebRequestUri = uri, postData = postData, Timeout = timeout, UserData = userData, HttpHead = headers == null ? null : new(headers),
        };
        // Incremented before use: the first request gets ID 1, so 0 is never the ID of a first
        // task.
        task.Initialize(++LastSerialId, priority, callback);
        return task;
    }

    public override void Clear()
    {
        base.Clear();
        Status = WebRequestTaskStatus.Todo;
        WebRequestUri = null;
        postData = null;
        Timeout = 0;
        UserData = null;
    }
}
