namespace GameFramework;

/// <summary>
/// Carries one transfer at a time for its agent. Every piece is told as bytes, then as a length; at the end
/// comes one completion or one error.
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
    /// <summary>Gives the transfer up and is ready for the next.</summary>
    void Reset();
    void Shutdown();
}

public abstract class DownloadAgentHelperBase : RequestHelper, IDownloadAgentHelper
{
    /// <summary>The server has nothing from the asked position on.</summary>
    protected const int RangeNotSatisfiableErrorCode = 416;

    public abstract event EventHandler<DownloadAgentHelperUpdateBytesEventArgs>? DownloadAgentHelperUpdateBytes;
    public abstract event EventHandler<DownloadAgentHelperUpdateLengthEventArgs>? DownloadAgentHelperUpdateLength;
    public abstract event EventHandler<DownloadAgentHelperCompleteEventArgs>? DownloadAgentHelperComplete;
    public abstract event EventHandler<DownloadAgentHelperErrorEventArgs>? DownloadAgentHelperError;

    public abstract void Download(string uri, object? userData);
    public abstract void Download(string uri, int fromPosition, object? userData);
    public abstract void Download(string uri, int fromPosition, int toPosition, object? userData);
}
