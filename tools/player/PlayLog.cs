namespace Playing;

/// <summary>Keeps the last lines of the log, and the errors since the last call of <see cref="TakeErrors"/>.</summary>
sealed class PlayLog : IDisposable
{
    const int Kept = 60;

    readonly Queue<string> lines = [];
    readonly List<string> allowed = [], errors = [];

    public PlayLog() => Log.Written += OnLogWritten;
    public void Dispose() => Log.Written -= OnLogWritten;

    public void AllowError(string part)
    {
        lock (lines) allowed.Add(part);
    }

    /// <summary>Returns and clears the errors that aren't allowed, or returns null if there are none.</summary>
    public string? TakeErrors()
    {
        if (errors.Count == 0) return null;
        lock (lines)
        {
            // Remove allowed errors here, not when they are logged: errors from the program's start are logged before the test can allow them.
            errors.RemoveAll(error => allowed.Exists(error.Contains));
            if (errors.Count == 0) return null;
            var taken = string.Join('\n', errors.Distinct());
            errors.Clear();
            return taken;
        }
    }

    public override string ToString()
    {
        lock (lines) return string.Join('\n', lines);
    }

    void OnLogWritten(string message, string stack, LogKind kind)
    {
        lock (lines)
        {
            if (lines.Count == Kept) lines.Dequeue();
            lines.Enqueue(kind == LogKind.Info ? message : $"{kind}: {message}\n{stack}".TrimEnd());
            if (kind == LogKind.Error) errors.Add(message);
        }
    }
}
