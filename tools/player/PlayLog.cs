namespace Playing;

/// <summary>The last lines of the log, and the errors since somebody asked.</summary>
sealed class PlayLog : IDisposable
{
    const int Kept = 60;

    readonly Queue<string> lines = [];
    readonly List<string> allowed = [], errors = [];

    public PlayLog() => Log.Written += Keep;
    public void Dispose() => Log.Written -= Keep;

    public void Allow(string part)
    {
        lock (lines) allowed.Add(part);
    }

    /// <summary>None when there were no errors.</summary>
    public string? TakeErrors()
    {
        if (errors.Count == 0) return null;
        lock (lines)
        {
            var taken = string.Join('\n', errors.Distinct());
            errors.Clear();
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
            if (kind == LogKind.Error && !allowed.Exists(message.Contains)) errors.Add(message);
        }
    }
}
