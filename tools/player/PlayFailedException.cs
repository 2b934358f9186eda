namespace Playing;

/// <summary>The player couldn't go on. The message ends with the last lines of the log.</summary>
public sealed class PlayFailedException(string reason, string log) : Exception($"{reason}\n\nThe log before it:\n{log}")
{
    public string Reason => reason;
}
