/*
 * Describes a download to the listeners of the manager's start, update, success and failure
 * events. When an agent reports a step, the manager calls the matching Create method with the
 * task's data, but only if the event has handlers. A handler that needs values later must copy
 * them before it returns.
 */
namespace GameFramework;

/// <summary>Base class for the arguments of download events. Cleared as soon as all handlers have returned.</summary>
[KnownOutside("For games that download content while they run.")]
public abstract class DownloadBaseEventArgs : GameFrameworkEventArgs
{
    public int SerialId { get; private set; }
    public string? DownloadPath { get; private set; }
    public string? DownloadUri { get; private set; }
    /// <summary>Number of bytes received so far.</summary>
    public int CurrentLength { get; private set; }
    public object? UserData { get; private set; }

    /// <summary>
    /// Fills the properties shared by the derived classes. It has to be in this class because their
    /// setters are private.
    /// </summary>
    private protected static T Create<T>(int serialId, string? path, string? uri, int currentLength, object? userData) where T : DownloadBaseEventArgs, new() =>
        new() { SerialId = serialId, DownloadPath = path, DownloadUri = uri, CurrentLength = currentLength, UserData = userData };

    public override void Clear()
    {
        SerialId = 0;
        DownloadPath = null;
        DownloadUri = null;
        CurrentLength = 0;
        UserData = null;
    }
}

[KnownOutside("For games that download content while they run.")]
public sealed class DownloadStartEventArgs : DownloadBaseEventArgs
{
    /// <summary>
    /// The manager passes this method as a delegate, so its parameters must keep the order and
    /// types that RaiseEvent expects.
    /// </summary>
    public static DownloadStartEventArgs Create(int serialId, string? path, string? uri, int currentLength, object? userData) =>
        Create<DownloadStartEventArgs>(serialId, path, uri, currentLength, userData);
}

[KnownOutside("For games that download content while they run.")]
public sealed class DownloadUpdateEventArgs : DownloadBaseEventArgs
{
    /// <summary>
    /// The length is the running total, not the last piece: 300 bytes after 700 are reported as
    /// 1000.
    /// </summary>
    public static DownloadUpdateEventArgs Create(int serialId, string? path, string? uri, int currentLength, object? userData) =>
        Create<DownloadUpdateEventArgs>(serialId, path, uri, currentLength, userData);
}

[KnownOutside("For games that download content while they run.")]
public sealed class DownloadSuccessEventArgs : DownloadBaseEventArgs
{
    public static DownloadSuccessEventArgs Create(int serialId, string? path, string? uri, int currentLength, object? userData) =>
        Create<DownloadSuccessEventArgs>(serialId, path, uri, currentLength, userData);
}

[KnownOutside("For games that download content while they run.")]
public sealed class DownloadFailureEventArgs : DownloadBaseEventArgs
{
    public string? ErrorMessage { get; private set; }

    /// <summary>
    /// Takes the error in place of the length, so the manager wraps this method in a lambda.
    /// CurrentLength is 0 here even if some bytes had arrived.
    /// </summary>
    public static DownloadFailureEventArgs Create(int serialId, string? path, string? uri, string errorMessage, object? userData)
    {
        var args = Create<DownloadFailureEventArgs>(serialId, path, uri, 0, userData);
        args.ErrorMessage = errorMessage;
        return args;
    }

    public override void Clear()
    {
        // The base class resets the shared properties; without this call they would keep the
        // values of the failed download.
        base.Clear();
        ErrorMessage = null;
    }
}
