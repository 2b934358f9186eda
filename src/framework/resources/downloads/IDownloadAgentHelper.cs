namespace GameFramework;

/// <summary>
/// Transfers one file at a time for a download agent. Raises two events for each received piece, first with its bytes and then with
/// its length. At the end, raises one event for the completion or for an error.
/// </summary>
[KnownOutside("For games that download content while they run.")]
public interface IDownloadAgentHelper
{
    event EventHandler<DownloadAgentHelperUpdateBytesEventArgs>? DownloadAgentHelperUpdateBytes;
    event EventHandler<DownloadAgentHelperUpdateLengthEventArgs>? DownloadAgentHelperUpdateLength;
    event EventHandler<DownloadAgentHelperCompleteEventArgs>? DownloadAgentHelperComplete;
    event EventHandler<DownloadAgentHelperErrorEventArgs>? DownloadAgentHelperError;

    void Download(string uri, object? userData);
    void Download(string uri, int fromPosition, object? userData);
    void Download(string uri, int fromPosition, int toPosition, object? userData);
    /// <summary>Cancels the transfer, so that the next one can start.</summary>
    void Reset();
    void Shutdown();
}

public abstract class DownloadAgentHelperBase : RequestHelper, IDownloadAgentHelper
{
    /// <summary>HTTP status of a server that has no data after the requested position.</summary>
    protected const int RangeNotSatisfiableErrorCode = 416;

    public abstract event EventHandler<DownloadAgentHelperUpdateBytesEventArgs>? DownloadAgentHelperUpdateBytes;
    public abstract event EventHandler<DownloadAgentHelperUpdateLengthEventArgs>? DownloadAgentHelperUpdateLength;
    public abstract event EventHandler<DownloadAgentHelperCompleteEventArgs>? DownloadAgentHelperComplete;
    public abstract event EventHandler<DownloadAgentHelperErrorEventArgs>? DownloadAgentHelperError;

    public abstract void Download(string uri, object? userData);
    public abstract void Download(string uri, int fromPosition, object? userData);
    public abstract void Download(string uri, int fromPosition, int toPosition, object? userData);
}
