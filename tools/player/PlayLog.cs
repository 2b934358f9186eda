namespace Playing;

/// <summary>The last lines of the log, and the first error since somebody asked.</summary>
sealed class PlayLog : IDisposable
{
    const int Kept = 60;

    readonly Queue<string> lines = [];
    readonly List<string> allowed = [];
    string? error;

    public PlayLog() => Log.Written += Keep;
    public void Dispose() => Log.Written -= Keep;

    public void Allow(string part)
    {
        lock (lines) allowed.Add(part);
    }

    public string? TakeError()
    {
        if (error == null) return null;
        lock (lines)
        {
            var taken = error;
            error = null;
            return taken;
        }
    }

    public override string ToString()
    {
        lock (lines) return string.Join('\n', lines);
    }

    void Keep(string message, string stack, LogKind kind)
    {
        lock (lines)
        {
            if (lines.Count == Kept) lines.Dequeue();
            lines.Enqueue(kind == LogKind.Info ? message : $"{kind}: {message}\n{stack}".TrimEnd());
            if (kind == LogKind.Error && !allowed.Exists(message.Contains)) error ??= message;
        }
    }
}
