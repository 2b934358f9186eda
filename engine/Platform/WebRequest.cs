using System.Text;

namespace Engine;

public enum WebError
{
    None,
    /// <summary>No address of the web or of a file, a body for a file, or a header of several lines.</summary>
    Refused,
    /// <summary>Not reached, or broken off on the way.</summary>
    Network,
    /// <summary>Answered with a status of 400 or more. A missing file is a 404.</summary>
    Status,
    TimedOut,
    Aborted,
}

/// <summary>
/// One GET or POST over http or https, or the reading of a local file by its path or "file:///" address. It
/// begins with <see cref="Send"/> and ends in a later frame; routines may yield it.
/// </summary>
public sealed partial class WebRequest : IOperation
{
    readonly byte[]? body;
    byte[]? receiveBuffer;
    Action<int>? receive;

    WebRequest(string address, byte[]? body) => (Address, this.body) = (address, body);

    public static WebRequest Get(string address) => new(address, null);
    public static WebRequest Post(string address, byte[] body) => new(address, body);

    public string Address { get; }
    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);
    /// <summary>Real seconds that the whole request may take; 0 sets no limit.</summary>
    public float TimeOut { get; set; }

    public bool IsDone { get; private set; }
    /// <summary>0 to 1; stays 0 until the end when the server doesn't tell the length.</summary>
    public float Progress => IsDone ? 1 : length > 0 ? Math.Min(1, (float)BytesReceived / length) : 0;
    public long BytesReceived => Interlocked.Read(ref received);
    /// <summary>The status of the answer; 0 before there is one.</summary>
    public int Status { get; private set; }
    public WebError Error { get; private set; }
    /// <summary>What went wrong, in words; empty when nothing did.</summary>
    public string ErrorText { get; private set; } = "";

    /// <summary>The answer, once done; empty when it went into a caller's buffer.</summary>
    public byte[] Bytes { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>In the frame in which it ended, well or not; never after <see cref="Abort"/>.</summary>
    public event Action<WebRequest>? Done;

    /// <summary>
    /// For downloads: every piece comes in the caller's buffer, with its length, on the main thread. An
    /// answer that reports an error is kept in <see cref="Bytes"/> instead.
    /// </summary>
    public WebRequest ReceiveInto(byte[] buffer, Action<int> takePiece)
    {
        (receiveBuffer, receive) = (buffer, takePiece);
        return this;
    }

    /// <summary>Gives up at once and quietly.</summary>
    public void Abort()
    {
        if (IsDone) return;
        Done = null;
        receive = null;
        Finish(WebError.Aborted, "Aborted");
        stop.Cancel();
    }
}
