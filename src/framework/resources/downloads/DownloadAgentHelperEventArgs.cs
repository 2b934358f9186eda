/*
 * Carries the reports of a download helper to the agent that listens to it. The agent writes each
 * received piece to its file, adds up the length changes for progress, and on completion compares
 * the total with the number of bytes it has saved. An error ends the task instead. Objects are
 * filled through the static factory methods, since the setters are private, and Clear returns them
 * to their empty state.
 */
namespace GameFramework;

/// <summary>A received piece of the file. The array belongs to the helper, which reuses it for the next piece.</summary>
[KnownOutside]
public sealed class DownloadAgentHelperUpdateBytesEventArgs : GameFrameworkEventArgs
{
    const string Refusal = "Create DownloadAgentHelperUpdateBytesEventArgs: ";

    byte[]? bytes;

    public int Offset { get; private set; }
    public int Length { get; private set; }
    public byte[]? GetBytes() => bytes;

    public static DownloadAgentHelperUpdateBytesEventArgs Create(byte[] bytes, int offset, int length)
    {
        if (bytes == null) throw new GameFrameworkException(Refusal + "Bytes is invalid.");
        // The offset must point at an existing byte, so an empty array is always refused.
        if (offset < 0 || offset >= bytes.Length) throw new GameFrameworkException(Refusal + "Offset is invalid.");
        // Subtracting avoids the overflow that offset + length could cause. With 100 bytes and
        // offset 60, lengths from 1 to 40 pass.
        if (length <= 0 || length > bytes.Length - offset) throw new GameFrameworkException(Refusal + "Length is invalid.");
        return new() { bytes = bytes, Offset = offset, Length = length };
    }

    /// <summary>
    /// Drops the reference to the array, so GetBytes returns null afterwards.
    /// </summary>
    public override void Clear() => (bytes, Offset, Length) = (null, 0, 0);
}

[KnownOutside("For games that download content while they run.")]
public sealed class DownloadAgentHelperUpdateLengthEventArgs : GameFrameworkEventArgs
{
    public int DeltaLength { get; private set; }

    /// <summary>
    /// Refuses zero as well as negative values, because the agent adds each change to its running
    /// total.
    /// </summary>
    public static DownloadAgentHelperUpdateLengthEventArgs Create(int deltaLength) => deltaLength > 0
        ? new() { DeltaLength = deltaLength }
        : throw new GameFrameworkException("Create DownloadAgentHelperUpdateLengthEventArgs: Delta length is invalid.");

    public override void Clear() => DeltaLength = 0;
}

[KnownOutside("For games that download content while they run.")]
public sealed class DownloadAgentHelperCompleteEventArgs : GameFrameworkEventArgs
{
    /// <summary>Total number of received bytes.</summary>
    public int Length { get; private set; }

    /// <summary>
    /// Zero is allowed here, unlike for a length change, so that an empty file can complete: the
    /// agent then compares 0 with 0 saved bytes.
    /// </summary>
    public static DownloadAgentHelperCompleteEventArgs Create(int length) => length >= 0
        ? new() { Length = length }
        : throw new GameFrameworkException("DownloadAgentHelperCompleteEventArgs下载的长度是无效的");

    public override void Clear() => Length = 0;
}

[KnownOutside("For games that download content while they run.")]
public sealed class DownloadAgentHelperErrorEventArgs : GameFrameworkEventArgs
{
    /// <summary>Whether the data received so far is useless and must be deleted.</summary>
    public bool DeleteDownloading { get; private set; }
    public string? ErrorMessage { get; private set; }

    public static DownloadAgentHelperErrorEventArgs Create(bool deleteDownloading, string errorMessage) =>
        new() { DeleteDownloading = deleteDownloading, ErrorMessage = errorMessage };

    public override void Clear() => (DeleteDownloading, ErrorMessage) = (false, null);
}
