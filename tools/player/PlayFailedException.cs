namespace Playing;

/// <summary>Thrown when <see cref="ScriptedPlayer"/> can't continue. The message ends with the last lines of the log.</summary>
public sealed class PlayFailedException(string reason, string log) : Exception($"{reason}\n\nThe log before it:\n{log}")
{
    public string Reason => reason;
}
