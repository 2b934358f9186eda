using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using System.IO.Pipelines;
using System.Net;
using System.Text;

namespace Engine;

public enum WebError
{
    None,
    /// <summary>No address of the web or of a file, a body for a file, or a header of several lines.</summary>
    Refused,
    /// <summary>Not reached, or broken off on the way.</summary>
    Network,
    /// <summary>Answered with a status that is no success. A missing file is a 404.</summary>
    Status,
    TimedOut,
    Aborted,
}

/// <summary>
/// One GET or POST over http or https, or the reading of a local file by its path or "file:///" address. It
/// begins with <see cref="Send"/> and ends in a later frame; routines may yield it.
/// </summary>
public sealed class WebRequest : IOperation
{
    readonly byte[]? body;
    byte[]? receiveBuffer;
    Action<int>? receive;

    WebRequest(string address, byte[]? body) => (Address, this.body) = (address, body);

    public static WebRequest Get(string address) => new(address, null);
    public static WebRequest Post(string address, byte[] body) => new(address, body);

    /// <summary>Whether it begins with http or https, and is one at all.</summary>
    public static bool IsWebAddress([NotNullWhen(true)] string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    public string Address { get; }
    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);
    /// <summary>Real seconds that the whole request may take; 0 sets no limit.</summary>
    public float Timeout { get; set; }
    /// <summary>A longer answer of the web breaks off, unless it goes into a caller's buffer. Most answers are some kilobytes.</summary>
    public long MaxBytes { get; set; } = 2 << 20;
    /// <summary>For packages and lists of content.</summary>
    public const long MaxContentBytes = 64 << 20;

    public bool IsDone { get; private set; }
    /// <summary>0 to 1; stays 0 until the end when the server doesn't tell the length.</summary>
    public float Progress => IsDone ? 1 : length > 0 ? Math.Min(1, (float)BytesReceived / length) : 0;
    public long BytesReceived => Interlocked.Read(ref received);
    /// <summary>What the answer says about its own length; 0 when it doesn't.</summary>
    public long Length => length;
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

    // The bytes travel in the background; everything that the caller sees changes on the main thread.

    static readonly HttpClient client = new(new SocketsHttpHandler { UseCookies = false, PooledConnectionLifetime = TimeSpan.FromMinutes(5) })
    {
        Timeout = System.Threading.Timeout.InfiniteTimeSpan,
    };
    static readonly List<WebRequest> running = [];

    readonly CancellationTokenSource stop = new();
    long received, length;
    bool isOut;

    public WebRequest Send()
    {
        if (running.Contains(this) || IsDone) throw new InvalidOperationException("A request is sent once.");
        running.Add(this);
        if (Timeout > 0) stop.CancelAfter(TimeSpan.FromSeconds(Timeout));
        _ = Run();
        return this;
    }

    /// <summary>Every await comes back to the main thread, in a later frame.</summary>
    async Task Run()
    {
        try
        {
            await Wait.Frame();
            isOut = true;
            if (LocalFile.PathOf(Address) is { } path) await ReadFile(path);
            else await ReadWeb();
            if (IsRefusal) Finish(WebError.Status, $"{Status} {(HttpStatusCode)Status}");
            else Finish(WebError.None, "");
        }
        catch (Exception failure)
        {
            if (IsDone) return;
            if (stop.IsCancellationRequested) Finish(WebError.TimedOut, "Timeout");
            else if (failure is NotSupportedException or UriFormatException) Finish(WebError.Refused, failure.Message);
            else if (failure is HttpRequestException or IOException or UnauthorizedAccessException) Finish(WebError.Network, failure.Message);
            else
            {
                Log.Error(failure);
                Finish(WebError.Network, failure.Message);
            }
        }
    }

    /// <summary>Redirections have been followed; one that is left leads nowhere, or where it may not.</summary>
    bool IsRefusal => Status >= 300;

