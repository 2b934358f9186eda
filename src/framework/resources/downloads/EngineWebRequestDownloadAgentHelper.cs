/*
 * Turns each download call into one engine web request that fills a single shared buffer, and
 * reports the transfer through four events. Download passes its address and an optional byte range
 * to StartRequest; OnPieceReceived then announces each piece, and OnEnded announces the completion
 * or the error. Handlers for all four events must be attached first, because a request starts only
 * while HasHandlers is true.
 */
namespace GameFramework;

/// <summary>Downloads files through the engine's web requests, piece by piece into one small buffer.</summary>
[KnownOutside("For games that download content while they run.")]
public sealed class EngineWebRequestDownloadAgentHelper : DownloadAgentHelperBase
{
    /// <summary>
    /// Each piece lands at the start of this array and overwrites the one before, so a handler has
    /// to use the bytes before the next piece arrives.
    /// </summary>
    readonly byte[] receiveBuffer = new byte[4096];

    public override event EventHandler<DownloadAgentHelperUpdateBytesEventArgs>? DownloadAgentHelperUpdateBytes;
    public override event EventHandler<DownloadAgentHelperUpdateLengthEventArgs>? DownloadAgentHelperUpdateLength;
    public override event EventHandler<DownloadAgentHelperCompleteEventArgs>? DownloadAgentHelperComplete;
    public override event EventHandler<DownloadAgentHelperErrorEventArgs>? DownloadAgentHelperError;

    bool HasHandlers =>
        DownloadAgentHelperUpdateBytes != null && DownloadAgentHelperUpdateLength != null && DownloadAgentHelperComplete != null
        && DownloadAgentHelperError != null;

    public override void Download(string uri, object? userData)
    {
        if (HasHandlers) StartRequest(uri, null);
        else LogMissingHandlerError();
    }

    public override void Download(string uri, int fromPosition, object? userData)
    {
        // The open end asks for the rest of the file: position 1000 gives "bytes=1000-", which
        // skips the first 1000 bytes.
        if (HasHandlers) StartRequest(uri, $"bytes={fromPosition}-");
    }

    public override void Download(string uri, int fromPosition, int toPosition, object? userData)
    {
        // HTTP counts both ends as part of the range, so 0 and 99 ask for 100 bytes.
        if (HasHandlers) StartRequest(uri, $"bytes={fromPosition}-{toPosition}");
        else LogMissingHandlerError();
    }

    static void LogMissingHandlerError() => CLog.Error("Download agent helper handler is invalid.");

    void StartRequest(string uri, string? range)
    {
        var request = WebRequest.Get(uri).SetReceiveBuffer(receiveBuffer, OnPieceReceived);
        if (range != null) request.Headers["Range"] = range;
        Send(request);
    }

    void OnPieceReceived(int length)
    {
        DownloadAgentHelperUpdateBytes.RaiseAndClearArguments(this, DownloadAgentHelperUpdateBytesEventArgs.Create(receiveBuffer, 0, length));
        DownloadAgentHelperUpdateLength.RaiseAndClearArguments(this, DownloadAgentHelperUpdateLengthEventArgs.Create(length));
    }

    protected override void OnEnded(WebRequest request)
    {
        // The flag in the error arguments separates status 416 from other failures. It is set, for
        // example, when a 500-byte file is resumed with "bytes=500-", where nothing is left to
        // send.
        if (request.Error == WebError.None)
            DownloadAgentHelperComplete.RaiseAndClearArguments(this, DownloadAgentHelperCompleteEventArgs.Create((int)request.BytesReceived));
        else DownloadAgentHelperError.RaiseAndClearArguments(this,
            DownloadAgentHelperErrorEventArgs.Create(request.Status == RangeNotSatisfiableErrorCode, request.ErrorText));
    }

    public override void Reset()
    {
        base.Reset();
        Array.Clear(receiveBuffer);
    }
}
