namespace Tests;

/// <summary>The warnings and errors that are written while it lives.</summary>
sealed class LogLines : List<string>, IDisposable
{
    public LogLines() => Log.Written += Keep;
    public void Dispose() => Log.Written -= Keep;

    void Keep(string message, string stack, LogKind kind)
    {
        if (kind != LogKind.Info) Add(message);
    }
}
