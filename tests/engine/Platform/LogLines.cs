namespace Tests;

/// <summary>Collects the warnings and errors that are logged until it is disposed. <see cref="All"/> also contains the other messages.</summary>
sealed class LogLines : List<string>, IDisposable
{
    public List<string> All { get; } = [];

    public LogLines() => Log.Written += Keep;
    public void Dispose() => Log.Written -= Keep;

    void Keep(string message, string stack, LogKind kind)
    {
        lock (All)
        {
            All.Add(message);
            if (kind != LogKind.Info) Add(message);
        }
    }
}
