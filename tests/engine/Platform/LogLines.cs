namespace Tests;

/// <summary>The warnings and errors that are written while it lives; <see cref="All"/> has the other lines too.</summary>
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