    async Task ReadFile(string path)
    {
        if (body != null) throw new NotSupportedException("A file takes no body.");
        Status = File.Exists(path) ? 200 : 404;
        if (Status != 200) return;
        await using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, 4096, useAsync: true);
        length = file.Length;
        await Receive(file);
    }

    async Task ReadWeb()
    {
        if (!IsWebAddress(Address)) throw new NotSupportedException($"'{Address}' is no address of the web.");
        using var message = new HttpRequestMessage(body == null ? HttpMethod.Get : HttpMethod.Post, Address);
        // The kind of a content can't be told without one.
        if (body != null || Headers.ContainsKey("Content-Type")) message.Content = new ByteArrayContent(body ?? []);
        foreach (var (name, value) in Headers)
        {
            // What isn't validated would be sent as further headers.
            if ((name + value).AsSpan().IndexOfAny('\r', '\n') >= 0) throw new NotSupportedException($"The header '{name}' has several lines.");
            if (!message.Headers.TryAddWithoutValidation(name, value)) message.Content?.Headers.TryAddWithoutValidation(name, value);
        }

        using var answer = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, stop.Token);
        if (IsDone) return;
        Status = (int)answer.StatusCode;
        length = answer.Content.Headers.ContentLength ?? 0;
        await Receive(await answer.Content.ReadAsStreamAsync(stop.Token));
    }

    Task Receive(Stream source) => receiveBuffer == null || IsRefusal ? ReceiveWhole(source) : ReceivePieces(source);

    async Task ReceiveWhole(Stream source)
    {
        var whole = new MemoryStream();
        var most = source is FileStream ? long.MaxValue : MaxBytes;
        await Task.Run(() => Copy(source, whole, most));
        Bytes = whole.ToArray();
    }

    /// <summary>The network fills a pipe; each frame empties it through the caller's small buffer.</summary>
    async Task ReceivePieces(Stream source)
    {
        var pipe = new Pipe(new(pauseWriterThreshold: 4 << 20, resumeWriterThreshold: 2 << 20));
        var filling = Task.Run(async () =>
        {
            try { await Copy(source, pipe.Writer.AsStream(leaveOpen: true)); }
            finally { await pipe.Writer.CompleteAsync(); }
        });
        try
        {
            for (var isWhole = false; !isWhole;)
            {
                var read = await pipe.Reader.ReadAsync(stop.Token);
                // Copied here, not in the background: after an abort the buffer serves the next request.
                for (var rest = read.Buffer; !rest.IsEmpty && !IsDone;)
                {
                    var piece = rest.Slice(0, Math.Min(rest.Length, receiveBuffer!.Length));
                    piece.CopyTo(receiveBuffer);
                    rest = rest.Slice(piece.End);
                    receive?.Invoke((int)piece.Length);
                }
                pipe.Reader.AdvanceTo(read.Buffer.End);
                isWhole = read.IsCompleted;
            }
        }
        finally { await pipe.Reader.CompleteAsync(); }
        await filling;
    }

    async Task Copy(Stream source, Stream target, long most = long.MaxValue)
    {
        var piece = new byte[32 << 10];
        while (await source.ReadAsync(piece, stop.Token) is > 0 and var count)
        {
            if (received + count > most) throw new IOException($"The answer is longer than {most} bytes.");
            await target.WriteAsync(piece.AsMemory(0, count), stop.Token);
            Interlocked.Add(ref received, count);
        }
    }

    void Finish(WebError error, string text)
    {
        if (IsDone) return;
        (Error, ErrorText, IsDone) = (error, text, true);
        running.Remove(this);
        SafeCall.Run(() => Done?.Invoke(this));
    }

    internal static bool IsAnyRunning => running.Count > 0;
    /// <summary>Others wait for the next frame, not for the world.</summary>
    internal static bool IsAnyOut => running.Exists(static request => request.isOut);

    internal static void AbortAll()
    {
        while (running.Count > 0) running[^1].Abort();
    }
}
